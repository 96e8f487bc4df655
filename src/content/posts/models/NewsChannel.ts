/** A news channel as views read it: its title in the reader's language, its links, and what the user may do. */
import type { Channel, Post, ResultPage } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { pageQuery } from "../../../core/session/embedMode";
import { type ChannelContentType, MediaLayout, Rights } from "../../../core/posts/newsEnums";
import { type SafeHtml, sanitize } from "../../../ui-kit/html/sanitize";

export class NewsChannel {
  constructor(readonly raw: Channel) {}

  /**
   * Without an id there is no link. A missing or empty type becomes "posts" and a missing page 0,
   * so "c1" alone gives /content/news/archive/c1/posts/0, followed by the query of the page.
   */
  static getChannelLink(id?: string, type?: string, page?: number): string | undefined {
    if (!id) return undefined;
    return `/content/news/archive/${id}/${type || "posts"}/${page || 0}${pageQuery()}`;
  }

  get id(): string {
    return this.raw.id;
  }

  get contentType(): ChannelContentType {
    return this.raw.contentType;
  }

  get articles(): ResultPage<Post> | undefined {
    return this.raw.articles;
  }

  get displayAuthor(): boolean | undefined {
    return this.raw.displayAuthor;
  }

  get localization() {
    return i18n.getContent(this.raw.config?.localization);
  }

  /**
   * This is markup, even if flat. Whoever needs plain text has to decode it, as PostModel does for
   * its channel title. A channel without texts has an empty title.
   */
  get title(): SafeHtml {
    return sanitize(this.localization?.title ?? "", "flat");
  }

  get link(): string | undefined {
    return NewsChannel.getChannelLink(this.id, this.contentType, 0);
  }

  get adminLink(): string | undefined {
    return this.allowsFullEdit ? `/admin/plugin/news/${this.id}/new` : undefined;
  }

  /**
   * PostModel falls back to this value when a post has no layout of its own.
   */
  get primaryMediaLayout(): MediaLayout {
    return this.raw.layout?.primaryMedia ?? MediaLayout.BigFirst;
  }

  /**
   * Missing rights count as an empty list, so the check still gets an array.
   */
  get allowsContribution(): boolean {
    return authMgr.hasRight(Rights.CONTRIBUTE, this.raw.rights ?? []);
  }

  get allowsManagement(): boolean {
    return authMgr.hasRight(Rights.MANAGE_CONTENT, this.raw.rights ?? []);
  }

  /**
   * Needs two rights: access to the administration, asked without a list, and management of this
   * channel, asked with the channel's own list. The admin link depends on both.
   */
  get allowsFullEdit(): boolean {
    return authMgr.hasRight(Rights.ACCESS_ADMIN) && this.allowsManagement;
  }
}
