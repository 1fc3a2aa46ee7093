import { type RefObject, useLayoutEffect, useState } from 'react';

const NARROWEST = 200;
/** While a window is being pulled larger, nothing is drawn for the widths on the way. */
const CALM = 100;

/** How wide a place is, in whole pixels; 0 while it can't be seen. */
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
      timer = setTimeout(measure, CALM);
    });
    observer.observe(element);
    return () => {
      observer.disconnect();
      clearTimeout(timer);
    };
  }, [place]);
  return width;
}
