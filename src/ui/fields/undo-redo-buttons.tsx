import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { MotifActionButton } from '../icons/motif-icon';

interface UndoRedoButtonsProps {
  onUndo?: () => void;
  onRedo?: () => void;
  /** Defaults to true. */
  canUndo?: boolean;
  canRedo?: boolean;
}

export function UndoRedoButtons({ onUndo, onRedo, canUndo = true, canRedo = true }: UndoRedoButtonsProps) {
  const { p } = useLocale();
  if (!onUndo && !onRedo) return null;
  return (
    <div className="vx-action-row">
      {onUndo && <MotifActionButton name={p(WORDS.undo)} motif="undo" onClick={onUndo} disabled={!canUndo} />}
      {onRedo && <MotifActionButton name={p(UNDO_LABELS.redo)} motif="redo" onClick={onRedo} disabled={!canRedo} />}
    </div>
  );
}
