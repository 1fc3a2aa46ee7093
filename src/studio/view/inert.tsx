import { type ReactNode, useLayoutEffect, useRef } from 'react';

/** What it holds can't be used while something long runs, and has its focus back afterwards. */
export function Inert({ inert, children }: { inert: boolean; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);
  const interrupted = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const focused = document.activeElement;
    // The browser takes the focus away a moment after this.
    if (inert) {
      interrupted.current = focused instanceof HTMLElement && place.current?.contains(focused) ? focused : null;
    } else if (focused === document.body) interrupted.current?.focus({ preventScroll: true });
  }, [inert]);

  return (
    <div ref={place} className="studio-rest" inert={inert}>
      {children}
    </div>
  );
}
