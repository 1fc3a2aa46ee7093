import type { ComponentProps, ReactNode } from 'react';

interface FrameProps extends ComponentProps<'section'> {
  name: string;
  /** In place of the name, for instance as a button. */
  heading?: ReactNode;
  /** The drag handle, and at most one more tool. */
  start?: ReactNode;
  end?: ReactNode;
}

/** A frame on the background around related items. */
export function Frame({ name, heading = name, start, end, children, ...attributes }: FrameProps) {
  return (
    <section className="k-frame" aria-label={name} {...attributes}>
      <header>
        {start}
        <h2 dir="auto">{heading}</h2>
        {end}
      </header>
      {children}
    </section>
  );
}
