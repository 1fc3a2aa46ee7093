type Report = (isNear: boolean) => void;

const reports = new WeakMap<Element, Report>();
let observer: IntersectionObserver | undefined;

/** Tells when an element comes within half a screen of what is seen, and when it leaves that range. */
export function watchNearness(element: Element, report: Report): () => void {
  // One for the whole page: hundreds of tiles watch at once. The second margin counts inside lists that scroll.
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
