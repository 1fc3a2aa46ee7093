import { RECOGNITION_TEXT_LIMIT } from '../../model/files/recognition/recognize-content';
import type { PdfContent, ReadPdf } from '../../model/files/recognition/recognize-file';
import { openPdf, type PDFDocumentProxy, preparePdf } from './open-pdf';
import { readPageText } from './page-text';

const MOST_PAGES = 6;
const TIME_LIMIT = 8000;

let last: Promise<unknown> = Promise.resolve();

/** Reads the first pages of a document. Documents are read one at a time, since each has a time limit. */
export const readPdf: ReadPdf = (bytes) => {
  const reading = last.then(() => readInTime(bytes));
  last = reading.catch(() => {});
  return reading;
};

async function readInTime(data: Uint8Array<ArrayBuffer>): Promise<PdfContent> {
  await preparePdf();
  const life = new AbortController();
  const { signal } = life;
  const timer = setTimeout(() => life.abort(), TIME_LIMIT);
  try {
    return await new Promise((resolve, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason));
      openPdf({ data }, signal).then(readDocument).then(resolve, reject);
    });
  } finally {
    clearTimeout(timer);
    life.abort();
  }
}

async function readDocument(document: PDFDocumentProxy): Promise<PdfContent> {
  const { info, metadata } = await document.getMetadata();
  const pages: string[] = [];
  let room = RECOGNITION_TEXT_LIMIT;
  for (let number = 1; number <= Math.min(MOST_PAGES, document.numPages) && room > 0; number++) {
    const text = (await readPage(document, number)).slice(0, room);
    pages.push(text);
    room -= text.length;
  }
  return {
    information: info,
    pageCount: document.numPages,
    language: metadata?.get('dc:language'),
    text: pages.join('\n'),
  };
}

async function readPage(document: PDFDocumentProxy, number: number): Promise<string> {
  const page = await document.getPage(number);
  const text = await readPageText(page);
  page.cleanup();
  return text;
}
