/** What a content screen may change of the page that holds it, whichever page that is. */
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { createElement } from "../../ui-kit/dom/createElement";
import type { PageContextValue } from "./PageContext";

type PageDescriber = Pick<
  PageContextValue,
  "setClassName" | "setAttribute" | "setPageProperty" | "updatePageIdentifierInfo"
>;

/** Classes by which the navigation moves overlays. */
const overlayClasses = ["overlay", "show-overlay", "after-show-overlay"];

export function describablePage(page: Page & { overlayOpenMode: string }): PageDescriber {
  return {
    setClassName(classes) {
      if (!page.widget) return;
      const { classList } = page.widget;
      const kept = overlayClasses.filter((name) => classList.contains(name));
      const openMode = page.isOverlay ? [page.overlayOpenMode] : [];
      page.widget.className = ["page", ...kept, ...openMode, ...classes].join(" ");
    },
    setAttribute(name, value) {
      if (value || value === 0) page.widget?.setAttribute(name, String(value as string | number));
      else page.widget?.removeAttribute(name);
    },
    setPageProperty(name, value) {
      (page as Page)[name] = value;
    },
    /** The document tells about the page on top only, and learns of that one when it is shown. */
    updatePageIdentifierInfo() {
      const navigation = navigationMgr();
      if (navigation?.history.at(-1) !== page) return;
      navigation.showPageIdentifierToDocRootEl(page);
      navigation.emit("onPageDescribed", page);
    },
  };
}

/** Takes what the screen puts into the app's header bar on large screens. */
export function createPageHeader(): HTMLElement {
  return createElement("div", "page-header-wrapper");
}
