import type { ComponentProps } from 'react';

/** A tag or filter. With `aria-pressed` it says whether it holds. */
export function Chip({ className = '', ...attributes }: ComponentProps<'button'>) {
  return <button type="button" className={`k-chip ${className}`.trimEnd()} {...attributes} />;
}
