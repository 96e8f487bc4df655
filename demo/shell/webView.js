/**
 * How the web view of a phone differs from a browser: it reaches below status bar and home indicator, has no other
 * tabs, downloads nothing, and on Android leaves all other sites to the system.
 */
(() => {
  const { config } = window.nativeContainer;
  const isAndroid = location.pathname.includes("/android");
  // Kept before `window.open` is replaced below. Through the replacement, `leave` on Android would
  // only navigate again and end up back in itself.
  const openTab = window.open.bind(window);

  // Insets

  const insets = isAndroid
    ? { portrait: [32, 0, 24, 0], landscape: [24, 32, 24, 32] }
    : { portrait: [47, 0, 34, 0], landscape: [0, 47, 21, 47] };
  // The same order as the numbers in `insets`: portrait on iOS gives top 47px, right 0px, bottom
  // 34px, left 0px.
  const sides = ["top", "right", "bottom", "left"];
  const rule = (values) =>
    `:root{${sides.map((side, index) => `--safe-area-inset-${side}:${values[index]}px`).join(";")}}`;
  // On iOS the variables exist only if the configuration's flag asks for them; on Android they are
  // always set.
  const tellsInsets = isAndroid || config.flags.ios_also_set_css_safe_area_inset_env_as_var;

  const style = document.createElement("style");
  // Both inset rules weigh the same, so the landscape one has to come second to win on a low, wide
  // screen.
  style.textContent = `
    ${tellsInsets ? rule(insets.portrait) : ""}
    @media (orientation: landscape) and (max-height: 500px) { ${tellsInsets ? rule(insets.landscape) : ""} }
    #pretended-status-bar { position: fixed; inset: 0 0 auto; z-index: 2147483646; display: flex;
      align-items: center; justify-content: space-between; box-sizing: border-box; padding: 0 28px;
      height: var(--safe-area-inset-top); font: 600 14px system-ui; color: #000; }
    #pretended-status-bar::before { content: ""; position: absolute; top: 0; left: 50%; width: 150px; height: 28px;
      transform: translateX(-50%); border-radius: 0 0 18px 18px; background: #000; }
    #pretended-status-bar.light { color: #fff; }
    #pretended-status-bar[hidden] { display: none; }
    #pretended-home-indicator { position: fixed; bottom: 8px; left: 50%; z-index: 2147483646; width: 134px;
      height: 5px; transform: translateX(-50%); border-radius: 3px; background: #000; pointer-events: none;
      box-shadow: 0 0 1px 1px #fff8; }`;
  const make = (id, text = "") =>
    Object.assign(document.createElement("div"), { id, textContent: text, ariaHidden: "true" });
  // Taps on it never reach the app.
  const statusBar = make("pretended-status-bar");
  // Only the starting colour: light text on Android, dark on iOS, until "layout.setStatusBarStyle"
  // changes it.
  statusBar.classList.toggle("light", isAndroid);
  statusBar.append(make("", "9:41"), make("", "100 %"));
  document.documentElement.append(style, statusBar, make("pretended-home-indicator"));

  // Ways out of the app

  const leave = (url) => {
    // Noted before the tab opens, so the address is on record even if the browser blocks the new
    // window.
    window.pretendDevice.opened.push(url);
    openTab(url, "_blank", "noopener");
  };
  const ignore = (what, url) => console.warn(`The web view ignores ${what}: ${url}`);

  // On Android the address becomes a navigation, and the `navigate` listener below decides whether
  // it leaves the app. Callers get null on both platforms, so they can't hold on to a window.
  window.open = (url) => {
    if (isAndroid && url) location.assign(url);
    else ignore("windows", url);
    return null;
  };

  // Listens on the window, after the app's own handlers on the way up, so that a link they have
  // already dealt with is left alone.
  window.addEventListener("click", (event) => {
    const link = event.target instanceof Element && event.target.closest("a[href][target=_blank]");
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    window.open(link.href);
  });

  window.navigation?.addEventListener("navigate", (event) => {
    const { url } = event.destination;
    const { origin, pathname, protocol } = new URL(url);
    // The company's web address is another site for the shell, though here they share a server.
    const isApp = (origin === location.origin && pathname === location.pathname) || protocol === "about:";
    const isPage = /^https?:$/.test(protocol);
    // Comes first because a download from the app's own address would otherwise pass as the app.
    if (event.downloadRequest !== null) ignore("downloads", url);
    else if (isApp || (isPage && !isAndroid)) return;
    else if (isAndroid) leave(url);
    else ignore("links to other apps", url);
    // Reached only by what was ignored or left to the system; permitted navigations have returned
    // above.
    event.preventDefault();
  });

  // Spreads the answers that `tabs.js` has put there. `nativeContainer.js` copies the object once
  // as it starts, so additions must be made before it runs.
  window.pretendAnswers = {
    ...window.pretendAnswers,
    "utils.openURL": ({ url }) => {
      // Parsed without a base, so a relative address such as "/news" fails here too.
      if (!URL.canParse(url)) throw { message: "No app for this address", type: "UNEXPECTED_FAILURE" };
      leave(url);
    },
    "layout.setStatusBarHidden": ({ hidden }) => void (statusBar.hidden = hidden),
    "layout.setStatusBarStyle": ({ style: name }) =>
      void statusBar.classList.toggle("light", name === "light_content"),
  };
})();
