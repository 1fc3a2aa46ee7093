export interface PdfPage {
  text: string;
  /** In points. Defaults to A4, portrait. */
  width?: number;
  height?: number;
}

/** A document with one line of text per page. */
export function makePdf(pages: readonly PdfPage[]): string {
  const firstPage = 4;
  const numbers = pages.map((_, at) => firstPage + 2 * at);
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${numbers.map((number) => `${number} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
    ...pages.flatMap(({ text, width = 595, height = 842 }, at) => {
      const line = `BT/F 40 Tf 40 ${height - 80} Td(${text})Tj ET`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${width} ${height}]/Resources<</Font<</F 3 0 R>>>>/Contents ${numbers[at]! + 1} 0 R>>`,
        `<</Length ${line.length}>>stream\n${line}\nendstream`,
      ];
    }),
  ];
  const places: string[] = [];
  let file = '%PDF-1.7\n';
  objects.forEach((object, at) => {
    places.push(`${String(file.length).padStart(10, '0')} 00000 n \n`);
    file += `${at + 1} 0 obj${object}endobj\n`;
  });
  const size = objects.length + 1;
  return `${file}xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
}

export const pdfAddress = (pages: readonly PdfPage[]): string => `data:application/pdf;base64,${btoa(makePdf(pages))}`;
