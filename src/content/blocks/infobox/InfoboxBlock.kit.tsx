/*
 * Feeds stored markup through StoredContent: one infobox for each entry of INFOBOX_TYPES, then one
 * with neither type nor title and with `on-card="false"`.
 */
import { StoredContent } from "../../rich-text/StoredContent";
import { INFOBOX_TYPES } from "./infoboxTypes";

export const title = "Content: infobox";

const stored = INFOBOX_TYPES.map(
  (type) =>
    `<infobox-block type="${type}"><h1>The till is closed on Monday</h1><p>Until noon.</p></infobox-block>`,
);

export default function Infoboxes() {
  return (
    <StoredContent
      html={`${stored.join("")}<infobox-block on-card="false"><p>Without a title</p></infobox-block>`}
    />
  );
}
