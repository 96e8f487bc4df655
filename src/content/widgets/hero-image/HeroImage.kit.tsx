/*
 * Shows one banner with a heading and a description, on an uncropped example picture under a
 * half-opaque dark layer.
 */
import { StoredContent, examplePicture, storedWidget } from "../../rich-text/StoredContent";

export const title = "Content: hero";

const texts =
  "<div data-heading>Where we are at home</div><div data-description>43 stores, seven countries</div>";

export default function HeroImages() {
  const settings = {
    "background-image-url": examplePicture(),
    "background-overlay-color": "#10231c",
    "background-overlay-opacity": "0.5",
  };
  return <StoredContent html={storedWidget("widgets.HeroImage", settings, texts)} />;
}
