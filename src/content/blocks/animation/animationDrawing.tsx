/** Readers see the celebration, editors a card that tells which one it is. */
import { type ReactNode, useEffect } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { App } from "../../../core/config/App";
import { IconButton } from "../../../ui-kit/button/IconButton";
import { loadDialog } from "../../../ui-kit/dialog/loadDialog";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { BlockDrawing } from "../base/BlockKind";
import { BlockVisibility } from "../base/BlockVisibility";
import type { ContentBlock } from "../base/ContentBlockElement";
import { changeByHand } from "../base/contentEditor";
import "./animation.css";
import { type AnimationType, animationLabelKey, normalizeType } from "./animationTypes";
import { celebrate } from "./celebrate";

/**
 * A missing or unknown type counts as confetti.
 */
const typeOf = (block: Element) => normalizeType(block.getAttribute("type"));

/** Lists of posts and hidden texts are no occasion. */
const quietPlaces = '.news-feed-list, div[style*="display: none"]';

export const drawing: BlockDrawing = {
  // The test includes the block itself and is made at each drawing. The animation goes into the
  // body of the block's own document, not into the block.
  renderContent: (block) =>
    block.closest(quietPlaces) ? null : <Celebration place={block.ownerDocument.body} type={typeOf(block)} />,
  renderContentInEditor: (block) => <AnimationCard block={block} />,
};

function Celebration({ place, type }: { place: HTMLElement; type: AnimationType }): ReactNode {
  // The function that celebrate returns serves as the cleanup. Removing the block within the first
  // second thus cancels the start, and a new type ends the running animation before the next one
  // is set up.
  useEffect(() => celebrate(place, type), [place, type]);
  return null;
}

/**
 * The card is only an editing aid: data-mce-bogus="all" makes TinyMCE leave it out of the content
 * it serialises. On mobile it has neither buttons nor a double click, so it just names the type.
 */
function AnimationCard({ block }: { block: ContentBlock }): ReactNode {
  const t = useTranslate();
  const type = typeOf(block);
  const change = async () => {
    const code = await loadDialog(import("./openAnimationDialog"));
    // The choice is written to the type attribute alone, from which typeOf reads it at the next
    // drawing.
    code?.openAnimationDialog(
      (chosen) => changeByHand(() => block.setAttribute("type", chosen), block.editor),
      type,
    );
  };
  return (
    <div className="animation-editor" onDoubleClick={App.isMobile ? undefined : change} data-mce-bogus="all">
      <Icon name="happiness" className="animation-editor-icon" />
      <span className="animation-editor-title">{`${t("editor.toolbar.widgets.animation")} - ${t(animationLabelKey(type))}`}</span>
      {!App.isMobile && (
        <>
          <IconButton
            name="settings2"
            label={t("content-blocks.context-menu.actions.edit")}
            onClick={change}
          />
          <IconButton
            name="trash"
            label={t("content-blocks.context-menu.actions.delete")}
            onClick={() => BlockVisibility.removeBlock(block)}
          />
        </>
      )}
    </div>
  );
}
