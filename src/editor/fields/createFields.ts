/** The fields of each kind of content, in the order in which they are filled in. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { loadDialog } from "../../ui-kit/dialog/loadDialog";
import { ImageField } from "../media/ImageField";
import { PrimaryMediaField } from "../media/PrimaryMediaField";
import { VideoField } from "../media/video/VideoField";
import { ContentMode } from "../rich-text/ContentMode";
import { RichTextField, type RichTextFieldOptions } from "../rich-text/RichTextField";
import type { LocalizedContents } from "./Form";
import type { LocalizedField } from "./LocalizedField";
import { readField } from "./readField";
import { TextField, type TextFieldOptions } from "./TextField";

export type FormContentType = "article_post" | "picture_post" | "update_post" | "static_page" | "comment";

/**
 * Form calls render first, then switchLanguage, and dispose at the end. The element is optional
 * because a field such as TextField creates it only in render.
 */
export interface FormField extends LocalizedField<unknown> {
  element?: HTMLElement;
  render(parent: HTMLElement): void;
  highlight(): void;
  focus?(): void;
  dispose(): void;
}

/** What the fields are told of the page around them. */
export interface FieldOptions extends Pick<
  RichTextFieldOptions,
  "contentPageLink" | "installationConfig" | "onAdditionalDataChanged" | "onUpdate" | "parentForm"
> {
  /** Of comments only. */
  minRichTextHeight?: number;
  autoFocusRichText?: boolean;
  richTextPlaceholder?: string;
  onRichTextFocus?: () => unknown;
  accessor?: RichTextFieldOptions["accessor"];
}

/**
 * Builds the fields without showing them. Form walks the returned array to render, to switch
 * languages and to dispose, so the order affects behaviour as well as layout.
 */
export function createFields(
  contentType: FormContentType,
  contents: LocalizedContents,
  options: FieldOptions,
): FormField[] {
  const { parentForm } = options;
  // Replaces the first underscore, and no content type has more than one: "article_post" looks up
  // its title under "editor.article-post.title".
  const prefix = `editor.${contentType.replace("_", "-")}`;
  const describe = (slug: string) => ({
    slug,
    parentForm,
    headline: i18n.get(`${prefix}.${slug}`),
    placeholder: i18n.get(`${prefix}.${slug}.placeholder`, null, ""),
    tooltip: i18n.get(`${prefix}.${slug}.tooltip`, null, ""),
  });
  // `more` is spread last, so a caller can override whatever was described.
  const text = (slug: string, more: TextFieldOptions = {}) =>
    new TextField({ ...describe(slug), contents: readField(contents, slug), ...more });
  // Only the primary field is told whether media is required, so neither the image nor the video
  // is demanded by itself. It is passed no slug, and Form skips fields without one when it merges
  // contents; the values come from the other two.
  const media = (isRequired = false): FormField[] => {
    const button = (key: string) => i18n.get(`${prefix}.${key}`);
    const imageField = new ImageField({ ...describe("image"), contents: readField(contents, "image") });
    const videoField = new VideoField({
      ...describe("video"),
      contents: readField(contents, "video"),
      editBtnText: button("video.edit"),
    });
    const primary = new PrimaryMediaField({
      headline: button("media.primary"),
      imgBtnText: button("media.primary.image"),
      videoBtnText: button("media.primary.video"),
      switchLabel: button("media.primary.switch-label"),
      required: isRequired,
      imageField,
      videoField,
    });
    // The two change their language first.
    return [imageField, videoField, primary];
  };
  // The order of the spreads matters. Form hands over its own options, including the contents of
  // all fields, so the description and the contents of this one field must come later to win. What
  // the content type asks for comes last.
  const richText = (more: RichTextFieldOptions) =>
    new RichTextField({
      openVideoDialog,
      ...options,
      ...describe("content"),
      contents: readField(contents, "content"),
      autoFocus: false,
      ...more,
    });

  switch (contentType) {
    // A key given as undefined still overrides in a spread: the described headline is dropped, and
    // so is the described placeholder when richTextPlaceholder is not set.
    case "comment":
      return [
        richText({
          contentMode: ContentMode.Comment,
          headline: undefined,
          minHeight: options.minRichTextHeight,
          autoFocus: options.autoFocusRichText,
          placeholder: options.richTextPlaceholder,
          accessor: options.accessor,
          onFocus: options.onRichTextFocus,
        }),
      ];
    case "article_post":
      return [
        text("title", { required: true }),
        text("teaser", { isLong: true }),
        text("kicker"),
        ...media(),
        text("imageCaption"),
        richText({
          contentMode: ContentMode.ArticlePost,
          enableWidgetsToolbarButtons: FlagMgr.has(FeatureFlag.DYNAMIC_PAGE_WIDGETS),
          showPersonalizedButton: true,
        }),
      ];
    // The flag decides under which slug the text is kept: "content" as rich text, or "title" as
    // plain text.
    case "picture_post":
      return [
        ...media(true),
        FlagMgr.has(FeatureFlag.HASHTAGS)
          ? richText({ contentMode: ContentMode.PicturePost, minHeight: 120 })
          : text("title", { required: true, isLong: true }),
        text("kicker"),
        text("imageCaption"),
      ];
    case "update_post":
      return [
        richText({ contentMode: ContentMode.UpdatePost, required: true, mediaBox: true, minHeight: 160 }),
      ];
    // One language with a title is enough to require it: { en_US: { title: "Home" }, de_DE: null }
    // does, { en_US: { title: "" } } does not. Unsaved texts have no say, as Form passes the
    // stored contents here.
    case "static_page":
      return [
        // Older pages are named in the menu only.
        text("title", { required: Object.values(contents).some((texts) => texts?.title) }),
        richText({
          contentMode: ContentMode.StaticPage,
          extended: false,
          enableWidgetsToolbarButtons: true,
          showPersonalizedButton: true,
          showAnimationButton: true,
        }),
      ];
  }
}

/**
 * The dialog's code is requested when a video is opened, not when the fields are built. If
 * loadDialog yields nothing, no dialog opens and onDone is not called from here.
 */
const openVideoDialog: RichTextFieldOptions["openVideoDialog"] = async (video, onDone) => {
  const code = await loadDialog(import("../media/video/openVideoDialog"));
  code?.openVideoDialog({ video, onDone });
};
