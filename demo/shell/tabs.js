/**
 * The tabs that the pretended shell opens above the app. Pages of the neighbours hold `tabPage.js`, which tells the
 * shell their address and runs its scripts, as a real shell does with any page.
 */
(() => {
  // Open tabs by name, such as "tab-1". `close` deletes the entry, so a missing one means a closed
  // tab.
  const tabs = new Map();
  // Scripts posted to a page and not yet answered, by number: `run` adds the entry, the page's
  // reply removes it.
  const scripts = new Map();
  // Shared by tabs, buttons and scripts: after "tab-1" a button may be "button-2" and the next
  // script 3.
  let count = 0;

  const make = (name, properties, ...children) => {
    const element = Object.assign(document.createElement(name), properties);
    element.append(...children);
    return element;
  };
  // The device is looked up at each call, because `nativeContainer.js` sets it only after this
  // script has run.
  const raise = (modal, event, ...payload) =>
    window.pretendDevice.raise(`tabs.${modal}.${event}`, ...payload);
  const cssColor = ([red, green, blue]) => `rgb(${red} ${green} ${blue})`;

  // A second call finds no entry, so "closed" is raised once per tab. The entry goes before the
  // event, so listeners already find the tab closed.
  function close(modal, details) {
    const tab = tabs.get(modal);
    if (!tab) return;
    tab.element.remove();
    tabs.delete(modal);
    raise(modal, "closed", details);
  }

  function arrive(modal, url) {
    const { pattern } = tabs.get(modal);
    if (pattern && url.startsWith(pattern.replace(/\*$/, ""))) close(modal, { userCancelled: false, url });
  }

  window.addEventListener("message", ({ source, data }) => {
    // The sending window identifies the tab; messages from other windows leave `modal` undefined
    // and are dropped.
    const [modal] = [...tabs].find(([, { frame }]) => frame.contentWindow === source) ?? [];
    if (!modal || !data?.pretendedTab) return;
    const { url, script, result, failure } = data.pretendedTab;
    if (url) {
      arrive(modal, url);
      // `arrive` may just have closed the tab; `begin` then gets undefined and does nothing.
      begin(tabs.get(modal), ({ run }) => run());
    }
    const sent = scripts.get(script);
    scripts.delete(script);
    if (failure) sent?.reject({ message: failure, type: "UNEXPECTED_FAILURE" });
    else sent?.resolve(result);
  });

  /** Until its page has come, a tab keeps the scripts that are meant for it. */
  function begin(tab, answer) {
    // The first answer stays: once a page has told its address, the timer set on load changes
    // nothing, and later pages in the same tab keep the mode.
    if (!tab || tab.answer) return;
    tab.answer = answer;
    tab.waiting.forEach(answer);
  }

  function open({ url, title, buttonText, tint, titleTint, pattern }) {
    const modal = `tab-${++count}`;
    const frame = make("iframe", { src: url, title: title ?? "" });
    frame.style.cssText = "flex:1;border:0;width:100%;background:#fff";
    frame.addEventListener("load", () => {
      raise(modal, "loadFinished");
      // Pages of strangers do not play along, and have nothing to answer.
      setTimeout(() => begin(tabs.get(modal), ({ resolve }) => resolve()), 500);
    });
    const heading = make("strong", { textContent: title ?? new URL(url, location.href).host });
    heading.style.flex = "1";
    const done = make("button", { textContent: buttonText, type: "button" });
    done.onclick = () => close(modal, { userCancelled: true });
    done.style.cssText = "border:0;background:none;color:inherit;font:inherit;padding:12px 0";
    const bar = make("header", {}, done, heading);
    bar.style.cssText =
      `display:flex;gap:16px;align-items:center;padding:var(--safe-area-inset-top) 16px 0;min-height:48px;font:16px system-ui;` +
      `background:${cssColor(tint)};color:${cssColor(titleTint)}`;
    const element = make("div", { className: "pretended-tab" }, bar, frame);
    element.style.cssText = "position:fixed;inset:0;z-index:9000;display:flex;flex-direction:column";
    document.documentElement.append(element);
    tabs.set(modal, { element, frame, bar, heading, pattern, waiting: [] });
    return modal;
  }

  // Throws a plain object, which `send` in `nativeContainer.js` passes to the caller's failure
  // callback unchanged.
  const tabOf = ({ modal }) => {
    const tab = tabs.get(modal);
    if (!tab) throw { message: "The tab is closed", type: "UNEXPECTED_FAILURE" };
    return tab;
  };

  window.pretendAnswers = {
    ...window.pretendAnswers,
    "tabs.open": open,
    "tabs.close": (parameters) => {
      // Called for its error alone, as `close` silently ignores a tab that is gone.
      tabOf(parameters);
      close(parameters.modal, { userCancelled: false });
    },
    "tabs.setTitle": (parameters) => void (tabOf(parameters).heading.textContent = parameters.title),
    "tabs.addButton": (parameters) => {
      const id = `button-${++count}`;
      const button = make("button", { textContent: parameters.params.title, type: "button" });
      button.onclick = () => raise(parameters.modal, "buttonPressed", id);
      tabOf(parameters).bar.append(button);
      return id;
    },
    "tabs.executeJS": (parameters) => {
      const tab = tabOf(parameters);
      const script = ++count;
      return new Promise((resolve, reject) => {
        const run = () => {
          scripts.set(script, { resolve, reject });
          const message = { pretendedShell: { script, text: parameters.script } };
          tab.frame.contentWindow.postMessage(message, "*");
        };
        // With an answer set, the script is posted or resolved with undefined at once; otherwise
        // it waits for `begin`, which hands over the queue in order.
        if (tab.answer) tab.answer({ run, resolve });
        else tab.waiting.push({ run, resolve });
      });
    },
  };
})();
