/*
 * Shows two stored text boxes of the second design between ordinary paragraphs, one on a coloured
 * card and one without, so that their spacing and text can be compared with the content around
 * them.
 */
import { StoredContent } from "../../rich-text/StoredContent";

export const title = "Content: text box";

/**
 * The line break and spaces before the text are inside the box, so they belong to its stored
 * content.
 */
const box = (attributes: string, text: string) =>
  `<div data-widget-src="internal://quillmere.content.widgets.StaticContent" data-widget-conf-design="2" ${attributes}>
    ${text}</div>`;

const stored = `<p>Text before</p>
  ${box(`data-widget-title="Opening hours" data-widget-on-card="true" data-widget-conf-background-color="#fdf1de"`, "<p>Monday to Friday, 6 to 22</p><ul><li>Gate north</li><li>Gate south</li></ul>")}
  ${box(`data-widget-title="Without a card"`, "<p>The same text as around it.</p>")}<p>Text after</p>`;

export default function StaticContent() {
  return <StoredContent html={stored} />;
}
