/** Who likes a post or a comment, or has confirmed to have read a post: a dialog, on phones a page of its own. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { isReactionType, type ReactionType } from "../../core/people/reactionQueries";
import { razo } from "../../core/razo";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { UserList } from "./UserList";

class UserListPage extends FramedPage {
  constructor() {
    super("userList");
  }

  /**
   * An unknown or missing type in the page's data counts as "likes", so the text keys, the CSS
   * class and the list below work with a known type.
   */
  get #type(): ReactionType {
    const { type } = this.data;
    return isReactionType(type) ? type : "likes";
  }

  /**
   * A getter, because the title depends on the type in the current data and so can't be handed to
   * the constructor.
   */
  override get title(): string {
    return i18n.get(`userList.${this.#type}.title`);
  }

  /**
   * The type belongs to the subject: "likes/12" and "acknowledges/12" are two different lists of
   * the same post.
   */
  protected override subjectOf({ type, postID }: NavigationData): string {
    return `${String(type)}/${String(postID)}`;
  }

  protected override get dialogOptions(): DialogOptions {
    return {
      cssClass: `dialog-user-list dialog-user-list-${this.#type}`,
      headline: i18n.get(`userList.${this.#type}.dialog.title`),
      okButtonText: i18n.get("userList.close"),
      okButtonClass: "light",
    };
  }

  protected render(): ReactNode {
    return <UserList type={this.#type} id={String(this.data["postID"])} />;
  }
}

/**
 * One instance serves all lists. Its members therefore read `this.data` when asked and keep no
 * copy of the type or the post.
 */
export const userListPage = new UserListPage();

razo.setModule("yq.ui.userList", userListPage);
