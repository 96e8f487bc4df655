/**
 * What becomes of the addresses of links and pictures. Those that are stored without a host stay so; what is added gets
 * one, and so does what is copied, as other programs know none.
 */
import type { Editor } from "../component/hugerte";
import type { MarkupConversion } from "./convertMarkup";

/** A web address as people type it, without its beginning. */
const bareAddress = /^[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}(?:[:/?#]|$)/i;

/** Also of other programs, as in "msteams:/l/chat". */
const fullAddress = /^[a-z][\w+.-]*:/i;

export function addresses(editor: Editor): MarkupConversion {
  const stored = new Set<string>();
  const complete = (url: string) =>
    !url || fullAddress.test(url) ? url : editor.documentBaseURI.toAbsolute(url);
  editor.options.set(
    "urlconverter_callback",
    (url: string, _element: unknown, _onSave: boolean, name: string) => {
      if (name === "href" && bareAddress.test(url)) return `https://${url}`;
      return name !== "style" && stored.has(url) ? url : complete(url);
    },
  );
  return {
    toEditor(root, isWholeText) {
      if (isWholeText) eachAddress(root, (url) => void stored.add(url));
    },
    toStored(root, isCopied) {
      if (isCopied) eachAddress(root, complete);
    },
  };
}

function eachAddress(root: Element, change: (url: string) => string | void): void {
  for (const element of root.querySelectorAll("[href], [src]"))
    for (const name of ["href", "src"]) {
      const url = element.getAttribute(name);
      const changed = url && change(url);
      if (changed) element.setAttribute(name, changed);
    }
}
