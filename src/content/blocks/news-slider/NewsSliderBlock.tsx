/*
 * Draws a slider from the attributes of its block. Readers get it inside WhenNear and with `block`
 * passed on; the editor gets it directly, without `block`.
 */
import { WhenNear } from "../../../ui-kit/lazy/WhenNear";
import type { BlockDrawing } from "../base/BlockKind";
import { NewsSliderContent, NewsSliderPlace } from "./NewsSliderContent";
import { readNewsSlider } from "./newsSliderAttributes";

export const drawing: BlockDrawing = {
  renderContent: (block) => {
    const settings = readNewsSlider(block);
    return (
      <WhenNear waiting={<NewsSliderPlace {...settings} />}>
        <NewsSliderContent {...settings} block={block} />
      </WhenNear>
    );
  },
  renderContentInEditor: (block) => <NewsSliderContent {...readNewsSlider(block)} />,
};
