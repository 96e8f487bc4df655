/*
 * Opens the PDF viewer on a small document written out by hand, or on an address meant to fail.
 * Both buttons share one function, which loads the viewer's module on demand and renders it into
 * the place beside them.
 */
import { useRef } from "react";
import { renderInto } from "../../dom/renderToFragment";

export const title = "PDF documents";

/**
 * The length counts characters, which equals bytes only for plain ASCII. Parentheses in the words
 * would need escaping.
 */
const text = (words: string) => {
  const drawing = `BT /F 30 Tf 60 340 Td (${words}) Tj ET`;
  return `<< /Length ${drawing.length} >> stream\n${drawing}\nendstream`;
};
/**
 * `content` is the number of the object that holds the page's text.
 */
const page = (content: number) =>
  `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 600 420] /Contents ${content} 0 R
    /Resources << /Font << /F << /Type /Font /Subtype /Type1 /BaseFont /Helvetica >> >> >> >>`;
/**
 * The order matters: an object's number is its index plus 1, so `page(5)` points to "Opening
 * hours".
 */
const objects = [
  "<< /Type /Catalog /Pages 2 0 R >>",
  "<< /Type /Pages /Kids [3 0 R 4 0 R] /Count 2 >>",
  page(5),
  page(6),
  text("Opening hours"),
  text("Second page"),
];
const pdf = `%PDF-1.4
${objects.map((object, index) => `${index + 1} 0 obj\n${object}\nendobj`).join("\n")}
trailer << /Root 1 0 R >>`;

export default function Documents() {
  const place = useRef<HTMLDivElement>(null);
  const open = async (file: string | Uint8Array) => {
    const { PDFViewer } = await import("./PDFViewer");
    const node = place.current as HTMLElement;
    const viewer = (
      <PDFViewer
        file={file}
        documentName="opening-hours.pdf"
        domContainer={document.body}
        domNode={node}
        width={innerWidth * 0.8}
        closeOnOverlayClick
      />
    );
    renderInto(node, viewer);
  };
  return (
    <div className="kit-row">
      <button type="button" className="button" onClick={() => void open(new TextEncoder().encode(pdf))}>
        Two pages
      </button>
      <button type="button" className="button" onClick={() => void open("/missing.pdf")}>
        Not found
      </button>
      <div ref={place} />
    </div>
  );
}
