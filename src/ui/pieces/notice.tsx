import type { ReactNode } from 'react';
import type { PieceAction } from './toast';

interface NoticeProps {
  /** Paragraphs, and a `Progress` while something runs. */
  children: ReactNode;
  /** Ways to answer; the first is the one that most people want. */
  actions?: readonly PieceAction[];
}

/** A toast that waits: for the end of something, or for an answer. */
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
