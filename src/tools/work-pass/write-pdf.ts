import { integerIn } from '../../base/checks';
import { refuse } from '../../base/refuse';

/** A page as a JPEG picture. */
export interface PdfPageImage {
  bytes: Uint8Array<ArrayBuffer>;
  width: number;
  height: number;
}

const MOST_PAGES = 6;
const LONGEST_SIDE = 6000;
const MOST_PIXELS = 18_000_000;
const LARGEST_FILE = 16 * 1024 * 1024;
/** Leaves room for everything around the pictures. */
const LARGEST_PICTURES = LARGEST_FILE - 64 * 1024;

/** A4, in points. */
const PAGE = { width: 595.276, height: 841.89 };

const REFUSED = 'workpass-pdf-image';

/** Markers of JPEG frames: C0 to CF, without tables (C4, CC) and the reserved C8. */
const isFrameMarker = (marker: number): boolean =>
  marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

/** Refuses a picture whose header isn't that of an 8-bit colour JPEG of the given size. */
export function checkJpegFrame({ bytes, width, height }: PdfPageImage): void {
  const two = (at: number) => bytes[at]! * 256 + bytes[at + 1]!;
  let at = 2;
  while (at + 3 < bytes.length && bytes[at] === 0xff) {
    while (bytes[at] === 0xff) at++;
    const marker = bytes[at++]!;
    const length = two(at);
    if (marker === 0xd9 || marker === 0xda || length < 2 || at + length > bytes.length) break;
    if (isFrameMarker(marker)) {
      const isSound = length === 17 && bytes[at + 2] === 8 && bytes[at + 7] === 3;
      if (isSound && two(at + 3) === height && two(at + 5) === width) return;
      break;
    }
    at += length;
  }
  refuse(REFUSED);
}

function checkPage({ bytes, width, height }: PdfPageImage): void {
  const isSide = integerIn(1, LONGEST_SIDE);
  const isJpeg =
    bytes.length >= 4 && bytes[0] === 0xff && bytes[1] === 0xd8 && bytes.at(-2) === 0xff && bytes.at(-1) === 0xd9;
  if (!isJpeg || !isSide(width) || !isSide(height) || width * height > MOST_PIXELS) refuse(REFUSED);
}

/** Writes a PDF whose pages are pictures that fill an A4 page. */
export function writeWorkPassPdf(pages: readonly PdfPageImage[]): Uint8Array<ArrayBuffer> {
  if (pages.length < 1 || pages.length > MOST_PAGES) refuse('workpass-pdf-pages');
  pages.forEach(checkPage);
  if (pages.reduce((sum, { bytes }) => sum + bytes.length, 0) > LARGEST_PICTURES) refuse('workpass-pdf-size');
  pages.forEach(checkJpegFrame);

  const file = createFile();
  file.add('%PDF-1.4\n%', Uint8Array.of(0xe2, 0xe3, 0xcf, 0xd3), '\n');
  file.addObject('<< /Type /Catalog /Pages 2 0 R >>');
  const kids = pages.map((_, index) => `${3 + 3 * index} 0 R`).join(' ');
  file.addObject(`<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`);
  for (const [index, { bytes, width, height }] of pages.entries()) {
    const picture = 4 + 3 * index;
    const box = `[0 0 ${PAGE.width} ${PAGE.height}]`;
    const resources = `<< /XObject << /Im0 ${picture} 0 R >> >>`;
    file.addObject(
      `<< /Type /Page /Parent 2 0 R /MediaBox ${box} /Resources ${resources} /Contents ${picture + 1} 0 R >>`,
    );
    file.addObject(
      `<< /Type /XObject /Subtype /Image /Width ${width} /Height ${height} /ColorSpace /DeviceRGB` +
        ` /BitsPerComponent 8 /Filter /DCTDecode /Length ${bytes.length} >>\nstream\n`,
      bytes,
      '\nendstream',
    );
    const content = `q\n${PAGE.width} 0 0 ${PAGE.height} 0 0 cm\n/Im0 Do\nQ\n`;
    file.addObject(`<< /Length ${content.length} >>\nstream\n${content}endstream`);
  }
  return file.close();
}

function createFile() {
  const encoder = new TextEncoder();
  const pieces: Uint8Array[] = [];
  /** Where each object starts, in bytes. */
  const starts: number[] = [];
  let length = 0;

  const add = (...parts: readonly (string | Uint8Array)[]): void => {
    for (const part of parts) {
      const piece = typeof part === 'string' ? encoder.encode(part) : part;
      pieces.push(piece);
      length += piece.length;
    }
  };
  return {
    add,
    addObject(...body: readonly (string | Uint8Array)[]): void {
      starts.push(length);
      add(`${starts.length} 0 obj\n`, ...body, '\nendobj\n');
    },
    close(): Uint8Array<ArrayBuffer> {
      const table = length;
      const entries = starts.map((start) => `${String(start).padStart(10, '0')} 00000 n \n`);
      const size = starts.length + 1;
      add(`xref\n0 ${size}\n0000000000 65535 f \n`, ...entries);
      add(`trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`);
      if (length > LARGEST_FILE) refuse('workpass-pdf-size');
      const file = new Uint8Array(length);
      let at = 0;
      for (const piece of pieces) {
        file.set(piece, at);
        at += piece.length;
      }
      return file;
    },
  };
}
