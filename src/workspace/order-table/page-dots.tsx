import { useEffect, useRef } from 'react';

/** A page that is seen this much counts as seen. */
const SEEN = 0.8;

/** A dot for each page of the table, since tiles on further pages are out of sight. Only for looking at. */
export function PageDots({ pages }: { pages: number }) {
  const marks = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const row = marks.current!;
    const viewport = row.parentElement!.querySelector('.viewport')!;
    const look = () => {
      const { scrollLeft, clientWidth, scrollWidth } = viewport;
      const shares = sharesInSight(pages, (scrollLeft * pages) / scrollWidth, (clientWidth * pages) / scrollWidth);
      const least = Math.min(SEEN, Math.max(...shares));
      shares.forEach((share, page) => {
        row.children[page]!.toggleAttribute('data-seen', share >= least);
      });
      row.toggleAttribute('data-whole', scrollWidth <= clientWidth);
    };
    const sizes = new ResizeObserver(look);
    sizes.observe(viewport);
    viewport.addEventListener('scroll', look, { passive: true });
    return () => {
      sizes.disconnect();
      viewport.removeEventListener('scroll', look);
    };
  }, [pages]);
  return (
    <div ref={marks} className="pages" dir="ltr" aria-hidden="true">
      {Array.from({ length: pages }, (_, page) => (
        <i key={page} />
      ))}
    </div>
  );
}

/** How much of each page is in sight. `start` and `width` of the visible part are measured in pages. */
const sharesInSight = (pages: number, start: number, width: number): number[] =>
  Array.from({ length: pages }, (_, page) => Math.max(0, Math.min(page + 1, start + width) - Math.max(page, start)));
