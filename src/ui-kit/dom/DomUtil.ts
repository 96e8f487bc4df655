/** Builds and moves elements for hand-built markup, and listens on behalf of elements that come and go. */
import { yq } from "../../core/yq";
import { parseInert } from "../html/inertDocument";
import type { SafeHtml } from "../html/sanitize";
import { setHtml } from "../html/writeHtml";

type Handler = (event: Event) => unknown;
type Attributes = Record<string, string | number | boolean | null | undefined>;

const listeners = new WeakMap<Element, { handler: Handler; stop: () => void }[]>();

function transitionNames(): { transition: string; transitionEnd: string } {
  const { style } = document.documentElement;
  const prefixed = "WebkitTransition" in style;
  if ("transition" in style && !(prefixed && yq.platform === "android")) {
    return { transition: "transition", transitionEnd: "transitionend" };
  }
  return { transition: "transition", transitionEnd: prefixed ? "webkitTransitionEnd" : "transitionend" };
}

/** Plain functions: they are also passed around on their own. */
export const DomUtil = {
  /** The transition property and the event that ends a transition. */
  ...transitionNames(),
  supportsAjaxUpload: true,

  createEl: <Tag extends keyof HTMLElementTagNameMap>(
    tag: Tag,
    classes?: string | null,
    content?: SafeHtml | null,
    attributes?: Attributes | null,
    parent?: Node | null,
  ): HTMLElementTagNameMap[Tag] => {
    const element = document.createElement(tag);
    if (classes) element.className = classes;
    if (content) setHtml(element, content);
    for (const [name, value] of Object.entries(attributes ?? {})) element.setAttribute(name, String(value));
    parent?.appendChild(element);
    return element;
  },

  text: (text: string, element: Element): void => {
    element.textContent = text;
  },

  /** The element itself or its nearest ancestor that matches. */
  closest: (element: Element | null | undefined, selector: string): Element | null =>
    element?.closest(selector) ?? null,

  is: (element: Element, selector: string): boolean => element.matches(selector),

  removeEl: (element: ChildNode | null | undefined): void => element?.remove(),

  replaceEl: (old: ChildNode, replacement: Node): void => old.replaceWith(replacement),

  emptyNode: (element: Element): void => element.replaceChildren(),

  prepend: (child: Node, parent: ParentNode): void => parent.prepend(child),

  append: (child: Node, parent: ParentNode): void => parent.append(child),

  insertBefore: (node: Node, reference: ChildNode): void => reference.before(node),

  insertAfter: (node: Node, reference: ChildNode): void => reference.after(node),

  /** Calls the handler for events inside those descendants that match. Several event names stand between blanks. */
  on: (element: Element, eventNames: string, selector: string, handler: Handler): void => {
    const listener = (event: Event) => {
      const match = event.target instanceof Element ? event.target.closest(selector) : null;
      if (match && element.contains(match)) handler(event);
    };
    const names = eventNames.split(" ");
    names.forEach((name) => element.addEventListener(name, listener));
    const stop = () => names.forEach((name) => element.removeEventListener(name, listener));
    listeners.set(element, [...(listeners.get(element) ?? []), { handler, stop }]);
  },

  off: (element: Element, handler: Handler): void => {
    const known = listeners.get(element) ?? [];
    known.filter((listener) => listener.handler === handler).forEach((listener) => listener.stop());
    listeners.set(
      element,
      known.filter((listener) => listener.handler !== handler),
    );
  },

  /** Whether two texts are the same markup, however their attributes are ordered and quoted. */
  isHTMLEqual: (a: string | null | undefined, b: string | null | undefined): boolean =>
    a === b || parseInert(a ?? "").isEqualNode(parseInert(b ?? "")),
};
