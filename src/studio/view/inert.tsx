import { type ReactNode, useLayoutEffect, useRef } from 'react';

/** Makes its content inert during a long operation, and restores the focus afterwards. */
export function Inert({ inert, children }: { inert: boolean; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);
  const interrupted = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const focused = document.activeElement;
    // The browser removes the focus shortly after this.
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
