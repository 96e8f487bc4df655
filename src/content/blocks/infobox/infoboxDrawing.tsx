/** How an infobox looks, to readers and to editors alike. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { Html } from "../../../ui-kit/html/writeHtml";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import type { ContentBlock } from "../base/ContentBlockElement";
import "./infobox.css";
import { type InfoboxContent, readInfoboxContent, serializeInfoboxContent } from "./InfoboxContent";
import { InfoboxIcon, infoboxColors, normalizeInfoboxType } from "./infoboxTypes";

/**
 * "info" stands in for a missing attribute only; an unknown value passes through here and is
 * caught by InfoboxView.
 */
const INFOBOX_BLOCK_ATTRIBUTES = [
  { name: "type", attr: "type", type: "string", defaultValue: "info" },
] as const;

/**
 * Readers and editors get the same picture, drawn afresh from the attributes and the stored form
 * of the block.
 */
const render = (block: ContentBlock) => (
  <InfoboxView
    {...BlockUtil.parseAttributes(block, INFOBOX_BLOCK_ATTRIBUTES)}
    {...readInfoboxContent(block.toStoredForm())}
  />
);

/**
 * The form and what it imports are loaded by a dynamic import, so drawing an infobox does not pull
 * them in.
 */
const InfoboxBlockConfig = lazyContent(async () => (await import("./InfoboxBlockConfig")).InfoboxBlockConfig);

export const drawing: WidgetBlockDrawing = {
  renderContent: render,
  renderContentInEditor: render,
  renderConfig: (block, close) => (
    <InfoboxBlockConfig block={block} editor={block.editor} closeModal={close} />
  ),
  readInnerContent: serializeInfoboxContent,
};

/**
 * `part("title")` gives "ui-commons__infobox-widget__title".
 */
const part = (name: string) => `ui-commons__infobox-widget__${name}`;

/**
 * The title is plain text, which React escapes, whereas the text is markup and goes through Html.
 * The drawn title is no h1: `data-infobox-title` is what lets readInfoboxContent find it again.
 */
function InfoboxView({ title, text, ...rest }: InfoboxContent & { type?: string }): ReactNode {
  const t = useTranslate();
  // Must come before the colour and the label are looked up: a type such as "danger" has neither,
  // and becomes "info".
  const type = normalizeInfoboxType(rest.type);
  return (
    <div className="ui-commons__infobox-widget" style={{ borderLeftColor: infoboxColors[type] }}>
      <InfoboxIcon
        type={type}
        role="img"
        aria-label={t(`widgets.config.infobox.type.value.${type}`)}
        className={part(`icon-${type}`)}
      />
      <div>
        {title && (
          <div data-infobox-title="" className={part("title")}>
            {title}
          </div>
        )}
        {text && <Html html={text} data-infobox-content="" className={part("content")} />}
      </div>
    </div>
  );
}
