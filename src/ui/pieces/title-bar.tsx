import type { ComponentProps, ReactNode } from 'react';

interface TitleBarProps {
  title: string;
  /** If the title isn't in the person's language. */
  lang?: string;
  /** One tool on each side. */
  start?: ReactNode;
  end?: ReactNode;
  /** Makes the title a button that can also be swiped. */
  pull?: ComponentProps<'button'>;
}

/** The title of the page, placed at the bottom of the screen within reach of the thumb. */
export function TitleBar({ title, lang, start, end, pull }: TitleBarProps) {
  return (
    <div className="k-title">
      {start}
      {pull ? (
        <h1>
          <button type="button" {...pull} className="pull">
            <bdi lang={lang}>{title}</bdi>
            {pull.children}
          </button>
        </h1>
      ) : (
        <div className="pull">
          <h1 lang={lang}>{title}</h1>
        </div>
      )}
      {end}
    </div>
  );
}
