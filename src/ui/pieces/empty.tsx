import type { ReactNode } from 'react';
import { MotifIcon } from '../icons/motif-icon';

/** The outline of the missing thing, and one sentence on how it gets here. */
export function Empty({ motif = 'plus', children }: { motif?: string; children: ReactNode }) {
  return (
    <div className="k-empty">
      <span className="slot">
        <MotifIcon name={motif} />
      </span>
      <p>{children}</p>
    </div>
  );
}
