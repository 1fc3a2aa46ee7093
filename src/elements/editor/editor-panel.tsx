import type { ReactNode } from 'react';
import { IconButton } from '../../ui/icons/icon';

interface EditorPanelProps {
  title: string;
  /** What its tool for closing is called. */
  closeLabel: string;
  onClose(): void;
  className?: string;
  children: ReactNode;
}

/** Lies at the foot, or beside the work when there is room. It doesn't shade the work: one sees what one changes. */
export function EditorPanel({ title, closeLabel, onClose, className = '', children }: EditorPanelProps) {
  return (
    <fieldset className={`k-sheet long ked-panel ${className}`.trimEnd()} aria-label={title}>
      <header>
        <IconButton name="return" label={closeLabel} onClick={onClose} />
        <h2 className="k-h4">{title}</h2>
      </header>
      <div className="body">{children}</div>
    </fieldset>
  );
}
