import type { ReactNode } from 'react';

/** Notes at each text how much of its height is left below its last whole line, for cards that can't grow with it. */
const sizes =
  typeof ResizeObserver === 'undefined'
    ? undefined
    : new ResizeObserver((entries) => {
        for (const { target, contentRect } of entries) {
          const { style } = target as HTMLElement;
          const line = Number.parseFloat(getComputedStyle(target).lineHeight);
          const lines = Math.floor(contentRect.height / line + 0.01);
          style.setProperty('--lines', String(lines));
          style.setProperty('--rest', `${contentRect.height - lines * line}px`);
        }
      });

export function countLines(text: HTMLElement | null) {
  if (!text) return undefined;
  sizes?.observe(text);
  return () => sizes?.unobserve(text);
}

/** The text below the name of a card. */
export const CardText = ({ children }: { children: ReactNode }) => (
  <p ref={countLines} className="vx-card-text" dir="auto">
    {children}
  </p>
);
