import type { ReactNode } from 'react';
import type { IconName } from '../../content/drawings/icon-paths';
import { Icon } from '../icons/icon';
import type { PieceAction } from './toast';

interface TroubleProps {
  /** What failed. */
  title: string;
  /** What to do about it. */
  children?: ReactNode;
  icon?: IconName;
  action?: PieceAction;
}

/** An error message in place of the failed content; the rest of the screen keeps working. */
export function Trouble({ title, children, icon = 'cloud-off', action }: TroubleProps) {
  return (
    <div className="k-trouble" role="alert">
      <Icon name={icon} />
      <div>
        <b>{title}</b>
        {children && <p className="k-small">{children}</p>}
        {action && (
          <button type="button" className="k-button quiet" onClick={action.onClick}>
            {action.label}
          </button>
        )}
      </div>
    </div>
  );
}
