/*
 * Draws a slider for readers inside WhenNear, with an empty place until then, and for editors
 * directly. Only readers' content receives the block itself.
 */
import { WhenNear } from "../../../ui-kit/lazy/WhenNear";
import type { BlockDrawing } from "../base/BlockKind";
import { NewsSliderContent } from "./NewsSliderContent";
import { readNewsSlider } from "./newsSliderAttributes";

export const drawing: BlockDrawing = {
  renderContent: (block) => (
    <WhenNear waiting={<div className="news-slider-place" />}>
      <NewsSliderContent {...readNewsSlider(block)} block={block} />
    </WhenNear>
  ),
  renderContentInEditor: (block) => <NewsSliderContent {...readNewsSlider(block)} />,
};
