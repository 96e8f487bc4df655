/** Writes a one-page PDF leaflet in the house colours. */

const page = { width: 595, height: 842, margin: 64 };

/** Text of the built-in fonts: Latin-1, with brackets and backslashes escaped. */
function pdfText(text: string): string {
  // Brackets delimit a string in PDF, so "(goal: 100 %)" becomes "\(goal: 100 %\)". Characters
  // beyond Latin-1 and line breaks turn into "?", which keeps each character at one byte.
  return text.replace(/[\\()]/g, "\\$&").replace(/[^\x20-\xff]/g, "?");
}

export function writePdf({
  title,
  subtitle,
  lines,
}: {
  title: string;
  subtitle: string;
  lines: string[];
}): Uint8Array<ArrayBuffer> {
  const { width, height, margin } = page;
  const text = (font: "F1" | "F2", size: number, colour: string, x: number, y: number, words: string) =>
    `BT /${font} ${size} Tf ${colour} rg ${x} ${y} Td (${pdfText(words)}) Tj ET`;
  const green = "0.11 0.36 0.29";
  // Later entries paint over earlier ones, so the background comes first and the words last. PDF
  // measures y from the bottom edge, hence the subtractions from the height.
  const drawing = [
    `0.96 0.95 0.91 rg 0 0 ${width} ${height} re f`,
    `${green} rg 0 ${height - 170} ${width} 170 re f`,
    `0.94 0.71 0.36 rg ${width - 120} ${height - 170} 56 56 re f`,
    text("F2", 30, "1 1 1", margin, height - 92, title),
    text("F1", 14, "0.86 0.93 0.88", margin, height - 120, subtitle),
    ...lines.map((line, index) => text("F1", 13, "0.15 0.2 0.18", margin, height - 226 - index * 28, line)),
    text("F2", 11, green, margin, 48, "Zavik - home, garden, living"),
  ].join("\n");
  // The position decides the object number: the first is 1, and "4 0 R" means the drawing. Moving
  // an entry breaks these references.
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Contents 4 0 R /Resources << /Font << /F1 5 0 R /F2 6 0 R >> >> >>`,
    `<< /Length ${drawing.length} >>\nstream\n${drawing}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>",
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica-Bold /Encoding /WinAnsiEncoding >>",
  ];
  let file = "%PDF-1.4\n";
  // The offset is taken before the object is appended. The first is 9, the length of the opening
  // line, and each entry must be exactly 20 bytes long.
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, "0")} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join("")}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Uint8Array.from(file, (character) => character.charCodeAt(0));
}
