/*
 * Shows the file icons in two sizes.
 */
import { FileIcon } from "./FileIcon";

export const title = "File icons";

/**
 * One extension for each kind, one of them in capitals, and "exe", which belongs to none and gets
 * the plain sheet.
 */
const types = ["mp4", "PNG", "pptx", "xlsx", "docx", "pdf", "psd", "ai", "ae", "zip", "exe"];

export default function FileIcons() {
  return (
    <>
      {[24, 48].map((size) => (
        <div key={size} className="kit-row" css={{ marginBottom: 16 }}>
          {types.map((type) => (
            <figure key={type}>
              <FileIcon type={type} width={size} height={size} />
              <figcaption>{type}</figcaption>
            </figure>
          ))}
        </div>
      ))}
    </>
  );
}
