/** "Edit" and "Statistics" in the header of a static page or a post, for who may use them. */
import { type ReactNode, use } from "react";
import type { Id } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { selectInstallation } from "../../core/installations/installationSlice";
import { Rights } from "../../core/posts/newsEnums";
import { selectPost } from "../../core/posts/postSlice";
import { useStore } from "../../core/state/store";
import { IconName } from "../../ui-kit/icons/IconName";
import { PageContext } from "../../navigation/page-host/PageContext";
import { HeaderActionButton } from "./HeaderActionButton";
import { openContentEditor } from "./openContentEditor";
import { openPostStatistics } from "./openPostStatistics";
import { placeHeaderButtons, type PlacedButtons } from "./placeHeaderButtons";

/**
 * Reads the installation and the post from the store, derives from their rights which buttons to
 * build, and lets placeHeaderButtons choose the side by page context and plugin id. The rights
 * first decide whether anything is offered at all, then which buttons there are and whether the
 * editor gets a link to the full admin page.
 */
export interface ContentAdminActionsOptions {
  pluginId: "page" | "post";
  /** The page's installation, or the post's channel. */
  installationId?: Id;
  postId?: Id;
  /** Default: true. */
  withEditor?: boolean;
}

export function useContentAdminActions(options: ContentAdminActionsOptions): PlacedButtons {
  return placeHeaderButtons(use(PageContext), useButtons(options), options.pluginId);
}

function useButtons(options: ContentAdminActionsOptions): ReactNode {
  const { pluginId, installationId, postId, withEditor = true } = options;
  const installation = useStore((state) => selectInstallation(state, installationId));
  const post = useStore((state) => selectPost(state, postId));
  // A post needs both records, because its own rights and those of its channel count. For a page
  // the installation is enough.
  if (!installation || (pluginId === "post" && !post)) return null;

  const canManage = authMgr.hasRight(Rights.CONTENT, installation.rights ?? []);
  const canModify = authMgr.hasRight(Rights.MODIFY, post?.rights ?? []);
  // A page asks for the content right and for its showAdminActions setting. A post asks for either
  // right, so somebody who may only modify it gets the edit button but no statistics, which need
  // canManage.
  const isOffered =
    pluginId === "page" ? canManage && installation.config?.showAdminActions : canManage || canModify;
  if (!isOffered) return null;

  // Post 7 in channel 3 gives /admin/plugin/news/3/7/edit, while page 3 without a post id gives
  // /admin/plugin/page/3.
  const adminPath = `/admin/plugin/${pluginId === "post" ? "news" : pluginId}/${installation.id}`;
  const editPath = postId ? `${adminPath}/${postId}/edit` : adminPath;
  // Without access to the admin area the link is undefined; the editor is still opened, just
  // without it.
  const fullEditorLink = canManage && authMgr.hasRight(Rights.ACCESS_ADMIN) ? editPath : undefined;
  return (
    <>
      {canManage && post && (
        <HeaderActionButton
          className="statistics-link"
          label="post.statistics-link"
          glyph={IconName.statistics}
          onClick={(event) => void openPostStatistics(post.id, event)}
        />
      )}
      {withEditor && (
        <HeaderActionButton
          className="header-button-admin-link"
          label="page.admin-link"
          glyph={IconName.edit2}
          onClick={(event) =>
            openContentEditor(pluginId, installation.id, pluginId, fullEditorLink, event, postId)
          }
        />
      )}
    </>
  );
}
