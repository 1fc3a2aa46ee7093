import { type CSSProperties, memo, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useLocale } from '../../shell/locale';
import { useMousePan } from '../use-mouse-pan';
import { PdfPageCanvas } from './drawing/pdf-page-canvas';
import { followColumn, followRow, type PageFollower } from './page-follower';
import { PDF_TEXTS } from './pdf-texts';
import type { ReadablePdf } from './readable-pdf';

interface PdfPagesProps {
  readable: ReadablePdf;
  title: string;
  horizontal: boolean;
  zoom: number;
  /** Doesn't change while one reads. */
  onPage(page: number): void;
  /** Receives the way to other pages. */
  follower: RefObject<PageFollower | null>;
}

/** The scroll box: a place for each page, and pictures in those that are near. */
export function PdfPages({ readable, title, horizontal, zoom, onPage, follower }: PdfPagesProps) {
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
    if (!horizontal) takeFocus(box.current!);
    return () => {
      follower.current = null;
      following.end();
    };
  }, [horizontal, start, onPage, follower]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the pages have just taken another size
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
        // Its leaf says so.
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
        createPortal(<PdfPageCanvas document={pdf} page={page} />, places.current[page - 1]!, String(page)),
      )}
    </section>
  );
}

/** From the start, keys scroll the pages of a dialog that just opened. Whoever types goes on typing. */
function takeFocus(box: HTMLElement): void {
  const focused = document.activeElement;
  if (focused?.matches('button') && box.closest('dialog')?.contains(focused)) box.focus({ preventScroll: true });
}

/** A page has the shape of page 1 until its own is known. */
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

/** Groups far away aren't laid out, so they say how high they are, as a multiple of their width. */
const GROUP = 50;
/** Between two pages, as a share of their width; the style sheet has it too. */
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
