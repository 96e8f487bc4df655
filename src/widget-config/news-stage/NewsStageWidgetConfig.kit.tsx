/*
 * Shows the news stage form with both options on, so that the settings for layout, effect and
 * topic headline appear too.
 */
import { sampleSources } from "../news-source/sampleSources";
import { sampleInputs } from "../samples";
import { NewsStageWidgetConfig } from "./NewsStageWidgetConfig";

export const title = "Widget form: news stage";

export default function NewsStageForm() {
  const options = { supportsNewsSlider: true, supportsKickerField: true };
  return <NewsStageWidgetConfig {...sampleInputs} {...sampleSources} options={options} />;
}
