/** The tenant's quick links as a row of icons in the header bar. The bar asks for them before it shows the row. */
import { type ReactNode, useLayoutEffect, useRef, useSyncExternalStore } from "react";
import { renderItem } from "../menu/menuEntries";
import type { MenuItem } from "../menu/MenuItem";
import { openMenuLink } from "../menu/openMenuLink";
import { QuickLinksStore } from "./QuickLinksStore";

export function HeaderQuickLinks(): ReactNode {
  const links = useSyncExternalStore(subscribe, () => QuickLinksStore.getQuicklinks());
  const row = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => row.current?.replaceChildren(...(links ?? []).map(createLink)), [links]);
  return <div className="quick-links" ref={row} onClick={({ nativeEvent }) => openMenuLink(nativeEvent)} />;
}

function subscribe(listener: () => void): () => void {
  QuickLinksStore.on("quicklinksChanged", listener);
  return () => void QuickLinksStore.off("quicklinksChanged", listener);
}

/** The icon alone; who points at it learns the title. */
function createLink({ raw, title }: MenuItem): HTMLElement {
  const link = renderItem(raw, { hideTitle: true });
  link.classList.add("header-control");
  link.title = title;
  return link;
}
