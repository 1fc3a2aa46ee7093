import { Children, type ReactNode } from 'react';
import { MotifIcon } from '../icons/motif-icon';
import { SpokenStatus } from './spoken-status';

/** The outline of the missing content, and one sentence on how to add some. Screen readers say it once. */
export function Empty({ motif = 'plus', title, children }: { motif?: string; title?: string; children: ReactNode }) {
  return (
    <div className="k-empty">
      <span className="slot">
        <MotifIcon name={motif} />
      </span>
      {title && <b>{title}</b>}
      <p>{children}</p>
      <SpokenStatus isLater>
        {[title, ...Children.toArray(children)].filter((part) => typeof part === 'string').join(' ')}
      </SpokenStatus>
    </div>
  );
}
