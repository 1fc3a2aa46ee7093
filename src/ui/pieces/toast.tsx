import type { ReactNode } from 'react';

export interface PieceAction {
  label: string;
  onClick: () => void;
}

/** What happened, in the past tense, with a way back where there is one. */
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
