import { useEffect, useRef, useState } from 'react';

/** A dot for each page of the table, since tiles on further pages are out of sight. Only for looking at. */
export function PageMarks({ pages }: { pages: number }) {
  const marks = useRef<HTMLDivElement>(null);
  const [seen, setSeen] = useState(0);
  useEffect(() => {
    const viewport = marks.current!.parentElement!.querySelector('.viewport')!;
    const look = () => setSeen(Math.round((viewport.scrollLeft * pages) / viewport.scrollWidth));
    look();
    viewport.addEventListener('scroll', look, { passive: true });
    return () => viewport.removeEventListener('scroll', look);
  }, [pages]);
  return (
    <div ref={marks} className="pages" dir="ltr" aria-hidden="true">
      {Array.from({ length: pages }, (_, page) => (
        <i key={page} data-seen={page === seen || undefined} />
      ))}
    </div>
  );
}
