import type { Size } from '../../base/geometry';
import { refuse } from '../../base/refuse';
import { type Measure, wrapText } from './wrap-text';

/** What is printed: fields with their labels, numbered steps and a closing note. */
export interface WorkPassPdfInput {
  title: string;
  subtitle?: string;
  note?: string;
  fields: readonly PdfField[];
  steps?: readonly PdfStep[];
  /** A data address. */
  image?: string;
  /** Lines begin at the right. */
  rtl?: boolean;
}

interface PdfField {
  label: string;
  value: string;
}

interface PdfStep {
  title: string;
  body: string;
}

/** A4 at 150 pixels per inch. */
export const PAGE = { width: 1240, height: 1754, margin: 88 } as const;
export const TEXT_WIDTH = PAGE.width - 2 * PAGE.margin;

const MOST_PAGES = 6;
/** Where the content of a page ends. */
const LAST_LINE = PAGE.height - PAGE.margin - 35;
const FOOTER = PAGE.height - PAGE.margin + 10;
const LEAST_CONTENT = 120;

export interface TextStyle {
  size: number;
  bold: boolean;
  color: string;
  /** The height of a line. */
  step: number;
}

const BRAND: TextStyle = { size: 21, bold: true, color: '#204f40', step: 0 };
const TITLE: TextStyle = { size: 38, bold: true, color: '#204f40', step: 49 };
const SUBTITLE: TextStyle = { size: 23, bold: false, color: '#637568', step: 33 };
const LABEL: TextStyle = { size: 20, bold: true, color: '#53715e', step: 30 };
const VALUE: TextStyle = { size: 26, bold: false, color: '#183d31', step: 37 };
const FOOT: TextStyle = { size: 18, bold: false, color: '#637568', step: 0 };

/** What lies where on a page, from its top. */
export type PageItem =
  | { kind: 'text'; y: number; text: string; style: TextStyle }
  | { kind: 'rule'; y: number }
  | { kind: 'image'; x: number; y: number; width: number; height: number };

/** Lays out the pages. `measureIn` gives the measure of a style's font; `picture` is the size of the image. */
export function layOutPages(
  { title, subtitle = '', note = '', fields, steps = [] }: WorkPassPdfInput,
  measureIn: (style: TextStyle) => Measure,
  picture?: Size,
): PageItem[][] {
  const pages: PageItem[][] = [];
  let y = 0;
  const put = (item: PageItem) => pages.at(-1)!.push(item);
  const wrap = (text: string, style: TextStyle) => wrapText(text, TEXT_WIDTH, measureIn(style));
  const head = [
    ...wrap(title, TITLE).map((text) => ({ text, style: TITLE })),
    ...(subtitle ? wrap(subtitle, SUBTITLE).map((text) => ({ text, style: SUBTITLE })) : []),
  ];

  const startPage = () => {
    if (pages.length === MOST_PAGES) refuse('workpass-pdf-pages');
    pages.push([]);
    put({ kind: 'text', y: PAGE.margin, text: 'dOPUS', style: BRAND });
    y = PAGE.margin + 42;
    for (const { text, style } of head) {
      put({ kind: 'text', y, text, style });
      y += style.step;
    }
    y += 25;
    if (y + 30 + LEAST_CONTENT > LAST_LINE) refuse('workpass-pdf-text');
    put({ kind: 'rule', y });
    y += 30;
    put({ kind: 'text', y: FOOTER, text: `dOPUS · ${pages.length}`, style: FOOT });
  };
  const makeRoom = (height: number) => {
    if (y + height > LAST_LINE) startPage();
    if (y + height > LAST_LINE) refuse('workpass-pdf-pages');
  };
  const write = (text: string, style: TextStyle) => {
    for (const line of wrap(text, style)) {
      makeRoom(style.step);
      put({ kind: 'text', y, text: line, style });
      y += style.step;
    }
  };
  const block = (label: string, value: string) => {
    // A label isn't left alone at the foot of a page.
    makeRoom(92);
    write(label, LABEL);
    write(value || '-', VALUE);
    y += 22;
  };

  startPage();
  if (picture) {
    const height = Math.min(420, (TEXT_WIDTH * picture.height) / picture.width);
    const width = Math.min(TEXT_WIDTH, (height * picture.width) / picture.height);
    makeRoom(height + 30);
    put({ kind: 'image', x: (PAGE.width - width) / 2, y, width, height });
    y += height + 30;
  }
  for (const { label, value } of fields) block(label, value);
  for (const [index, { title: step, body }] of steps.entries()) block(`${index + 1}. ${step}`, body);
  if (note) block('dOPUS', note);
  return pages;
}
