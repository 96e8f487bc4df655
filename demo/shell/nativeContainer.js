/**
 * The script bridge of the pretend native shell. It offers the modules that the shell's configuration enables and
 * plays the device behind them. `pretendDevice` lets a person at the console, or a test, look at the calls and
 * make things happen: `pretendDevice.hasPasscode = false`, `pretendDevice.raise("appResumed")`.
 */
(() => {
  const { config } = window.nativeContainer;
  const platform = location.pathname.includes("/android") ? "android" : "ios";
  const eventsHeldFor = 30_000;
  const levels = { ALL: 0, DEBUG: 10, INFO: 20, WARNING: 30, ERROR: 40, CRITICAL: 50 };
  const levelName = config.core.general.logging.level;
  const logLevel = levels[levelName] ?? levels.ALL;
  if (!(levelName in levels)) console.warn(`Unknown configured logging level: ${levelName}`);

  const device = {
    platform,
    hasPasscode: !new URLSearchParams(location.search).has("nopasscode"),
    connection: { connected: true, wifi: true },
    channels: new Set(),
    /** Every call that reached the device, in order. */
    calls: [],
    /** Addresses that the app has left to the system. */
    opened: [],
    raise,
    /** The user comes back to the app by a notification. */
    tapNotification(link) {
      raise("appResumed");
      raise("messagePushed", { notificationID: String(Math.random()), link });
    },
    /** Android only. */
    pressBack() {
      const { event } = window.nativeContainer;
      raise(
        "backPressed",
        () => event.backPressed_closeApplication({}),
        () => event.backPressed_pauseApplication({}),
      );
    },
    connect(connection) {
      const before = { ...device.connection };
      Object.assign(device.connection, connection);
      const { connected, wifi } = device.connection;
      if (before.connected !== connected || before.wifi !== wifi) raise("connectionStateChange");
    },
  };

  // Events

  const listeners = new Map();
  let held = [];
  setTimeout(() => (held = []), eventsHeldFor);

  /** An event that nobody listens to yet waits for the first listener of its name, early in the page's life. */
  function raise(name, ...payload) {
    const found = listeners.get(name) ?? [];
    if (found.length === 0 && performance.now() < eventsHeldFor) held.push({ name, payload });
    for (const listener of found) listener(...payload);
  }

  function addListener(name, listener) {
    const found = listeners.get(name) ?? [];
    listeners.set(name, [...found, listener]);
    if (found.length > 0) return;
    const waiting = held.filter((event) => event.name === name);
    held = held.filter((event) => event.name !== name);
    for (const { payload } of waiting) setTimeout(() => listener(...payload));
  }

  // Calls: each answers with a value, or fails with what it throws

  const fail = (message, type = "UNEXPECTED_FAILURE") => {
    throw { message, type };
  };
  const done = () => undefined;
  const stored = (key) => `pretend-shell.${key}`;

  const answers = {
    "platform.getVersion": () => (platform === "ios" ? "17.4" : "14"),
    "platform.getModel": () => (platform === "ios" ? "iPhone15,2" : "Pixel 8"),
    "launchimage.hide": () => document.getElementById("pretend-launch-image")?.remove(),
    "qx_passcode.deviceHasPasscodeFixed": () => device.hasPasscode || fail("No passcode"),
    "qx_passcode.openPasscodeSettings": () => void (device.hasPasscode = true),
    "prefs.set": ({ key, value }) => localStorage.setItem(stored(key), value),
    "prefs.get": ({ key }) => localStorage.getItem(stored(key)) ?? "undefined",
    "layout.setStatusBarTransparent": done,
    "display.orientation_allowAny": done,
    "display.orientation_forcePortrait": done,
    "utils.composeMail": done,
    "utils.disableScrolling": done,
    "utils.getPushStatus": () => ({ enabled: true }),
    "utils.canOpenURL": ({ url }) => /^(https?|mailto|tel):/.test(url) || fail("No app for this address"),
    "parse.registerForNotifications": done,
    "parse.setBadgeNumber": done,
    "parse.push_subscribedChannels": () => [...device.channels],
    "parse.push_subscribe": ({ channel }) => void device.channels.add(channel),
    "parse.push_unsubscribe": ({ channel }) => void device.channels.delete(channel),
    "parse.push_messagePushed": done,
    "urlhandler.urlLoaded": done,
    "event.backPressed_preventDefault": done,
    "event.backPressed_closeApplication": () => location.replace("about:blank"),
    "event.backPressed_pauseApplication": done,
    "logging.log": ({ message }) => console.log(message),
    "notification.toast": ({ body }) => showToast(body),
    "notification.alert": ({ title, body }) => window.alert(`${title}\n\n${body}`),
    "notification.confirm": ({ title, body }) => window.confirm(`${title}\n\n${body}`),
    "share.item": done,
    ...window.pretendAnswers,
  };

  function showToast(text) {
    const toast = Object.assign(document.createElement("div"), { textContent: text, role: "status" });
    toast.style.cssText =
      "position:fixed;bottom:88px;left:50%;transform:translateX(-50%);z-index:9998;padding:10px 18px;" +
      "border-radius:24px;background:#333;color:#fff;font:14px system-ui;white-space:nowrap";
    document.documentElement.append(toast);
    setTimeout(() => toast.remove(), 2500);
  }

  function send(name, parameters, succeeded, failed) {
    device.calls.push({ name, parameters });
    // Answers never arrive in the turn of the call.
    setTimeout(async () => {
      let answer;
      try {
        answer = await answers[name](parameters);
      } catch (failure) {
        failed?.(
          failure instanceof Error ? { message: failure.message, type: "UNEXPECTED_FAILURE" } : failure,
        );
        return;
      }
      // Only requests answer with two things.
      if (name === "request.httpx") succeeded?.(...answer);
      else succeeded?.(answer);
    });
  }

  /** The members of a module: one function for each of its calls. */
  function createModule(name, callPrefix = name) {
    const methods = Object.keys(answers)
      .filter((call) => call.startsWith(`${callPrefix}.`))
      .map((call) => [
        call.slice(callPrefix.length + 1),
        (parameters, succeeded, failed) => send(call, parameters ?? {}, succeeded, failed),
      ]);
    return Object.fromEntries(methods);
  }

  const container = window.nativeContainer;
  for (const name of Object.keys(config.module_mapping)) container[name] = createModule(name);
  Object.assign(container.display, createModule("display", "layout"));
  container.request.ajax = container.request.httpx;

  container.is = {
    ios: platform === "ios",
    connection: { connected: () => device.connection.connected, wifi: () => device.connection.wifi },
  };
  container.event = { ...createModule("event"), addListener };
  container.logging = {
    log({ message, level }) {
      if (level >= logLevel) send("logging.log", { message, level });
    },
  };

  const { set, get } = container.prefs;
  container.prefs = {
    set: ({ key, value }, ...answer) => set({ key, value: JSON.stringify(value) ?? "undefined" }, ...answer),
    get: ({ key }, succeeded, failed) =>
      get({ key }, (text) => succeeded?.(text === "undefined" ? undefined : JSON.parse(text)), failed),
  };

  let hidesLaunchImage = false;
  const { hide } = container.launchimage;
  container.launchimage.hide = (parameters, succeeded, failed) => {
    if (hidesLaunchImage) return;
    hidesLaunchImage = true;
    hide(parameters, succeeded, failed);
  };

  // Beside its controls the phone is smaller than the screen.
  if (window !== top) Object.defineProperty(screen, "width", { get: () => innerWidth });

  // The device: its launch image, its back button, the user who leaves the app and comes back

  const launchImage = document.createElement("div");
  launchImage.id = "pretend-launch-image";
  launchImage.textContent = config.name;
  launchImage.style.cssText =
    `position:fixed;inset:0;z-index:9999;display:grid;place-items:center;color:#fff;` +
    `font:600 28px system-ui;background:${config.modules.launchimage.config.android["background-color"]}`;
  document.documentElement.append(launchImage);
  if (!config.modules.launchimage.config["hide-manually"]) {
    window.addEventListener("load", () => container.launchimage.hide());
    setTimeout(() => container.launchimage.hide(), 5000);
  }

  document.addEventListener("visibilitychange", () => raise(document.hidden ? "appPaused" : "appResumed"));
  window.addEventListener("online", () => device.connect({ connected: true }));
  window.addEventListener("offline", () => device.connect({ connected: false }));
  if (platform === "android") {
    window.addEventListener("keydown", ({ key }) => key === "Escape" && device.pressBack());
  }

  window.pretendDevice = device;
})();
