import { type ReactNode, useRef } from 'react';
import { type OverlayOptions, useOverlay } from './use-overlay';

interface FormSheetProps extends Pick<OverlayOptions, 'onClose' | 'source' | 'history'> {
  title: string;
  /** What else can be done with the edited thing. */
  tools?: ReactNode;
  children: ReactNode;
}

/** A small form at the foot of the page, without shade: people plan by what is behind it. */
export function FormSheet({ title, tools, history = false, children, ...overlay }: FormSheetProps) {
  const sheet = useRef<HTMLElement>(null);
  useOverlay({ ...overlay, open: true, history, surface: sheet });
  return (
    <section ref={sheet} className="k-sheet on-page" role="dialog" aria-label={title} data-kfw-no-gesture>
      <header>
        <h2 className="k-h">{title}</h2>
        {tools}
      </header>
      {children}
    </section>
  );
}
