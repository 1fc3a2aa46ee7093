import type { ReactNode } from 'react';

export interface PieceAction {
  label: string;
  onClick: () => void;
}

interface NoticeProps {
  /** What happened, in one sentence or a few. Then a `Progress` while something runs. */
  children: ReactNode;
  /** The first is the recommended one. */
  actions?: readonly PieceAction[];
  /** Screen readers say it at once. */
  isUrgent?: boolean;
}

/** Says what happened, and offers what can be done about it. */
export function Notice({ children, actions = [], isUrgent = false }: NoticeProps) {
  return (
    <div className="k-notice" role={isUrgent ? 'alert' : 'status'}>
      <div>{children}</div>
      {actions.length > 0 && (
        <footer>
          {/* Each has a button of its own, so that a double tap on "Rückgängig" doesn't also press "Wiederholen". */}
          {actions.map(({ label, onClick }) => (
            <button key={label} type="button" onClick={onClick}>
              {label}
            </button>
          ))}
        </footer>
      )}
    </div>
  );
}
