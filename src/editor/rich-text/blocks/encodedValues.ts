/**
 * Blocks of scripts from outside store lists and records in their attributes. The component takes them for addresses
 * that hold data, and away; so they pass it in an attribute that it leaves alone.
 */
import type { AstNode } from "hugerte";
import type { MarkupConversion } from "../component/convertMarkup";
import type { Editor } from "../component/hugerte";

const carrier = "data-encoded-values";
const encodedValue = /^data:text\/plain;base64,[\w+/=]*$/;

export function encodedValues(editor: Editor): MarkupConversion {
  // Anybody may have written the carrier.
  const unload = (nodes: AstNode[]) => {
    for (const node of nodes) {
      const values = new URLSearchParams(node.attr(carrier));
      node.attr(carrier, null);
      for (const [name, value] of values) {
        if (encodedValue.test(value) && editor.schema.isValid(node.name, name)) node.attr(name, value);
      }
    }
  };
  editor.on("PreInit", () => {
    editor.parser.addAttributeFilter(carrier, unload);
    editor.serializer.addAttributeFilter(carrier, unload);
  });
  editor.on("PreProcess", ({ node }) => load(node));
  return { toEditor: load };
}

function load(root: Element): void {
  for (const element of root.querySelectorAll("*")) {
    if (!element.localName.includes("-")) continue;
    const encoded = Array.from(element.attributes).filter(({ value }) => encodedValue.test(value));
    if (encoded.length === 0) continue;
    const values = new URLSearchParams(encoded.map(({ name, value }) => [name, value]));
    element.setAttribute(carrier, String(values));
    encoded.forEach((attribute) => element.removeAttributeNode(attribute));
  }
}
