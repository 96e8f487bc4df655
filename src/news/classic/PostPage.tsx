/** A post with its comments on phones that keep the older navigation. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { showInPage } from "../../content/comments/showInPage";
import type { RouteContextValue } from "../../navigation/page-host/RouteContext";
import { ScreenPage } from "../../navigation/page-host/ScreenPage";
import { PostRoute, type PostRouteProps } from "../pages/post/PostRoute";

class PostPage extends ScreenPage {
  protected override staysOpenBelow = ["bookmarks", "editor"];

  constructor() {
    super("feed-post-page");
  }

  protected routeOf(data: NavigationData): RouteContextValue | undefined {
    const { postID, postType } = data;
    const id = typeof postID === "string" ? postID.replace(/\s/g, "") : "";
    if (!id) return undefined;
    const type = typeof postType === "string" ? postType : "post";
    return { path: `/content/news/${type}/${id}${placeOf(data)}`, params: { type, id } };
  }

  protected override opensAsOverlay(): boolean {
    return App.isMobile;
  }

  protected renderScreen(): ReactNode {
    const { preventTracking, postOptions } = this.data;
    return (
      <PostRoute
        isClassic
        preventTracking={preventTracking === true}
        postOptions={postOptions as PostRouteProps["postOptions"]}
      />
    );
  }

  /** For scripts of tenants. "textarea" leads to the field for a new comment. */
  scrollToCommentSection(place?: string): void {
    if (place === "textarea") this.commentsRenderer.showComposeForm();
    else showInPage(this.#find(".comments-section"));
  }

  readonly commentsRenderer = {
    getComposeTextarea: () => this.#find(".comments-section > form textarea"),
    showComposeForm: () => this.#find(".feed-post-detail .action-comment")?.click(),
  };

  #find(selector: string): HTMLElement | null {
    return this.widget?.querySelector<HTMLElement>(selector) ?? null;
  }
}

/** Whoever opens the post may have asked for its comments, one of them, or the field for a new one. */
function placeOf({ scrollToComments, focusComments, commentID }: NavigationData): string {
  if (focusComments) return "/comments/create";
  if (!scrollToComments) return "";
  return typeof commentID === "string" ? `/comments/${commentID}` : "/comments";
}

export const postPage = new PostPage();

razo.setModule("quillmere.ui.post", postPage);
