import { useEffect, useState } from 'react';
import { clamp } from '../../base/clamp';
import { refuse } from '../../base/refuse';
import type { PDFDocumentProxy } from '../../shell/pdf/open-pdf';
import { pageHistory } from '../../ui/overlay/history';
import { type ReadingPosition, readingPositionOf } from './reading-position';
import { usePdf } from './use-pdf';

const MOST_PAGES = 5000;

/** An open document with its start page and layout. */
export interface ReadablePdf {
  pdf: PDFDocumentProxy;
  start: number;
  /** Width divided by height of page 1; the default for all other pages. */
  ratio: number;
  position: ReadingPosition;
}

interface Outcome {
  readable?: ReadablePdf;
  hasFailed?: boolean;
}

const LOADING: Outcome = {};

/** The page on which somebody was looking something up when a form or another screen opened above the document. */
let covered: { src: string; page: number; depth: number } | undefined;

/** Whoever steps back from there comes to the same page. Whoever closes the document, too, goes on reading where they were. */
function keepCovered(src: string, page: number, depth: number): void {
  const kept = { src, page, depth };
  covered = kept;
  const stop = pageHistory.subscribe(() => {
    if (covered === kept && pageHistory.depth() >= depth) return;
    if (covered === kept) covered = undefined;
    stop();
  });
}

function coveredPage(src: string): number | undefined {
  // What opens above it may lead to another page of the same document.
  if (covered?.src !== src || pageHistory.depth() > covered.depth) return undefined;
  const { page } = covered;
  covered = undefined;
  return page;
}

/** Opens a document at `wantedPage` or at the stored page. `src` must not change: use it as the component's key. */
export function useReadablePdf(src: string, wantedPage?: number): Outcome {
  const { document, error } = usePdf(src);
  const [pageBefore] = useState(() => coveredPage(src));
  const initialPage = pageBefore ?? wantedPage;
  const [position] = useState(() => readingPositionOf(src));
  const [outcome, setOutcome] = useState<Outcome>(LOADING);

  useEffect(() => {
    let isCurrent = true;
    const fail = (error: unknown) => {
      if (!isCurrent) return;
      reportPdfFailure(error);
      setOutcome({ hasFailed: true });
    };
    if (error) fail(error);
    if (document) {
      prepare(document, position, initialPage).then((readable) => isCurrent && setOutcome({ readable }), fail);
    }
    return () => {
      isCurrent = false;
      setOutcome(LOADING);
    };
  }, [document, error, position, initialPage]);

  const { readable } = outcome;
  useEffect(() => {
    const depth = pageHistory.depth();
    return () => {
      const page = readable?.position.found();
      if (page !== undefined && pageHistory.depth() > depth) keepCovered(src, page, depth);
    };
  }, [readable, src]);
  return outcome;
}

async function prepare(
  pdf: PDFDocumentProxy,
  known: Promise<ReadingPosition>,
  initialPage: number | undefined,
): Promise<ReadablePdf> {
  checkLength(pdf);
  const { width, height } = (await pdf.getPage(1)).getViewport({ scale: 1 });
  const position = await known;
  if (initialPage !== undefined) position.lookUp();
  return { pdf, position, ratio: width / height, start: clamp(initialPage ?? position.read(), 1, pdf.numPages) };
}

export function checkLength({ numPages }: PDFDocumentProxy): void {
  if (numPages > MOST_PAGES) refuse('page-limit');
}

export const reportPdfFailure = (error: unknown): void => console.error('Ruv PDF load failed', error);
