/** How a button block looks, to readers and to editors. */
import type { ReactNode } from "react";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";
import { readableText } from "../../../ui-kit/theme/colors";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { useRenderTracking } from "../base/useRenderTracking";
import "./button.css";
import { BUTTON_BLOCK_TAG } from "./buttonBlock";
import { readButton } from "./readButton";

const LINK_CLASS = `${BUTTON_BLOCK_TAG}-link`;

type ButtonProps = ReturnType<typeof readButton>;

const ButtonBlockConfig = lazyContent(async () => (await import("./ButtonBlockConfig")).ButtonBlockConfig);

export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => <ButtonBlockView {...readButton(block.toStoredForm())} />,
  renderContentInEditor: (block) => <LinkButton {...readButton(block.toStoredForm())} />,
  renderConfig: (block, close) => (
    <ButtonBlockConfig block={block} editor={block.editor} closeModal={close} />
  ),
  readInnerContent: (block) => (block.querySelector(`.${LINK_CLASS}`) ?? block).innerHTML,
};

function ButtonBlockView(button: ButtonProps): ReactNode {
  useRenderTracking("render_button_widget");
  return <LinkButton {...button} href={sanitizeURL(button.link)} />;
}

interface LinkButtonProps extends ButtonProps {
  href?: string;
}

/** Without an address it looks the same and leads nowhere, as in the editor. */
function LinkButton({ href, backgroundColor, textColor, label }: LinkButtonProps): ReactNode {
  const link = { href, target: "_blank", rel: "noopener noreferrer" };
  // A colour of its own needs a text that can be read on it.
  const color = textColor ?? (backgroundColor && readableText("#ffffff", backgroundColor));
  return (
    <Html
      as={href ? "a" : "span"}
      {...(href && link)}
      html={label}
      className={`${LINK_CLASS} ui-commons__button-widget button positive`}
      style={{ backgroundColor, color }}
    />
  );
}
