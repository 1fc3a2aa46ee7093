import type { ComponentProps } from 'react';

/** The only place with raw markup: lines from our own tables, looked up by name. Never pass in a text from outside. */
export function Drawing({ lines, ...attributes }: ComponentProps<'svg'> & { lines: string }) {
  return (
    <svg
      viewBox="0 0 48 48"
      fill="none"
      stroke="currentColor"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      focusable="false"
      {...attributes}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: see above
      dangerouslySetInnerHTML={{ __html: lines }}
    />
  );
}
