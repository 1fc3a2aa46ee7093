import { clearNativeSelection } from '../../shell/native/selection';
import type { MapHandle } from '../state/map-handle';

/** Nobody writes or marks text any more. */
export function clearTextSelection({ elements: { root } }: MapHandle): void {
  void clearNativeSelection();
  const focused = document.activeElement;
  if (root?.contains(focused) && focused?.matches('input, textarea')) (focused as HTMLElement).blur();
  document.getSelection()?.removeAllRanges();
}
