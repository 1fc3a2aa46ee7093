import type { ComponentProps, ReactNode } from 'react';

interface TitleBarProps {
  title: string;
  /** One tool on each side. */
  start?: ReactNode;
  end?: ReactNode;
  /** Makes the title the handle for swipes, and a button for whoever has no finger on it. */
  pull?: ComponentProps<'button'>;
}

/** Names the place at the foot of the screen, in reach of the thumb. */
export function TitleBar({ title, start, end, pull }: TitleBarProps) {
  return (
    <div className="k-title">
      {start}
      {pull ? (
        <h1>
          <button type="button" {...pull} className="pull">
            <bdi>{title}</bdi>
            {pull.children}
          </button>
        </h1>
      ) : (
        <div className="pull">
          <h1>{title}</h1>
        </div>
      )}
      {end}
    </div>
  );
}
