/** What the editor component keeps of a text; it removes everything else. */
import { HASHTAG_BLOCK_TAG } from "../../../content/blocks/hashtag/hashtagBlock";
import { contentBlockRegistry } from "../../../content/blocks/ContentBlockRegistry";

const elements = [
  "@[id|class|title|style|data-*]",
  "a[href|name|target|rel]",
  "#p",
  "ol,ul,li,br,strong,b,i,em,u,small,hr,span,blockquote,tbody,tr,h1,h2,h3,button",
  "img[src|height|width|alt]",
  "table[cellpadding|cellspacing|border]",
  "th[border|colspan]",
  "td[border|colspan|rowspan]",
  "div[href]",
  "figure[height|width|alt|title]",
  "video[width|height|controls|crossorigin]",
  "source[src|type]",
  "track[src|srclang|kind|label|default]",
];

/** Blocks of scripts from outside are known once the script has run, so this is asked for each field. */
export const allowedMarkup = () => ({
  valid_elements: elements.join(","),
  extended_valid_elements: contentBlockRegistry.editorExtendedValidElementsDefinition(),
  custom_elements: contentBlockRegistry.editorCustomElementsDefinition(),
  valid_children: `-a[${HASHTAG_BLOCK_TAG}],${HASHTAG_BLOCK_TAG}[#text]`,
  noneditable_class: "mceNonEditable",
  editable_class: "mceEditable",
});
