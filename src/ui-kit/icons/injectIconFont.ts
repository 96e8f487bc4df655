/** Puts the icon font's rules into a document, once for all copies of the kit in a window. */
import { withBrowser } from "../../core/adapters/adapterStore";

const version = 4;
const fontName = "quillmere-icons";

interface IconWindow {
  quillmereIconFontVersion?: number;
  /** Where a hosting page serves the app's code from, when not beside the page. */
  immutableStaticsUrl?: string;
}

export function injectIconFont(document: Document): void {
  const target = (document.defaultView ?? window) as unknown as IconWindow;
  if ((target.quillmereIconFontVersion ?? 0) >= version) return;
  const element = document.head.querySelector("#icon-font-styles") ?? document.createElement("style");
  element.id = "icon-font-styles";
  if (element.parentNode !== document.head) document.head.append(element);
  const folder = (target.immutableStaticsUrl ?? import.meta.env.BASE_URL).replace(/\/?$/, "/");
  element.textContent = [
    fontFace(fontName, folder + fontName),
    fontFace("yq-icon", folder + fontName),
    // Stronger than a `font` that a component gives its buttons: else letters would show in place of icons.
    `.yq-icon,.quillmere-icon{font-family:${fontName}!important;font-synthesis:none}`,
  ].join("\n");
  target.quillmereIconFontVersion = version;
}

function fontFace(family: string, file: string): string {
  const sources = [
    `url("${file}.eot#iefix") format("embedded-opentype")`,
    `url("${file}.woff2") format("woff2")`,
    `url("${file}.woff") format("woff")`,
    `url("${file}.ttf") format("truetype")`,
    `url("${file}.svg#${fontName}") format("svg")`,
  ];
  return (
    `@font-face{font-family:'${family}';src:url("${file}.eot");src:${sources.join(",")};` +
    "font-weight:normal;font-style:normal;font-display:block}"
  );
}

withBrowser(({ document }) => injectIconFont(document));
