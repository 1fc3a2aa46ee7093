import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { focusThrough } from '../../../ui/overlay/focus-through';
import { surroundings } from '../../../ui/overlay/layers';
import { ORDER_TABLE_LABELS } from './table-texts';

/** Restores the last removed element. It gets the focus, since the focused element has just disappeared. */
export function PutBackButton({ onClick }: { onClick(): void }) {
  const { p } = useLocale();
  return (
    <button ref={takeFocus} type="button" className="k-button undo" onClick={onClick}>
      <MotifIcon name="undo" />
      {p(ORDER_TABLE_LABELS.undo)}
    </button>
  );
}

function takeFocus(button: HTMLElement | null) {
  if (button) focusThrough(surroundings(button), button);
  return keepClearOfNotices(button);
}
