import type { BlockDrawing } from "../base/BlockKind";
import { NewsSliderContent } from "./NewsSliderContent";
import { readNewsSlider } from "./newsSliderAttributes";

export const drawing: BlockDrawing = {
  renderContent: (block) => <NewsSliderContent {...readNewsSlider(block)} block={block} />,
  renderContentInEditor: (block) => <NewsSliderContent {...readNewsSlider(block)} />,
};
