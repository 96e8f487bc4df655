/*
 * Shows stored portfolios with three, two and one panel, cut from the same list. Between them the
 * panels cover a link, a long single word as title, a description that is just an empty line, and
 * a panel without picture or link.
 */
import { StoredContent, examplePicture, storedWidget } from "../../rich-text/StoredContent";
import { writePanels } from "./portfolioPanels";

export const title = "Content: portfolio";

export default function Portfolios() {
  const panel = {
    imageUrl: examplePicture(),
    cropInfo: { x: 0, y: 0, width: 960, height: 540 },
    description: "<p>From Kraków to Ljubljana</p>",
  };
  const panels = [
    { ...panel, title: "The stores", url: "https://zavik.example" },
    { ...panel, title: "Donaudampfschifffahrtsgesellschaft", description: "<p>&nbsp;</p>" },
    { title: "Without a picture", description: "<p>And without a link</p>" },
  ];
  return (
    <StoredContent
      html={[3, 2, 1]
        .map((count) => storedWidget("widgets.Portfolio", {}, writePanels(panels.slice(0, count))))
        .join("")}
    />
  );
}
