import { flushSync } from 'react-dom';

/** What scrolls an element, if only the page. */
export function scrollerOf(element: Element): HTMLElement {
  for (let outer = element.parentElement; outer; outer = outer.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(outer).overflowY)) return outer;
  }
  return document.documentElement;
}

/** Makes a change while an element that is in sight stays where it is, whatever comes or goes above it. */
export function keepInPlace(element: Element, change: () => void): void {
  const scroller = scrollerOf(element);
  const { top } = element.getBoundingClientRect();
  const bringBack = () => {
    if (element.isConnected) scroller.scrollTop += element.getBoundingClientRect().top - top;
  };
  flushSync(change);
  bringBack();
  // A long list only now draws what has come into sight, and had to guess how high that is.
  flushSync(() => scroller.dispatchEvent(new Event('scroll')));
  bringBack();
}
