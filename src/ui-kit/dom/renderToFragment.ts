/** Component trees inside hand-built pages: mounted at once, and unmounted without fuss. */
import type { ReactNode } from "react";
import { flushSync } from "react-dom";
import { createRoot, type Root } from "react-dom/client";

const roots = new WeakMap<Node, Root>();

/** Renders into a container, or updates what was rendered there. The content is in place when this returns. */
export function renderInto(container: HTMLElement, component: ReactNode): void {
  const root = roots.get(container) ?? createRoot(container);
  roots.set(container, root);
  flushSync(() => root.render(component));
}

/**
 * A fragment with the component's elements, for code that inserts them itself. They stay alive inside a holder
 * without a box of its own; `unmountSafely` of the element they were put into ends them.
 */
export function renderToFragment(component: ReactNode): DocumentFragment {
  const holder = document.createElement("div");
  holder.style.display = "contents";
  renderInto(holder, component);
  const fragment = document.createDocumentFragment();
  fragment.append(holder);
  return fragment;
}

/** Ends what was rendered into the container. Answers whether there was anything; never throws. */
export function unmountSafely(container: Element | null | undefined): boolean {
  const mounted = container ? [container, ...container.children].filter((element) => roots.has(element)) : [];
  try {
    for (const element of mounted) {
      roots.get(element)?.unmount();
      roots.delete(element);
    }
    return mounted.length > 0;
  } catch {
    return false;
  }
}
