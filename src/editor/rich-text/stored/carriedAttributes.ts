/**
 * Attributes that the component takes for harmful, and away, pass it in one that it leaves alone: the lists and records
 * that blocks of scripts from outside store as addresses, and names of anchors that are properties of a document, too,
 * such as "links" and "title".
 */
import type { AstNode } from "hugerte";
import type { Editor } from "../component/hugerte";

const carrier = "data-carried";
const encodedValue = /^data:text\/plain;base64,[\w+/=]*$/;

/** Pictures, frames and buttons would take the property's place. */
const isHarmless = (element: string, name: string, value: string) =>
  /^(?:id|name)$/.test(name)
    ? !/^(?:img|iframe|button)$/.test(element) && (value in document || value in HTMLFormElement.prototype)
    : element.includes("-") && encodedValue.test(value);

/** Once the component has looked at them. */
export function unloadAttributes(editor: Editor): void {
  // Anybody may have written the carrier.
  const unload = (nodes: AstNode[]) => {
    for (const node of nodes) {
      const values = new URLSearchParams(node.attr(carrier));
      node.attr(carrier, null);
      for (const [name, value] of values) {
        if (isHarmless(node.name, name, value) && editor.schema.isValid(node.name, name))
          node.attr(name, value);
      }
    }
  };
  editor.on("PreInit", () => {
    editor.parser.addAttributeFilter(carrier, unload);
    editor.serializer.addAttributeFilter(carrier, unload);
  });
}

export function carryAttributes(root: Element): void {
  for (const element of root.querySelectorAll("*")) {
    const carried = Array.from(element.attributes).filter(({ name, value }) =>
      isHarmless(element.localName, name, value),
    );
    if (carried.length === 0) continue;
    element.setAttribute(
      carrier,
      String(new URLSearchParams(carried.map(({ name, value }) => [name, value]))),
    );
    carried.forEach((attribute) => element.removeAttributeNode(attribute));
  }
}
