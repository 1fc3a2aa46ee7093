import { type RefObject, useLayoutEffect, useState } from 'react';

const NARROWEST = 200;
/** Debounces resizes, in milliseconds. */
const DELAY = 100;

/** The width of an element in whole pixels; 0 while it is hidden. */
export function useWidth(place: RefObject<HTMLElement | null>): number {
  const [width, setWidth] = useState(0);
  useLayoutEffect(() => {
    const element = place.current;
    if (!element) return;
    const measure = () => setWidth(element.clientWidth && Math.max(NARROWEST, element.clientWidth));
    measure();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new ResizeObserver(() => {
      clearTimeout(timer);
      timer = setTimeout(measure, DELAY);
    });
    observer.observe(element);
    return () => {
      observer.disconnect();
      clearTimeout(timer);
    };
  }, [place]);
  return width;
}
