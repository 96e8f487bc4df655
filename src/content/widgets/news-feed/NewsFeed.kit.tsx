/*
 * Shows the list of posts with sample data in the small layout, within the class names its styles
 * build on, and below it a stored feed for which no source is set.
 */
import { NewsFeedList } from "../../posts/feed/NewsFeedList";
import { createSamplePosts } from "../../posts/samplePosts";
import { StoredContent, storedWidget } from "../../rich-text/StoredContent";
import "./news-feed-widget.css";

export const title = "Content: news feed";

export default function NewsFeeds() {
  return (
    <div style={{ maxWidth: 640 }}>
      <div className="rich-text">
        <div className="news-feed-widget">
          <NewsFeedList data={createSamplePosts()} options={{ primaryMediaLayout: "small" }} />
        </div>
      </div>
      <StoredContent html={storedWidget("widgets.NewsFeed", { design: 2 }, "", "Without a source")} />
    </div>
  );
}
