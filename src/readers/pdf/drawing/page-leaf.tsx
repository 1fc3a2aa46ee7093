import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { PageBox } from '../../../model/records/desk-state';
import { useLocale } from '../../../shell/language/locale';
import { drawPage, freeCanvas } from '../../../shell/pdf/draw-page';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { Loading } from '../../../ui/pieces/loading';
import { PDF_TEXTS } from '../pdf-texts';
import { useWidth } from './use-width';

type Draw = (pdf: PDFDocumentProxy) => Promise<HTMLCanvasElement>;

/** Queues a drawing and calls `draw` with the document. `place` determines the priority. */
export type LendPdf = (draw: Draw, place: Element, signal: AbortSignal) => Promise<HTMLCanvasElement>;

interface PageLeafProps {
  /** Must be stable for the same document. */
  lend: LendPdf;
  page: number;
  /** Draws only this area. Must be stable. */
  area?: PageBox;
  /** How much larger than its container the page is shown, by a transform; 1 by default. */
  enlarged?: number;
  /** Replaces the default failure message. */
  onFail?(error: unknown): void;
  /** What lies on the page. */
  children?: ReactNode;
}

/** Draws a page at the width of its container. After a resize, the old picture stays until the new one is ready. */
export function PageLeaf({ lend, page, area, enlarged = 1, onFail, children }: PageLeafProps) {
  const { p } = useLocale();
  const leaf = useRef<HTMLDivElement>(null);
  const width = useWidth(leaf);
  const [outcome, setOutcome] = useState<{ lend: LendPdf; page: number; canvas?: HTMLCanvasElement }>();

  useEffect(() => {
    if (!leaf.current || width === 0) return;
    const life = new AbortController();
    const { signal } = life;
    lend((pdf) => drawPage(pdf, page, width * enlarged, signal, { area }), leaf.current, signal).then(
      (canvas) => (signal.aborted ? freeCanvas(canvas) : setOutcome({ lend, page, canvas })),
      (error) => {
        if (signal.aborted) return;
        setOutcome({ lend, page });
        onFail?.(error);
      },
    );
    return () => life.abort();
  }, [lend, page, area, width, enlarged, onFail]);

  const canvas = outcome?.canvas;
  useEffect(() => canvas && (() => freeCanvas(canvas)), [canvas]);

  const isOwn = outcome?.lend === lend && outcome.page === page;
  return (
    <div ref={leaf} className="vx-pdf-leaf">
      {!isOwn && <Loading />}
      {isOwn && canvas && <Picture canvas={canvas} label={`${p(PDF_TEXTS.page)} ${page}`} />}
      {isOwn && canvas && children}
      {isOwn && !canvas && !onFail && <p role="status">{p(PDF_TEXTS.pageFailed)}</p>}
    </div>
  );
}

function Picture({ canvas, label }: { canvas: HTMLCanvasElement; label: string }) {
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    canvas.role = 'img';
    canvas.ariaLabel = label;
    place.current?.replaceChildren(canvas);
  }, [canvas, label]);
  return <div ref={place} />;
}
