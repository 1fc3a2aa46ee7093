type Report = (isNear: boolean) => void;

const reports = new WeakMap<Element, Report>();
let observer: IntersectionObserver | undefined;

/** Calls back when an element comes within half a screen of the visible area, and when it leaves that range. */
export function watchNearness(element: Element, report: Report): () => void {
  // One shared observer, since hundreds of tiles use it. The second margin applies to scrolling lists.
  observer ??= new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting } of entries) reports.get(target)?.(isIntersecting);
    },
    { rootMargin: '50%', scrollMargin: '50%' } as IntersectionObserverInit,
  );
  reports.set(element, report);
  observer.observe(element);
  return () => {
    reports.delete(element);
    observer?.unobserve(element);
  };
}
