/*
 * Shows the news feed form with a channel already chosen.
 */
import { sampleSources } from "../news-source/sampleSources";
import { sampleInputs } from "../samples";
import { NewsFeedWidgetConfig } from "./NewsFeedWidgetConfig";

export const title = "Widget form: news feed";

export default function NewsFeedForm() {
  // Matches the first sample channel. Its content type "articles" makes the layout chooser appear
  // among the advanced rows.
  const channelId = { value: "0", label: "Store 1", contentType: "articles" };
  return (
    <NewsFeedWidgetConfig
      {...sampleInputs}
      {...sampleSources}
      initialValues={{ sourceType: "channel", channelId }}
    />
  );
}
