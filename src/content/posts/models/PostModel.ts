/**
 * A post as views read it: its texts in the reader's language, what the reader may do with it, and where it leads.
 * Texts are plain unless their type says that they are markup. Build a new model for every new record.
 */
import { type HypermediaLink, HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { Channel, Post, PostContent, PostImage, PostVideo, Right } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { pageQuery } from "../../../core/session/embedMode";
import { ChannelContentType, MediaLayout } from "../../../core/posts/newsEnums";
import { NewsChannel } from "./NewsChannel";
import { getAuthorName } from "../../../ui-kit/people/authorName";
import {
  decodeHTML,
  type SafeHtml,
  sanitize,
  sanitizeStored,
  sanitizeURL,
  plainText,
} from "../../../ui-kit/html/sanitize";
import { getShareURL } from "../../../ui-kit/links/shareLinks";
import type { MediaBoxItem } from "../../../ui-kit/text/mediaBox";
import { stripTags } from "../../../ui-kit/text/stripTags";
import { PostReferrerMgr, type ReferrerParams } from "../../../navigation/referrer/PostReferrerMgr";
import { cutText } from "./cutText";
import { splitUpdate, type UpdateParts } from "./splitUpdate";
import { withoutRestricted } from "./withoutRestricted";

/** What the device's share sheet receives, as plain text. */
export interface ShareInfo {
  url: string;
  subject?: string;
  text?: string;
}

export class PostModel {
  readonly channel?: NewsChannel;
  #updateParts?: UpdateParts;

  constructor(readonly data: Post) {
    const channel = data.channel ?? (data.channelID ? authMgr.getInstallation(data.channelID) : undefined);
    if (channel) this.channel = new NewsChannel(channel as Channel);
  }

  get id(): string {
    return this.data.id;
  }

  get channelId(): string | undefined {
    return this.data.channelID || this.channel?.id;
  }

  get contentType(): ChannelContentType | undefined {
    return this.data.contentType ?? this.channel?.contentType;
  }

  // Texts and media

  /** The entry of the reader's language; empty for a post that has just been deleted. */
  get localization(): PostContent {
    return i18n.getContent(this.data.contents) ?? {};
  }

  /** Its tag, as texts of the post name it beside those of the interface. */
  get language(): string | undefined {
    return i18n.getContentTag(this.data.contents);
  }

  get title(): string {
    return plainText(this.localization.title);
  }

  get teaser(): SafeHtml {
    return sanitize(this.localization.teaser, "flat");
  }

  get kicker(): string {
    return plainText(this.localization.kicker);
  }

  get imageCaption(): string {
    return plainText(this.localization.imageCaption);
  }

  get content(): SafeHtml {
    if (this.isUpdate) return this.updateParts.text;
    if (this.contentType === ChannelContentType.Pictures) return sanitize(this.#pictureContent, "basic");
    return sanitizeStored(this.localization.content);
  }

  get image(): PostImage | undefined {
    return this.localization.image;
  }

  get video(): PostVideo | undefined {
    return this.localization.video;
  }

  /** The pictures, files and videos of an update, which its `content` lacks; none for other types. */
  get mediaBox(): MediaBoxItem[] | undefined {
    return this.isUpdate ? this.updateParts.media : undefined;
  }

  get primaryMediaLayout(): MediaLayout {
    return this.data.layout?.primaryMedia ?? this.channel?.primaryMediaLayout ?? MediaLayout.BigFirst;
  }

  get shouldRenderReadMore(): boolean {
    return false;
  }

  // Badges

  get isHighlighted(): boolean {
    return Boolean(this.data.highlightingAllowed && this.data.highlighted);
  }

  get canAcknowledge(): boolean {
    return Boolean(this.data.acknowledgingAllowed && this.data.acknowledgingEnabled);
  }

  get hasBadges(): boolean {
    return this.isHighlighted || this.canAcknowledge;
  }

  /** Nobody is asked again when the server does not say. */
  get isAcknowledged(): boolean {
    return this.canAcknowledge && (this.data.acknowledgements?.isAcknowledged ?? true);
  }

  // Taking part

  get commentCount(): number {
    return this.data.comments?.total ?? 0;
  }

  get commentsActive(): boolean {
    return Boolean(this.data.commentingEnabled && this.data.commentingAllowed);
  }

  get commentRights(): Right[] {
    return this.data.comments?.rights ?? [];
  }

  get likeCount(): number {
    return this.data.likes?.total ?? 0;
  }

  get likesActive(): boolean {
    return Boolean(this.data.likingEnabled && this.data.likingAllowed);
  }

  get likedByMe(): boolean {
    return this.data.likes?.isLiked ?? false;
  }

  get isBookmarked(): boolean {
    return HypermediaLinkStore.hasAction(this.data, "bookmark");
  }

  get canBeBookmarked(): boolean {
    return HypermediaLinkStore.hasAction(this.data, "create_bookmark");
  }

  /** Who may read the post, for mentions in comments. */
  get accessorsHypermedia(): HypermediaLink | null {
    return HypermediaLinkStore.getAction(this.data, "accessors");
  }

  get links(): Post["links"] {
    return this.data.links;
  }

  // Sharing

  get shareActive(): boolean {
    return Boolean(this.data.sharingAllowed && this.data.sharingEnabled);
  }

  get shareUrl(): string | undefined {
    return this.data.sharingURLs?.default || this.#ownShareUrl;
  }

  /** Else editors have named another page, which has texts of its own. */
  get shareUrlPointsToSelf(): boolean {
    return this.shareUrl?.includes(this.rawLink) ?? false;
  }

  get shareInfoNative(): ShareInfo | undefined {
    if (!this.shareUrl) return undefined;
    if (!this.shareUrlPointsToSelf) return { url: this.shareUrl };
    const url = this.#ownShareUrl ?? this.shareUrl;
    return { url, subject: this.shareSubject, text: this.shareContent({ length: 200 }) };
  }

  get shareSubject(): string {
    if (!this.isUpdate) return this.title;
    return this.authorName ? i18n.get("post.title.update.prefix") + this.authorName : i18n.get("app.title");
  }

  shareContent({ length }: { length?: number } = {}): string {
    const text = plainText(this.#shareSource).trim();
    return length ? cutText(text, length) : text;
  }

  // Links

  /** The post's path without query. */
  get rawLink(): string {
    return `/content/news/${(this.contentType ?? "post").replace(/s$/, "")}/${this.id}`;
  }

  /** Keeps the query of the page that is shown. */
  getLink(params?: ReferrerParams): string {
    return PostReferrerMgr.setReferrerToRelativeURL(this.rawLink + pageQuery(), params);
  }

  get channelLink(): string | undefined {
    return NewsChannel.getChannelLink(this.channelId, this.contentType);
  }

  get channelTitle(): string {
    return this.channel ? decodeHTML(this.channel.title) : "";
  }

  // Author and dates

  /** Missing where the channel or the public area hides who writes. */
  get authorName(): string | undefined {
    if (App.isPublic || (this.channel && !this.channel.displayAuthor)) return undefined;
    return getAuthorName(this.data);
  }

  get authorLink(): string | undefined {
    if (App.getWhitelabelOption("disableProfile")) return undefined;
    const id = this.author?.id ?? this.data.authorID;
    return id ? `/profile/${id}` : sanitizeURL(this.source?.externalLink);
  }

  get author(): Post["author"] {
    return this.data.author;
  }

  get source(): Post["source"] {
    return this.data.source;
  }

  get isDemoContent(): boolean {
    return this.source?.type === "demo";
  }

  get published(): string | undefined {
    return this.data.published;
  }

  get updated(): string {
    return this.data.updated;
  }

  protected get isUpdate(): boolean {
    return this.contentType === ChannelContentType.Updates;
  }

  protected get updateParts(): UpdateParts {
    const { content, title, teaser } = this.localization;
    return (this.#updateParts ??= splitUpdate(content || title || teaser || "", this.contentType));
  }

  get #pictureContent(): string | undefined {
    const { content, title } = this.localization;
    return (FlagMgr.has(FeatureFlag.HASHTAGS) && sanitize(content, "formatOnly")) || title;
  }

  get #ownShareUrl(): string | undefined {
    const channel = { contentType: this.contentType } as Channel;
    return getShareURL({ ...this.data, channel: this.contentType && channel });
  }

  get #shareSource(): string {
    const { feedTeaser, teaser, content, title } = this.localization;
    const asText = { cleanWhitespace: true, convertOwnTags: true };
    if (this.contentType === ChannelContentType.Articles) {
      return stripTags(feedTeaser || teaser) || stripTags(withoutRestricted(content), asText);
    }
    return this.isUpdate ? stripTags(this.updateParts.text, asText) : stripTags(title);
  }
}
