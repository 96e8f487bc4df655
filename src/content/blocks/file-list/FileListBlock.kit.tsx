/*
 * Shows the file list block in two states, one with three files under a heading and one empty. The
 * files cover a long name, a missing description, a missing address and a date that cannot be
 * parsed.
 */
import { StoredContent } from "../../rich-text/StoredContent";
import { serializeFiles } from "./FileListValues";

export const title = "Content: files";

const date = "2026-02-01T00:00:00.000Z";

const files = [
  {
    name: "Benefits at a glance",
    type: "pdf",
    url: "/benefits.pdf",
    date,
    description: "To print and hang up",
  },
  {
    name: "Ladezeiten aller Standorte im Jahresvergleich der letzten Jahre",
    type: "xlsx",
    url: "/x.xlsx",
    date,
  },
  { name: "Not uploaded", type: "docx", url: "", date: "soon" },
];

export default function FileLists() {
  return (
    <StoredContent
      html={`<file-list-block show-heading="true" widget-title="To download">${serializeFiles(files)}</file-list-block>
        <file-list-block></file-list-block>`}
    />
  );
}
