import { memo, useEffect, useEffectEvent, useRef, useState } from 'react';
import { MAGAZINE_PAGE_COUNT } from '../../content/library/magazine';
import { followBox } from '../follow-box';
import { MagazinePagePicture } from './magazine-page-picture';
import { pageInSight, pagesInSight, type StripView } from './pages-in-sight';

interface PageStripProps {
  /** The one that is read. */
  page: number;
  onPage(page: number): void;
  label: string;
}

const PAGES = Array.from({ length: MAGAZINE_PAGE_COUNT }, (_, index) => index + 1);

/** All pages one below the other. However wide the paper is, the same place stays in sight. */
export function PageStrip({ page, onPage, label }: PageStripProps) {
  const strip = useRef<HTMLDivElement>(null);
  /** How far it is scrolled, in pages. */
  const top = useRef(page - 1);
  const [pictured, setPictured] = useState({ first: page - 1, last: page + 1 });

  const look = (pageHeight: number) => {
    const view: StripView = { top: top.current, length: strip.current!.clientHeight / pageHeight };
    if (view.length === 0) return;
    const inSight = pagesInSight(view);
    const [first, last] = [inSight[0]! - 1, inSight.at(-1)! + 1];
    if (first !== pictured.first || last !== pictured.last) setPictured({ first, last });
    const current = pageInSight(view, page);
    if (current !== page) onPage(current);
  };

  const follow = useEffectEvent(() => {
    const pageHeight = measurePage(strip.current!);
    if (pageHeight === 0) return;
    top.current = strip.current!.scrollTop / pageHeight;
    look(pageHeight);
  });
  const keepPlace = useEffectEvent(() => {
    const pageHeight = measurePage(strip.current!);
    if (pageHeight === 0) return;
    strip.current!.scrollTop = top.current * pageHeight;
    look(pageHeight);
  });
  useEffect(() => followBox(strip.current!, { scroll: () => follow(), resize: () => keepPlace() }), []);

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys that scroll need a focus
    <section ref={strip} className="strip" aria-label={label} tabIndex={0} data-autofocus>
      {PAGES.map((number) => (
        <StripPage key={number} page={number} isPictured={number >= pictured.first && number <= pictured.last} />
      ))}
    </section>
  );
}

/** From the top of one page to that of the next, in fractions of pixels too; 0 while the strip isn't laid out. */
function measurePage({ children }: HTMLElement): number {
  const topOf = (index: number) => children[index]!.getBoundingClientRect().top;
  return (topOf(MAGAZINE_PAGE_COUNT - 1) - topOf(0)) / (MAGAZINE_PAGE_COUNT - 1);
}

interface StripPageProps {
  page: number;
  /** A decoded page takes 11 MB, so only those near the view have their picture. */
  isPictured: boolean;
}

const StripPage = memo(function StripPage({ page, isPictured }: StripPageProps) {
  return (
    <figure className="leaf" data-sittra-page={page}>
      <MagazinePagePicture page={page} decoding="async" isPictured={isPictured} />
    </figure>
  );
});
