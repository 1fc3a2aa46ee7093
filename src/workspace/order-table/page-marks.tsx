import { useEffect, useRef, useState } from 'react';

/** A dot for each page of the table, since tiles on further pages are out of sight. Only for looking at. */
export function PageMarks({ pages }: { pages: number }) {
  const marks = useRef<HTMLDivElement>(null);
  const [first, setFirst] = useState(0);
  const [end, setEnd] = useState(1);
  useEffect(() => {
    const viewport = marks.current!.parentElement!.querySelector('.viewport')!;
    const look = () => {
      const { scrollLeft, clientWidth, scrollWidth } = viewport;
      const width = scrollWidth / pages;
      setFirst(Math.round(scrollLeft / width));
      setEnd(Math.round((scrollLeft + clientWidth) / width));
    };
    look();
    viewport.addEventListener('scroll', look, { passive: true });
    return () => viewport.removeEventListener('scroll', look);
  }, [pages]);
  return (
    <div ref={marks} className="pages" dir="ltr" aria-hidden="true">
      {Array.from({ length: pages }, (_, page) => (
        <i key={page} data-seen={(page >= first && page < end) || undefined} />
      ))}
    </div>
  );
}
