/** Opens PDF documents with the library that draws them, in a thread of its own. */
import {
  getDocument,
  GlobalWorkerOptions,
  type PDFDocumentLoadingTask,
} from "pdfjs-dist/legacy/build/pdf.mjs";
// oxlint-disable-next-line import/default -- the bundler answers the file's address
import workerAddress from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";
import { needsCookie } from "../../images/preloadImg";

/** An address, or the document itself. */
export type PdfSource = string | Uint8Array;

export function openPdf(file: PdfSource): PDFDocumentLoadingTask {
  GlobalWorkerOptions.workerSrc = workerAddress;
  return getDocument({
    ...(typeof file === "string" ? { url: file, withCredentials: needsCookie(file) } : { data: file }),
    BinaryDataFactory: LibraryFileLoader,
    useWorkerFetch: false,
    isEvalSupported: false,
  });
}

/** In the form in which the library asks for its files. */
class LibraryFileLoader {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const { libraryFiles } = await import("./libraryFiles");
    const response = await fetch(libraryFiles.get(filename) ?? filename);
    if (!response.ok) throw new Error(`${filename} was answered with status ${response.status}`);
    return new Uint8Array(await response.arrayBuffer());
  }
}
