export interface PdfPage {
  text: string;
  /** In points. Defaults to A4, portrait. */
  width?: number;
  height?: number;
}

interface PdfLooks {
  /** Three bytes per pixel; square. */
  picture?: string;
  /** What A, B, C and so on stand for, as in fonts that were made for another script. */
  letters?: string;
}

/** A document with one line of text per page, above a picture. */
export function makePdf(pages: readonly PdfPage[], { picture = '\xff\xff\xff', letters = '' }: PdfLooks = {}): string {
  const firstPage = 5;
  const side = Math.sqrt(picture.length / 3);
  const numbers = pages.map((_, at) => firstPage + 2 * at);
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${numbers.map((number) => `${number} 0 R`).join(' ')}]>>`,
    `<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding${letters && `/ToUnicode ${firstPage + 2 * pages.length} 0 R`}>>`,
    `<</Type/XObject/Subtype/Image/Width ${side}/Height ${side}/ColorSpace/DeviceRGB/BitsPerComponent 8/Length ${picture.length}>>stream\n${picture}\nendstream`,
    ...pages.flatMap(({ text, width = 595, height = 842 }, at) => {
      const content = `q 500 0 0 500 40 40 cm/I Do Q BT/F 40 Tf 40 ${height - 80} Td(${text})Tj ET`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${width} ${height}]/Resources<</Font<</F 3 0 R>>/XObject<</I 4 0 R>>>>/Contents ${numbers[at]! + 1} 0 R>>`,
        `<</Length ${content.length}>>stream\n${content}\nendstream`,
      ];
    }),
    ...(letters ? [letterTable(letters)] : []),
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

function letterTable(letters: string): string {
  const hex = (code: number, length: number) => `<${code.toString(16).padStart(length, '0')}>`;
  const rows = Array.from(letters, (letter, at) => hex(65 + at, 2) + hex(letter.charCodeAt(0), 4));
  const table = `1 begincodespacerange<00><ff>endcodespacerange ${rows.length} beginbfchar${rows.join('')}endbfchar`;
  return `<</Length ${table.length}>>stream\n${table}\nendstream`;
}

export const pdfAddress = (pages: readonly PdfPage[]): string => `data:application/pdf;base64,${btoa(makePdf(pages))}`;
