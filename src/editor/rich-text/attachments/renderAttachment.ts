/** An attached file as it stands in a text. Readers of stored texts depend on the markup. */
import type { MediaRecord } from "../../../core/api/records";
import { ByteSizeUtil } from "../../../ui-kit/text/ByteSizeUtil";
import { getUrlFileParts } from "../../../ui-kit/text/urls";

export function renderAttachment({ resourceInfo, label }: MediaRecord): HTMLElement {
  const name = label || getUrlFileParts(resourceInfo.url, "name");
  // The ending of the name goes before the recorded format: "Plan.PDF" gives "pdf", while the
  // label "Plan" falls back to the format. If both are missing, the kind is empty and adds no
  // class.
  const kind = (/\.(\w+)$/.exec(name)?.[1] ?? resourceInfo.format ?? "").toLowerCase();
  const size = ByteSizeUtil.formatBytes(resourceInfo.size);
  // A div that carries an href is the form for editing; attachmentMarkup finds it by its class and
  // href and turns it into a link for storage.
  const block = document.createElement("div");
  block.className = ["attachment plugin mceNonEditable", kind, "with-title", size && "with-size"]
    .filter(Boolean)
    .join(" ");
  block.contentEditable = "false";
  block.setAttribute("href", resourceInfo.url);
  block.setAttribute("target", "_blank");
  const inner = append(block, "span", "inner");
  append(inner, "span", "type", kind.toUpperCase());
  // Only the last ending is cut off: "Plan.v2.pdf" is titled "Plan.v2", and the small element
  // after it keeps the full name.
  append(inner, "span", "title", name.replace(/\.\w+$/, ""));
  append(inner, "small", "", name);
  if (size) append(inner, "span", "size", size);
  return block;
}

function append(parent: HTMLElement, tag: string, className: string, text = ""): HTMLElement {
  const element = document.createElement(tag);
  if (className) element.className = className;
  element.append(text);
  parent.append(element);
  return element;
}
