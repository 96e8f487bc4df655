/**
 * The browser's history as the navigation needs it: every state carries a data record, and each push, replace
 * and step raises one "statechange", which the browser itself does only for steps.
 */
import { EventEmitter } from "eventemitter3";
import type { NavigationData } from "../../core/page/Page";

export interface HistoryState {
  data: NavigationData;
  title: string;
  /** Path with query and fragment. */
  url: string;
}

class BrowserHistory extends EventEmitter<{ statechange: [] }> {
  #state: HistoryState | undefined;
  #listening = false;

  /** Starts to report steps of the browser. */
  start(): void {
    if (this.#listening) return;
    this.#listening = true;
    window.addEventListener("popstate", () => {
      this.#state = undefined;
      this.emit("statechange");
    });
  }

  getState(): HistoryState {
    this.#state ??= readState();
    return this.#state;
  }

  pushState(data: NavigationData, title: string, url: string): void {
    this.#write("pushState", { data, title, url });
  }

  replaceState(data: NavigationData, title: string, url: string): void {
    this.#write("replaceState", { data, title, url });
  }

  back(): void {
    this.go(-1);
  }

  go(steps: number): void {
    window.history.go(steps);
  }

  setTitle(title: string): void {
    document.title = title;
  }

  #write(method: "pushState" | "replaceState", state: HistoryState): void {
    const stored = { data: storable(state.data), title: state.title };
    const { data, title, url } = this.getState();
    if (url === state.url && JSON.stringify({ data: storable(data), title }) === JSON.stringify(stored))
      return;
    // The origin keeps a path such as "//host" from being read as another host.
    window.history[method](stored, "", window.location.origin + state.url);
    this.#state = state;
    this.emit("statechange");
  }
}

function readState(): HistoryState {
  const stored = window.history.state as Partial<HistoryState> | null;
  const { pathname, search, hash } = window.location;
  return { data: stored?.data ?? {}, title: stored?.title ?? "", url: pathname + search + hash };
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
