/** Tells styles of the tenant which page is on top, by attributes of the document root. */
import type { Page } from "../../core/page/Page";

export interface PageIdentity {
  pageType?: string;
  spaceId?: string;
  pluginId?: string;
  installationId?: string;
  menuItemId?: string;
  postId?: string;
}

const attributes: Record<keyof PageIdentity, string> = {
  pageType: "data-current-page-type",
  spaceId: "data-space-id",
  pluginId: "data-plugin-id",
  installationId: "data-installation-id",
  menuItemId: "data-menu-id",
  postId: "data-post-id",
};

/** Replaces the former page's identity; a value that is missing leaves no attribute. */
export function writePageIdentity(root: HTMLElement, identity: PageIdentity): void {
  for (const [field, attribute] of Object.entries(attributes)) {
    const value = identity[field as keyof PageIdentity];
    if (value) root.setAttribute(attribute, value);
    else root.removeAttribute(attribute);
  }
}

export function identityOf(page: Page): PageIdentity {
  const { post, menuItemData } = page;
  const installation = page.installationData ?? page.channelData ?? post?.channel;
  return {
    pageType: page.id,
    spaceId: installation?.spaceID ?? menuItemData?.spaceID,
    pluginId: installation?.pluginID ?? menuItemData?.pluginID ?? (post ? "news" : undefined),
    installationId: installation?.id ?? post?.channelID,
    menuItemId: menuItemData?.id,
    postId: post?.id,
  };
}
