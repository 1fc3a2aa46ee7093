import type { ReactNode } from 'react';

export interface PieceAction {
  label: string;
  onClick: () => void;
}

/** A short message in the past tense, with a button to undo if possible. */
export function Toast({ children, action }: { children: ReactNode; action?: PieceAction }) {
  return (
    <div className="k-toast" role="status">
      {children}
      {action && (
        <button type="button" onClick={action.onClick}>
          {action.label}
        </button>
      )}
    </div>
  );
}
