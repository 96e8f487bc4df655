/** An attached file as it stands in a text. Readers of stored texts depend on the markup. */
import type { MediaRecord } from "../../../core/api/records";
import { createElement } from "../../../ui-kit/dom/createElement";
import { ByteSizeUtil } from "../../../ui-kit/text/ByteSizeUtil";
import { getUrlFileParts } from "../../../ui-kit/text/urls";

/**
 * The result is a div that carries its address and target as plain attributes, with the kind, the
 * bare title and the full name inside.
 */
export function renderAttachment({ resourceInfo, label }: MediaRecord): HTMLElement {
  const name = label || getUrlFileParts(resourceInfo.url, "name");
  // The last extension of the name wins and the stored format only steps in without one:
  // "Report.PDF" gives the class "pdf" and the label "PDF".
  const kind = (/\.(\w+)$/.exec(name)?.[1] ?? resourceInfo.format ?? "").toLowerCase();
  const size = ByteSizeUtil.formatBytes(resourceInfo.size);
  // An empty kind or size must leave no stray class, so such values are filtered out below; an
  // empty size adds no span either.
  const classes = ["attachment plugin mceNonEditable", kind, "with-title", size && "with-size"];
  const file = createElement(
    "div",
    classes.filter(Boolean).join(" "),
    createElement(
      "span",
      "inner",
      createElement("span", "type", kind.toUpperCase()),
      createElement("span", "title", name.replace(/\.\w+$/, "")),
      createElement("small", "", name),
      size && createElement("span", "size", size),
    ),
  );
  file.contentEditable = "false";
  file.setAttribute("href", resourceInfo.url);
  file.setAttribute("target", "_blank");
  return file;
}
