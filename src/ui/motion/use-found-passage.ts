import { type RefObject, useEffect } from 'react';
import { findPassage } from '../../base/find-passage';
import { scrollerOf } from './keep-in-place';

/** Scrolls to what the person has searched for, and marks it where the browser can. */
export function useFoundPassage(place: RefObject<Element | null>, query: string): void {
  useEffect(() => {
    const found = place.current && rangeOf(place.current, query);
    if (!found) return;
    const scroller = scrollerOf(place.current!);
    const view = scroller.getBoundingClientRect();
    const { top, bottom } = found.getBoundingClientRect();
    if (bottom > view.bottom) scroller.scrollTop += top - view.top - view.height / 3;
    CSS.highlights?.set('found', new Highlight(found));
    return () => void CSS.highlights?.delete('found');
  }, [place, query]);
}

function rangeOf(place: Element, query: string): Range | undefined {
  const texts = document.createTreeWalker(place, NodeFilter.SHOW_TEXT);
  let [most, range]: [number, Range | undefined] = [0, undefined];
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const passage = findPassage(text.data, query);
    if (!passage || passage.count <= most) continue;
    most = passage.count;
    range = document.createRange();
    range.setStart(text, passage.start);
    range.setEnd(text, passage.end);
  }
  return range;
}
