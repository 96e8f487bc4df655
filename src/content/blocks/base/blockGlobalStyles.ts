/** Rules for a block's tag, written once into each document that shows such blocks. */
import type { GlobalStyleProps } from "./ContentBlockElement";

const written = new WeakMap<Document, Set<string>>();

export function writeBlockGlobalStyles(document: Document, tag: string, styles: GlobalStyleProps): void {
  const known = written.get(document) ?? new Set();
  if (known.has(tag)) return;
  written.set(document, known.add(tag));
  const element = document.createElement("style");
  element.textContent = rules(tag, styles);
  // Before the tenant's own styles, which win.
  document.head.prepend(element);
}

function rules(tag: string, { defaultDisplay, hostStyles = "", extraStyles = "" }: GlobalStyleProps): string {
  const distance = defaultDisplay?.startsWith("inline")
    ? ""
    : `${tag} { margin-top: 1em }
         ${tag}:first-child, .content-widget-wrapper > ${tag}.content-widget { margin-top: 0 }`;
  return `${tag} { display: ${defaultDisplay ?? "block"}; ${hostStyles} } ${distance}
    .mce-content-body ${tag}[contenteditable="false"] { position: relative; cursor: move }
    ${extraStyles}`;
}
