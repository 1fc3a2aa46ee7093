import { useEffect, useRef } from 'react';

/** A page that is seen this much counts as seen. */
const SEEN = 0.8;

/** A dot for each page of the table, since tiles on further pages are out of sight. Only for looking at. */
export function PageMarks({ pages }: { pages: number }) {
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
    // A tablet shows several pages on its side. Upright again, it returns to the first of them that one has looked at.
    let width = 0;
    let place = 0;
    let kept: number | undefined;
    const follow = () => {
      const { scrollLeft, clientWidth, scrollWidth } = viewport;
      if (clientWidth === width && scrollLeft !== kept) place = scrollLeft / scrollWidth;
      look();
    };
    const sizes = new ResizeObserver(() => {
      if (width > 0 && viewport.clientWidth !== width) {
        viewport.scrollLeft = place * viewport.scrollWidth;
        kept = viewport.scrollLeft;
      }
      width = viewport.clientWidth;
      follow();
    });
    sizes.observe(viewport);
    viewport.addEventListener('scroll', follow, { passive: true });
    return () => {
      sizes.disconnect();
      viewport.removeEventListener('scroll', follow);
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
