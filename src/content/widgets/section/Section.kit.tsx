/*
 * Shows one stored section for each grid in columnGrids, so a grid added there appears here by
 * itself. "66-33" gives two columns, labelled 66 % and 33 %.
 */
import { StoredContent, storedWidget } from "../../rich-text/StoredContent";
import { columnGrids } from "./SectionLayout";

export const title = "Content: columns";

const stored = Object.entries(columnGrids).map(([grid, columns]) => {
  const inner = columns.map((width) => `<div><p>${width} %: Donaudampfschifffahrt und mehr</p></div>`);
  return storedWidget("widgets.Section", { "grid-type": grid }, inner.join(""));
});

export default function Sections() {
  return <StoredContent html={stored.join("")} />;
}
