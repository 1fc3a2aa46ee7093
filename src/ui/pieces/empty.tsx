import type { ReactNode } from 'react';
import { MotifIcon } from '../icons/motif-icon';

/** The outline of the missing content, and one sentence on how to add some. */
export function Empty({ motif = 'plus', title, children }: { motif?: string; title?: string; children: ReactNode }) {
  return (
    <div className="k-empty">
      <span className="slot">
        <MotifIcon name={motif} />
      </span>
      {title && <b>{title}</b>}
      <p>{children}</p>
    </div>
  );
}
