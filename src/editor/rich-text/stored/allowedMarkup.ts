/** What the editor component keeps of a text; it removes everything else. */
import { HASHTAG_BLOCK_TAG } from "../../../content/blocks/hashtag/hashtagBlock";
import { contentBlockRegistry } from "../../../content/blocks/ContentBlockRegistry";
import { rules, storedMarkup } from "../../../ui-kit/html/sanitize";

/** All that readers get, or a changed line would lose what they saw of it. Empty paragraphs stay. */
function readableMarkup(): string {
  const { ALLOWED_TAGS = [], ALLOWED_ATTR = [] } = rules.basic;
  const elements = ALLOWED_TAGS.filter((name) => name !== "#text").map((name) =>
    name === "p" ? "#p" : name,
  );
  const attributes = [...ALLOWED_ATTR, ...storedMarkup.attributes, "data-*"];
  return [`@[${attributes.join("|")}]`, ...elements, ...storedMarkup.elements].join(",");
}

/** These begin a line in the markup, and others, such as the columns of a section, stay side by side. */
const ownLines = "p,h1,h2,h3,ul,ol,li,blockquote,table,tr";

/** Blocks of scripts from outside are known once the script has run, so this is asked for each field. */
export const allowedMarkup = () => ({
  valid_elements: readableMarkup(),
  extended_valid_elements: contentBlockRegistry.editorExtendedValidElementsDefinition(),
  custom_elements: contentBlockRegistry.editorCustomElementsDefinition(),
  valid_children: `-a[${HASHTAG_BLOCK_TAG}],${HASHTAG_BLOCK_TAG}[#text]`,
  noneditable_class: "mceNonEditable",
  editable_class: "mceEditable",
  indent_before: ownLines,
  indent_after: ownLines,
});
