import type { CSSProperties } from 'react';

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

/**
 * Browsers measure the rest of a word again for each line into which it breaks. With thousands of equal letters that takes
 * them seconds for each card, unless their distances don't depend on each other.
 */
const UNKERNED: CSSProperties = { fontKerning: 'none' };
const hasEndlessWord = (text: string): boolean => /\S{500}/.test(text);

/** The text below the name of a card. */
export const CardText = ({ children: text }: { children: string }) => (
  <p ref={countLines} className="vx-card-text" dir="auto" style={hasEndlessWord(text) ? UNKERNED : undefined}>
    {text}
  </p>
);
