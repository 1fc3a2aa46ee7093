import type { ComponentProps, ReactNode } from 'react';

interface TitleBarProps {
  title: string;
  /** One tool on each side. */
  start?: ReactNode;
  end?: ReactNode;
  /** For the swipes that begin on the title. */
  pull?: ComponentProps<'div'>;
}

/** Names the place at the foot of the screen, in reach of the thumb. */
export function TitleBar({ title, start, end, pull }: TitleBarProps) {
  return (
    <div className="k-title">
      {start}
      <div {...pull} className="pull">
        <h1>{title}</h1>
      </div>
      {end}
    </div>
  );
}
