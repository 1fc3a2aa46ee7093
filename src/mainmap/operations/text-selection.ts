import { clearNativeSelection } from '../../shell/native/selection';
import type { MapHandle } from '../state/map-handle';

/** Clears the text selection and leaves text fields. */
export function clearTextSelection({ elements: { root } }: MapHandle): void {
  void clearNativeSelection();
  const focused = document.activeElement;
  if (root?.contains(focused) && focused?.matches('input, textarea')) (focused as HTMLElement).blur();
  document.getSelection()?.removeAllRanges();
}
