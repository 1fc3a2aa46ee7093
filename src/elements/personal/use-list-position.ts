import { type RefObject, useLayoutEffect } from 'react';
import { asRecord } from '../../base/json';
import { readStoredJson, writeStoredJson } from '../../shell/stored';
import { followScroll } from '../../ui/motion/use-stored-scroll';

/** Restores the scroll position of a list. The page around it scrolls, not the list itself. */
export function useListPosition(list: RefObject<HTMLElement | null>, key: string | undefined): void {
  useLayoutEffect(() => {
    const page = list.current?.closest('.korvo-map-page');
    if (!page || key === undefined) return;
    const { top } = asRecord(readStoredJson<unknown>(key, {}));
    if (typeof top === 'number') page.scrollTop = top;
    return followScroll(page, (offset) => writeStoredJson(key, { top: offset }));
  }, [list, key]);
}
