/*
 * Shows stored quick links as samples: tiles in several numbers, tiles with colours of their own,
 * and lists in both directions. Each sample is a placeholder string, and StoredContent gets them
 * all joined into one.
 */
import { StoredContent, storedWidget } from "../../rich-text/StoredContent";

export const title = "Content: quick links";

/**
 * The first character is the icon and the text starts at index 2, so "f Lunch" gives the icon "f"
 * and the link text "Lunch".
 */
const links = [
  "k Shift planner",
  "f Lunch",
  "? Help",
  "e Academy",
  "g Arbeitnehmervertretung",
  "L Stores",
  "{ Benefits",
];

const list = (count: number) =>
  `<ul>${links
    .slice(0, count)
    .map(
      (text) =>
        `<li><span class="icon yq-icon" aria-hidden="true">${text[0]}</span><a href="/x">${text.slice(2)}</a></li>`,
    )
    .join("")}</ul>`;

const stored = [
  ...[1, 2, 3, 4, 5, 7].map((count) => storedWidget("widgets.QuickLinks", {}, list(count))),
  storedWidget("widgets.QuickLinks", { "tile-bg-color": "#fdf1de", "tile-text-color": "#1c2127" }, list(3)),
  storedWidget("widgets.QuickLinks", { type: "list" }, list(4), "List"),
  storedWidget("widgets.QuickLinks", { type: "list", direction: "horizontal" }, list(3)),
];

export default function QuickLinks() {
  return <StoredContent html={stored.join("")} />;
}
