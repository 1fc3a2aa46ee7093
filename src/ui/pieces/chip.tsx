import type { ComponentProps } from 'react';

/** A tag or filter. Use `aria-pressed` for its state. */
export function Chip({ className = '', ...attributes }: ComponentProps<'button'>) {
  return <button type="button" className={`k-chip ${className}`.trimEnd()} {...attributes} />;
}
