/*
 * Shows a stored video placeholder with an example address and thumbnail, rendered through
 * StoredContent like other rich content.
 */
import { StoredContent, examplePicture, storedWidget } from "../../rich-text/StoredContent";

export const title = "Content: video";

export default function Videos() {
  const settings = { url: "https://media.example/film.mp4", "thumbnail-url": examplePicture() };
  return <StoredContent html={storedWidget("video.VideoBlock", settings)} />;
}
