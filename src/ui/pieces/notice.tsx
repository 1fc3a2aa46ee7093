import type { ReactNode } from 'react';
import type { PieceAction } from './toast';

interface NoticeProps {
  /** Paragraphs, and a `Progress` while something runs. */
  children: ReactNode;
  /** Buttons; the first is the recommended one. */
  actions?: readonly PieceAction[];
}

/** A message that stays until something has finished or the person has answered. */
export function Notice({ children, actions = [] }: NoticeProps) {
  return (
    <div className="k-notice" role={actions.length ? 'alert' : 'status'}>
      {children}
      {actions.length > 0 && (
        <footer>
          {actions.map(({ label, onClick }, index) => (
            <button key={label} type="button" className={index ? 'k-button' : 'k-button main'} onClick={onClick}>
              {label}
            </button>
          ))}
        </footer>
      )}
    </div>
  );
}
