/** The controls beside the phone. */
(() => {
  const platform = location.pathname.includes("/android") ? "android" : "ios";
  const other = platform === "ios" ? "android" : "ios";
  const names = { ios: "iPhone", android: "Android" };
  // The query goes along, so the app in the frame sees the same parameters as this page.
  const appAddress = `/shell/${platform}/app${location.search}`;
  // A phone needs no picture of a phone.
  if (innerWidth < 600) location.replace(appAddress);

  const byId = (id) => document.getElementById(id);
  const phone = document.querySelector("iframe");
  // Looked up at each use, because the frame gets a new window object when it loads another page.
  const device = () => phone.contentWindow.pretendDevice;
  phone.src = appAddress;
  byId("name").textContent = names[platform];
  Object.assign(byId("other"), { href: `/shell/${other}`, textContent: `Try ${names[other]}` });
  byId("back").hidden = platform === "ios";

  const onSubmit = (id, action) =>
    byId(id).addEventListener("submit", (event) => {
      event.preventDefault();
      action(Object.fromEntries(new FormData(event.target)));
    });
  const onSwitch = (id, action) =>
    byId(id).addEventListener("click", ({ currentTarget }) => {
      // The attribute itself holds the state of the switch. Where it is missing, the first click
      // turns it on.
      const isOn = currentTarget.getAttribute("aria-pressed") !== "true";
      currentTarget.setAttribute("aria-pressed", String(isOn));
      action(isOn);
    });

  onSubmit("push", ({ link }) => device().tapNotification(link));
  onSubmit("link", ({ url }) => device().raise("urlLoaded", { url }));
  byId("back").addEventListener("click", () => device().pressBack());
  onSwitch("pause", (isOn) => device().raise(isOn ? "appPaused" : "appResumed"));
  // The switch says "offline", the device expects "connected", hence the negation.
  onSwitch("offline", (isOn) => device().connect({ connected: !isOn }));
  onSwitch("passcode", (isOn) => (device().hasPasscode = isOn));
  onSwitch("cancels", (isOn) => (phone.contentWindow.pretendCamera.cancels = isOn));

  // How many of the device's calls have been handled so far, including those left out of the list.
  let shown = 0;
  setInterval(() => {
    const calls = device()?.calls ?? [];
    // A shorter list means that the app was loaded again and counts from the start. Entries
    // already on the page stay.
    if (calls.length < shown) shown = 0;
    const list = byId("calls");
    // With 3 handled and 5 recorded, the last two are added, each on top, so the newest stands
    // first.
    for (const { name, parameters } of calls.slice(shown)) {
      if (name === "tabs.executeJS") continue;
      const text = `${name} ${JSON.stringify(parameters)}`.slice(0, 120);
      list.prepend(Object.assign(document.createElement("li"), { textContent: text }));
    }
    shown = calls.length;
  }, 300);
})();
