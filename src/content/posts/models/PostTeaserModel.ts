/** A post as feeds show it: with the titles and media that editors chose for feeds, and a teaser of limited length. */
import type { PostImage, PostVideo } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { ChannelContentType, MediaLayout } from "../../../core/posts/newsEnums";
import { type SafeHtml, plainText } from "../../../ui-kit/html/sanitize";
import { limitStringLength } from "../../../ui-kit/text/limitStringLength";
import { stripTags } from "../../../ui-kit/text/stripTags";
import { PostModel } from "./PostModel";
import { withoutRestricted } from "./withoutRestricted";

/** Media that the teaser's text cannot tell of. */
const richContent = /<img|<a class="attachment plugin/;

export class PostTeaserModel extends PostModel {
  #teaser?: { full: SafeHtml; limited: SafeHtml };

  get teaserLength(): number {
    return App.isCompact && this.data.contentType !== ChannelContentType.Updates ? 150 : 300;
  }

  override get title(): string {
    const { feedTitle, title } = this.localization;
    const isPicture = this.contentType === ChannelContentType.Pictures;
    // The line below a picture may have been written as formatted text.
    return plainText(feedTitle || (isPicture ? stripTags(this.content, { cleanWhitespace: true }) : title));
  }

  /** Updates keep their markup, as the teaser is all that a card shows of them. */
  override get teaser(): SafeHtml {
    return this.#teasers.limited;
  }

  override get image(): PostImage | undefined {
    return this.localization.feedImage ?? this.localization.image;
  }

  override get video(): PostVideo | undefined {
    return this.localization.feedVideo ?? this.localization.video;
  }

  shouldUseBigFeedMedia(position: number): boolean {
    if (this.contentType === ChannelContentType.Pictures) return true;
    const layout = this.primaryMediaLayout;
    return layout === MediaLayout.Big || (layout === MediaLayout.BigFirst && position === 0);
  }

  /** On touch devices the whole card is the link. */
  override get shouldRenderReadMore(): boolean {
    if (App.isTouchDevice) return false;
    const { feedTeaser, teaser, content = "" } = this.localization;
    if (!this.isUpdate && (feedTeaser || teaser)) return content !== "";
    const isShortened = this.#teasers.limited !== this.#teasers.full;
    return isShortened || (!this.isUpdate && richContent.test(content));
  }

  get #teasers() {
    if (this.#teaser) return this.#teaser;
    const full = stripTags(this.#teaserSource, {
      convertOwnTags: true,
      cleanWhitespace: !this.isUpdate,
      keepOtherTags: this.isUpdate,
    });
    return (this.#teaser = { full, limited: limitStringLength(full, this.teaserLength) });
  }

  get #teaserSource(): string | undefined {
    const { feedTitle, feedTeaser, title, teaser, content } = this.localization;
    if (this.contentType === ChannelContentType.Pictures) return feedTitle || title;
    return this.isUpdate ? this.updateParts.text : feedTeaser || teaser || withoutRestricted(content);
  }
}
