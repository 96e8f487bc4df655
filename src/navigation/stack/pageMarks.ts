/** What the document root tells styles of the tenant about the page on top: attributes and classes. */
import { App } from "../../core/config/App";
import type { PageStateOptions } from "../../core/page/navigationMgr";
import type { Page, PageConfig } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { setPageBackground } from "../frame/pageBackground";

export interface PageIdentity {
  pageType?: string;
  spaceId?: string;
  pluginId?: string;
  installationId?: string;
  menuItemId?: string;
  postId?: string;
}

/**
 * The `Record` type makes the compiler demand an attribute for each field of `PageIdentity`, so a
 * new field cannot be forgotten when the marks are cleared.
 */
const attributes: Record<keyof PageIdentity, string> = {
  pageType: "data-current-page-type",
  spaceId: "data-space-id",
  pluginId: "data-plugin-id",
  installationId: "data-installation-id",
  menuItemId: "data-menu-id",
  postId: "data-post-id",
};

export const pageMarks = {
  docRootEl: document.documentElement,

  showPageIdentifierToDocRootEl(page: Page): void {
    const { post, menuItemData } = page;
    // The first source that exists is taken whole, but each of its gaps is filled on its own
    // below. A post whose channel has no `pluginID`, on a page without menu item, gets "news".
    const installation = page.installationData ?? page.channelData ?? post?.channel;
    pageMarks.setPageIdentifierInfoToRootEl({
      pageType: page.id,
      spaceId: installation?.spaceID ?? menuItemData?.spaceID,
      pluginId: installation?.pluginID ?? menuItemData?.pluginID ?? (post ? "news" : undefined),
      installationId: installation?.id ?? post?.channelID,
      menuItemId: menuItemData?.id,
      postId: post?.id,
    });
  },

  /** Replaces the former page's identity; a value that is missing leaves no attribute. */
  setPageIdentifierInfoToRootEl(identity: PageIdentity): void {
    // Walks the table and not the identity, so fields that were not passed are cleared too. An
    // empty string counts as missing.
    for (const [field, attribute] of Object.entries(attributes)) {
      const value = identity[field as keyof PageIdentity];
      if (value) pageMarks.docRootEl.setAttribute(attribute, value);
      else pageMarks.docRootEl.removeAttribute(attribute);
    }
  },

  // An empty identity has no values, so all six attributes go.
  removeUniqueIdentifier(): void {
    pageMarks.setPageIdentifierInfoToRootEl({});
  },

  togglePageSpecificStates(
    page?: { config?: PageConfig } | null,
    { pageEl, ...forced }: PageStateOptions = {},
    forceDefaults = false,
  ): void {
    // `forceDefaults` beats the forced states of the caller: not wide, with background.
    const { forceStateWideMode, forceStateShowBackground } = forceDefaults
      ? { forceStateWideMode: false, forceStateShowBackground: true }
      : forced;
    // A forced false counts, as `??` passes on only null and undefined. With nothing forced and no
    // config, `undefined === true` gives a narrow page, and `undefined !== false` below gives one
    // with background.
    const isWide = forceStateWideMode ?? page?.config?.wideMode === true;
    const showsBackground = forceStateShowBackground ?? page?.config?.showPageBackground !== false;
    if (!App.isMobile) {
      setPageBackground(showsBackground, isWide);
      return;
    }
    // `pageEl` matters on phones only. In compact mode `wide-mode` stays as it was.
    const { classList } = pageEl ?? pageMarks.docRootEl;
    classList.toggle("without-page-background", !showsBackground);
    if (!App.isCompact) classList.toggle("wide-mode", isWide);
  },

  adjustBannerClass({ hasDraftBanner }: Page): void {
    if (!authMgr.isClient()) pageMarks.docRootEl.classList.toggle("has-banner", Boolean(hasDraftBanner));
  },
};
