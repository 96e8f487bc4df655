/** Title and card of a widget-like block. Inside a widget the wrapper around both has them. */
import type { ReactNode } from "react";
import { decodeHTML, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { BlockUtil } from "./BlockUtil";
import type { WidgetBlock } from "./WidgetBlockElement";
import { WIDGET_CARD_CLASS, WIDGET_TITLE_CLASS } from "./WidgetBlockConstants";

interface WidgetBlockFrameProps {
  block: WidgetBlock;
  children?: ReactNode;
}

export function WidgetBlockFrame({ block, children }: WidgetBlockFrameProps): ReactNode {
  const isWrapped = BlockUtil.isLegacyWrapped(block);
  // A wrapped block gets no card of its own even if "on-card" is "true"; else there would be two.
  const hasCard = block.isOnCard && !isWrapped;
  return (
    <>
      {!isWrapped && <WidgetBlockTitle block={block} />}
      <div className={hasCard ? `${WIDGET_CARD_CLASS} on-card` : WIDGET_CARD_CLASS}>{children}</div>
    </>
  );
}

function WidgetBlockTitle({ block }: WidgetBlockFrameProps): ReactNode {
  // Decoded text goes to React as a string, so "&lt;b&gt;" shows as "<b>" and makes no element.
  const title = decodeHTML(block.widgetTitle);
  // A link that the sanitizer empties leaves a plain title. In the editor even a good one is only
  // marked with "linked", so that a click does not lead away.
  const link = sanitizeURL(block.titleLink);
  if (!title) return null;
  return (
    <h2 className={WIDGET_TITLE_CLASS}>
      {link && !block.isInEditor ? (
        <a href={link} target="_blank" rel="noreferrer noopener">
          {title}
        </a>
      ) : (
        <span className={link && "linked"}>{title}</span>
      )}
    </h2>
  );
}
