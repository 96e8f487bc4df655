/** For the kit's page: markup as the editor stores it, and as readers see it. */
import type { ReactNode } from "react";
import { sanitizeStored } from "../../ui-kit/html/sanitize";
import { RichTextContent } from "./RichTextContent";

export function StoredContent({ html }: { html: string }): ReactNode {
  return (
    <div style={{ maxWidth: 640 }}>
      <RichTextContent content={sanitizeStored(html, { allowIFrame: true })} />
    </div>
  );
}

/** The markup of a widget, with its settings without "data-widget-conf-". */
export function storedWidget(
  id: string,
  settings: Record<string, string | number>,
  inner = "",
  title = "",
): string {
  const conf = Object.entries(settings).map(([name, value]) => `data-widget-conf-${name}="${value}"`);
  return `<div data-widget-src="internal://quillmere.content.${id}" data-widget-title="${title}" ${conf.join(" ")}>${inner}</div>`;
}

/** A landscape, drawn here, as the kit's page has no media server. */
export function examplePicture(): string {
  const canvas = Object.assign(document.createElement("canvas"), { width: 960, height: 540 });
  const draw = canvas.getContext("2d");
  if (!draw) return "";
  draw.fillStyle = "#7fa9bd";
  draw.fillRect(0, 0, 960, 540);
  draw.fillStyle = "#3f6f54";
  draw.fill(new Path2D("M0 380 250 180l200 190 130-110 380 200v80H0z"));
  return canvas.toDataURL("image/png");
}
