/** Keyboard shortcuts for the whole page or for one element. */

const keys: Record<string, string> = {
  esc: "escape",
  space: " ",
  up: "arrowup",
  down: "arrowdown",
  left: "arrowleft",
  right: "arrowright",
};

/** Handed back to `remove`. */
export interface Hotkey {
  target: EventTarget;
  listener: (event: Event) => void;
}

export const Hotkeys = {
  /** `key` is "esc", "enter", "space", "up" and so on, or a single character. */
  add: (
    key: string,
    handler: (event: KeyboardEvent) => unknown,
    options: { element?: HTMLElement | null } = {},
  ): Hotkey => {
    const name = keys[key.toLowerCase()] ?? key.toLowerCase();
    const target = options.element ?? document;
    const listener = (event: Event) => {
      if (event instanceof KeyboardEvent && event.key.toLowerCase() === name) handler(event);
    };
    target.addEventListener("keydown", listener);
    return { target, listener };
  },

  remove: (hotkey: Hotkey | null | undefined): void => {
    hotkey?.target.removeEventListener("keydown", hotkey.listener);
  },
};
