/**
 * The browser's history as the navigation needs it: every state carries a data record, and each push, replace
 * and step raises one "statechange", which the browser itself does only for steps.
 */
import { EventEmitter } from "eventemitter3";
import type { NavigationData } from "../../core/page/Page";
import { rememberScroll, startScrollMemory } from "./scrollMemory";

export interface HistoryState {
  data: NavigationData;
  title: string;
  /** Path with query and fragment. */
  url: string;
  /** Tells steps of the history apart that show the same address. */
  key: string;
}

/** A step that leads nowhere raises no event; what waits for it goes on after this time. */
const STEP_TIMEOUT = 300;

class BrowserHistory extends EventEmitter<{ statechange: [] }> {
  #state: HistoryState | undefined;
  #isListening = false;
  #silentStep?: ReturnType<typeof setTimeout>;
  #waiting: (() => void)[] = [];

  /** Starts to report steps of the browser. */
  start(): void {
    if (this.#isListening) return;
    this.#isListening = true;
    startScrollMemory(() => this.getState().key);
    window.addEventListener("popstate", () => {
      if (this.#state) rememberScroll(this.#state.key);
      this.#state = undefined;
      if (this.#silentStep === undefined) this.emit("statechange");
      else this.#endSilentStep();
    });
  }

  getState(): HistoryState {
    this.#state ??= readState();
    return this.#state;
  }

  /** Ignored when the new state equals the current one. */
  pushState(data: NavigationData, title: string, url: string): void {
    this.whenSettled(() => {
      if (this.#isCurrent(data, title, url)) return;
      rememberScroll(this.getState().key);
      this.#write("pushState", { data, title, url, key: newKey() });
    });
  }

  /** Ignored when the new state equals the current one. */
  replaceState(data: NavigationData, title: string, url: string): void {
    this.whenSettled(() => {
      if (this.#isCurrent(data, title, url)) return;
      this.#write("replaceState", { data, title, url, key: this.getState().key });
    });
  }

  back(): void {
    this.whenSettled(() => window.history.back());
  }

  /** Leaves states behind that only mirrored what is closed by now: nobody needs to hear of it. */
  dropStates(count: number): void {
    this.#silentStep = setTimeout(() => this.#endSilentStep(), STEP_TIMEOUT);
    window.history.go(-count);
  }

  /** Runs at once, or when the step that `dropStates` has begun is done: the browser takes its time for it. */
  whenSettled(change: () => void): void {
    if (this.#silentStep === undefined) change();
    else this.#waiting.push(change);
  }

  setTitle(title: string): void {
    document.title = title;
  }

  #endSilentStep(): void {
    clearTimeout(this.#silentStep);
    this.#silentStep = undefined;
    const waiting = this.#waiting;
    this.#waiting = [];
    for (const change of waiting) this.whenSettled(change);
  }

  #isCurrent(data: NavigationData, title: string, url: string): boolean {
    const current = this.getState();
    const text = (record: NavigationData) => JSON.stringify(storable(record));
    return url === current.url && title === current.title && text(data) === text(current.data);
  }

  #write(method: "pushState" | "replaceState", state: HistoryState): void {
    const { data, title, url, key } = state;
    // The origin keeps a path such as "//host" from being read as another host.
    window.history[method]({ data: storable(data), title, key }, "", window.location.origin + url);
    this.#state = state;
    this.emit("statechange");
  }
}

function newKey(): string {
  return `${Date.now()}-${Math.random()}`;
}

function readState(): HistoryState {
  const stored = window.history.state as Partial<HistoryState> | null;
  const { pathname, search, hash } = window.location;
  const url = pathname + search + hash;
  return { data: stored?.data ?? {}, title: stored?.title ?? "", url, key: stored?.key ?? url };
}

/** The browser keeps plain values only: functions, elements and records in circles stay out. */
function storable(data: NavigationData): NavigationData {
  const kept: NavigationData = {};
  for (const [field, value] of Object.entries(data)) {
    try {
      const text = JSON.stringify(value);
      if (text !== undefined) kept[field] = JSON.parse(text);
    } catch {
      continue;
    }
  }
  return kept;
}

export const browserHistory = new BrowserHistory();
