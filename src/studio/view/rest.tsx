import { type ReactNode, useLayoutEffect, useRef } from 'react';

/** What it holds can't be used while something long runs, and has its focus back afterwards. */
export function Rest({ resting, children }: { resting: boolean; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    // The browser takes the focus away a moment later.
    const focused = document.activeElement;
    if (!resting || !(focused instanceof HTMLElement) || !place.current?.contains(focused)) return;
    return () => {
      // React lifts the rest before it runs this.
      if (document.activeElement === document.body) focused.focus({ preventScroll: true });
    };
  }, [resting]);

  return (
    <div ref={place} className="studio-rest" inert={resting}>
      {children}
    </div>
  );
}
