import type { ReactNode } from 'react';
import { IconButton } from '../../ui/icons/icon';

interface EditorPanelProps {
  title: string;
  /** The name of the close button. */
  closeLabel: string;
  onClose(): void;
  children: ReactNode;
}

/** A panel at the foot of the screen, or beside the work if there is room, so that changes of the work are visible. */
export function EditorPanel({ title, closeLabel, onClose, children }: EditorPanelProps) {
  return (
    <fieldset className="k-sheet long ked-panel" aria-label={title}>
      <header>
        <IconButton name="return" label={closeLabel} onClick={onClose} />
        <h2 className="k-h4">{title}</h2>
      </header>
      <div className="body">{children}</div>
    </fieldset>
  );
}
