import type { ReactNode } from 'react';
import type { IconName } from '../../content/drawings/icon-paths';
import { Icon } from '../icons/icon';
import type { PieceAction } from './notice';

interface TroubleProps {
  /** What failed. */
  title: string;
  /** What to do about it. */
  children?: ReactNode;
  icon?: IconName;
  action?: PieceAction | undefined;
  otherAction?: PieceAction | undefined;
}

/** An error message in place of the failed content; the rest of the screen keeps working. */
export function Trouble({ title, children, icon = 'cloud-off', action, otherAction }: TroubleProps) {
  return (
    <div className="k k-trouble" role="alert">
      <Icon name={icon} />
      <div>
        <b>{title}</b>
        {children && <p className="k-small">{children}</p>}
        {[action, otherAction].map(
          (answer) =>
            answer && (
              <button key={answer.label} type="button" className="k-button quiet" onClick={answer.onClick}>
                {answer.label}
              </button>
            ),
        )}
      </div>
    </div>
  );
}
