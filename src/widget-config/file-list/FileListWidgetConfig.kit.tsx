/*
 * Shows the file list form with two stored files and an upload that is played in the browser. The
 * form calls `uploadFile` for an added file and stores the object URL that its promise gives.
 */
import { UploadLoader } from "../../content/config/pictureForm";
import { formatShortDate } from "../../ui-kit/date/shortDate";
import { sampleInputs } from "../samples";
import { FileListWidgetConfig } from "./FileListWidgetConfig";

export const title = "Widget form: files";

const date = formatShortDate(new Date("2026-03-09"));
const files = [
  { id: "0", name: "Canteen menu", type: "pdf", date, url: "/a", description: "Week 11" },
  { id: "1", name: "Holiday calendar 2026", type: "xlsx", date, url: "/b" },
];

const uploadFile = (file: File) =>
  new Promise<string>((resolve, reject) => {
    // The answer takes 1.5 seconds, during which the loader is in view. A file of 0 bytes is
    // rejected and ends as a failed row.
    setTimeout(() => (file.size > 0 ? resolve(URL.createObjectURL(file)) : reject(new Error("empty"))), 1500);
  });

export default function FileListForm() {
  return (
    <FileListWidgetConfig
      {...sampleInputs}
      loader={<UploadLoader />}
      uploadFile={uploadFile}
      initialValues={{ files }}
    />
  );
}
