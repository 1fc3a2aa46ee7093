import { type RefObject, useLayoutEffect, useState } from 'react';

/** For as long as the app is open: the page of each table that was seen last, by its project and work. */
const lastPages = new Map<string, number>();

interface LastPageOptions {
  region: RefObject<HTMLElement | null>;
  /** The project and the work of the table. */
  table: string;
  preview: boolean;
  /** The table opens at a tile. */
  hasAim: boolean;
}

/** Opens a table of many pages where it was left, as lists do. Returns that page, which may be half in sight. */
export function useLastPage({ region, table, preview, hasAim }: LastPageOptions): number {
  const [first] = useState(() => (hasAim ? 0 : (lastPages.get(table) ?? 0)));
  useLayoutEffect(() => {
    const viewport = region.current!.querySelector('.viewport')!;
    const ground = viewport.querySelector<HTMLElement>('.ground')!;
    const widthOfPage = () => viewport.scrollWidth / Number(ground.dataset.pages);
    const last = hasAim ? 0 : lastPages.get(table);
    // Setting even a zero would force a layout of the whole table.
    if (last) viewport.scrollLeft = last * widthOfPage();
    if (preview) return;
    return () => void lastPages.set(table, viewport.scrollLeft / widthOfPage());
  }, [region, table, preview, hasAim]);
  return first;
}
