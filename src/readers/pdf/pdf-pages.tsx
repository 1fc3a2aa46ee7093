import { type CSSProperties, memo, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { DeskNote } from '../../model/records/desk-state';
import { useLocale } from '../../shell/language/locale';
import { useMousePan } from '../use-mouse-pan';
import { PdfPageCanvas } from './drawing/pdf-page-canvas';
import { PageMarks } from './marks/page-marks';
import { followColumn, followRow, type PageFollower } from './page-follower';
import { PDF_TEXTS } from './pdf-texts';
import type { ReadablePdf } from './readable-pdf';
import { usePinchZoom } from './use-pinch-zoom';

interface PdfPagesProps {
  readable: ReadablePdf;
  /** What was marked on the pages. */
  marks: readonly DeskNote[];
  title: string;
  horizontal: boolean;
  zoom: number;
  onZoom(zoom: number): void;
  /** Must be stable: a new function positions the pages again. */
  onPage(page: number): void;
  /** Receives the functions for navigation. */
  follower: RefObject<PageFollower | null>;
}

/** The scroll box with a placeholder for each page. Pages near the viewport are drawn into theirs. */
export function PdfPages({ readable, marks, title, horizontal, zoom, onZoom, onPage, follower }: PdfPagesProps) {
  const { pdf, start, ratio } = readable;
  const { p } = useLocale();
  const box = useRef<HTMLDivElement>(null);
  const column = useRef<HTMLDivElement>(null);
  const places = useRef<readonly HTMLElement[]>([]);
  const [near, setNear] = useState<readonly number[]>([]);
  const pan = useMousePan();

  useLayoutEffect(() => {
    const follow = horizontal ? followRow : followColumn;
    places.current = [...column.current!.querySelectorAll<HTMLElement>('[data-pdf-page]')];
    const following = follow(box.current!, places.current, start, { onPage, onNear: setNear });
    follower.current = following;
    takeFocus(box.current!);
    return () => {
      follower.current = null;
      following.end();
    };
  }, [horizontal, start, onPage, follower]);

  usePinchZoom({
    box,
    column,
    zoom,
    onZoom(next) {
      // The follower learns where the fingers have left the pages.
      follower.current?.keepPlace(() => onZoom(next));
    },
    // A row of pages has no zoom.
    disabled: horizontal,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: zooming has just changed the size of the pages
  useLayoutEffect(() => follower.current?.keepPlace(), [zoom, follower]);

  useEffect(() => {
    let isShown = true;
    for (const number of near) {
      pdf.getPage(number).then(
        (page) => {
          const { width, height } = page.getViewport({ scale: 1 });
          const place = places.current[number - 1];
          if (isShown && place) setRatio(place, width / height, ratio, follower.current);
        },
        // The page itself shows the failure.
        () => {},
      );
    }
    return () => {
      isShown = false;
    };
  }, [pdf, near, ratio, follower]);

  return (
    <section
      ref={box}
      className="vx-pdf-scroll"
      aria-label={title || 'PDF'}
      dir="ltr"
      tabIndex={horizontal ? -1 : 0}
      {...(horizontal ? {} : pan)}
    >
      <div ref={column} style={{ '--zoom': zoom, '--page-ratio': ratio } as CSSProperties}>
        <PagePlaces count={pdf.numPages} ratio={ratio} word={p(PDF_TEXTS.page)} />
      </div>
      {near.map((page) =>
        createPortal(
          <PdfPageCanvas document={pdf} page={page}>
            <PageMarks notes={marks} page={page} />
          </PdfPageCanvas>,
          places.current[page - 1]!,
          String(page),
        ),
      )}
    </section>
  );
}

/** Moves the focus from the buttons of a surrounding dialog to the pages, so that keys scroll or turn them. */
function takeFocus(box: HTMLElement): void {
  const focused = document.activeElement;
  if (!focused?.matches('button') || !box.closest('dialog')?.contains(focused)) return;
  // In a row of pages, that's the reader around them.
  box.closest<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true });
}

/** Sets a page's aspect ratio. Until it is known, the page has that of page 1. */
function setRatio(place: HTMLElement, ratio: number, usual: number, follower: PageFollower | null): void {
  const known = Number(place.style.getPropertyValue('--page-ratio')) || usual;
  if (Math.abs(ratio / known - 1) < 0.001) return;
  const group = place.parentElement!;
  const height = Number(group.style.getPropertyValue('--height')) + 1 / ratio - 1 / known;
  follower?.keepPlace(() => {
    place.style.setProperty('--page-ratio', String(ratio));
    group.style.setProperty('--height', String(height));
  });
}

/** Pages per group. Groups outside the viewport aren't laid out: their height is set as a multiple of their width. */
const GROUP = 50;
/** The gap between pages as a share of their width, as in the style sheet. */
const GAP = 0.02;

const PagePlaces = memo(({ count, ratio, word }: { count: number; ratio: number; word: string }) =>
  Array.from({ length: Math.ceil(count / GROUP) }, (_, group) => {
    const before = group * GROUP;
    const length = Math.min(GROUP, count - before);
    return (
      <div key={group} className="group" style={{ '--height': length / ratio + (length - 1) * GAP } as CSSProperties}>
        {Array.from({ length }, (_, at) => (
          <div key={at} data-pdf-page={before + at + 1}>
            <span aria-hidden>
              {word} {before + at + 1}
            </span>
          </div>
        ))}
      </div>
    );
  }),
);
