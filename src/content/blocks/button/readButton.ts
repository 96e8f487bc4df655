/*
 * Turns a button's stored element into the values it is drawn from: three text attributes, parsed
 * by way of a table, and the element's inner markup as label.
 */
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { BlockUtil } from "../base/BlockUtil";

const BUTTON_BLOCK_ATTRIBUTES = [
  { name: "link", attr: "link", type: "string", defaultValue: "" },
  { name: "backgroundColor", attr: "background-color", type: "string", defaultValue: "" },
  { name: "textColor", attr: "text-color", type: "string", defaultValue: "" },
] as const;

/** The values of a button in its stored form. */
export const readButton = (block: Element) => ({
  ...BlockUtil.parseAttributes(block, BUTTON_BLOCK_ATTRIBUTES),
  label: block.innerHTML as SafeHtml,
});
