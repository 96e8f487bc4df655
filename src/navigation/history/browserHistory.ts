/**
 * The browser's history as the navigation needs it: every state carries a data record, and each push, replace
 * and step raises one "statechange", which the browser itself does only for steps. The event tells whether the
 * user went back or forward, or the app did it.
 */
import { EventEmitter } from "eventemitter3";
import type { NavigationData } from "../../core/page/Page";
import { inFrame, pageAddress } from "../../core/session/embedMode";
import { rememberScroll, startScrollMemory } from "./scrollMemory";

export interface HistoryState {
  data: NavigationData;
  /** Path with query and fragment. */
  url: string;
  /** Tells steps of the history apart that show the same address. */
  key: string;
  /** Place among the app's steps. */
  index: number;
}

/** A step that leads nowhere raises no event; what waits for it goes on after this time. */
const STEP_TIMEOUT = 300;

class BrowserHistory extends EventEmitter<{ statechange: [isByUser: boolean] }> {
  #state: HistoryState | undefined;
  #isListening = false;
  /** The browser takes its time for a step back. Changes that are asked for meanwhile wait for it. */
  #step?: ReturnType<typeof setTimeout>;
  #waiting: (() => void)[] = [];

  /** Starts to report steps of the browser. */
  start(): void {
    if (this.#isListening) return;
    this.#isListening = true;
    this.#state = enterStep(0);
    startScrollMemory(() => this.getState().key);
    window.addEventListener("popstate", () => {
      const { key, index } = this.getState();
      rememberScroll(key);
      this.#state = enterStep(index + 1);
      this.emit("statechange", this.#step === undefined);
      this.#endStep();
    });
  }

  getState(): HistoryState {
    this.#state ??= readState();
    return this.#state;
  }

  /** Ignored when the new state equals the current one. */
  pushState(data: NavigationData, url: string): void {
    this.whenSettled(() => {
      if (this.#isCurrent(data, url)) return;
      rememberScroll(this.getState().key);
      this.#write("pushState", { data, url, key: newKey(), index: this.getState().index + 1 });
    });
  }

  /** Ignored when the new state equals the current one. */
  replaceState(data: NavigationData, url: string): void {
    this.whenSettled(() => {
      if (this.#isCurrent(data, url)) return;
      this.#write("replaceState", { ...this.getState(), data, url });
    });
  }

  back(): void {
    this.#go(() => -1);
  }

  returnTo(index: number): void {
    this.#go(() => index - this.getState().index);
  }

  #go(distance: () => number): void {
    this.whenSettled(() => {
      const steps = distance();
      if (steps === 0) return;
      this.#step = setTimeout(() => this.#endStep(), STEP_TIMEOUT);
      window.history.go(steps);
    });
  }

  /** Runs at once, or after the steps back that are under way. */
  whenSettled(change: () => void): void {
    if (this.#step === undefined) change();
    else this.#waiting.push(change);
  }

  #endStep(): void {
    clearTimeout(this.#step);
    this.#step = undefined;
    while (this.#step === undefined && this.#waiting.length > 0) this.#waiting.shift()?.();
  }

  #isCurrent(data: NavigationData, url: string): boolean {
    const current = this.getState();
    const text = (record: NavigationData) => JSON.stringify(storable(record));
    return url === current.url && text(data) === text(current.data);
  }

  #write(method: "pushState" | "replaceState", state: HistoryState): void {
    const { url, ...stored } = state;
    // The origin keeps a path such as "//host" from being read as another host.
    window.history[method](
      { ...stored, data: storable(stored.data) },
      "",
      window.location.origin + inFrame(url),
    );
    this.#state = state;
    this.emit("statechange", false);
  }
}

function newKey(): string {
  return `${Date.now()}-${Math.random()}`;
}

function readState(): HistoryState {
  const stored = window.history.state as Partial<HistoryState> | null;
  return { data: {}, key: "", index: 0, ...stored, url: pageAddress() };
}

/** The first step, and those that the browser makes for links to a place on the page, get what the others have. */
function enterStep(index: number): HistoryState {
  const state = readState();
  if (state.key) return state;
  const { url, ...stored } = { ...state, key: newKey(), index };
  window.history.replaceState(stored, "");
  return { ...stored, url };
}

/**
 * The browser keeps plain values only: functions, elements and records in circles stay out, as does what counts for
 * the first visit alone.
 */
export function storable(data: NavigationData): NavigationData {
  const kept: NavigationData = {};
  for (const [field, value] of Object.entries(data)) {
    if (field === "ignoreHasChanged") continue;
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
