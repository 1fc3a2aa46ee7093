/*
 * Renders the button that opens a sub-board, or nothing without `onOpenMap`, so cards can include
 * it without checking. The callback is called without the click event.
 */
import { studioLabel } from '../../content/texts/studio-labels';
import { cardControl } from './card-control';
import type { NodeCardProps } from './card-props';

/** Opens the sub-board of a card. */
export function OpenMapButton({ locale, onOpenMap }: Pick<NodeCardProps, 'locale' | 'onOpenMap'>) {
  if (!onOpenMap) return null;
  return (
    <button
      type="button"
      className="vx-open-submap k-button quiet"
      dir="auto"
      {...cardControl}
      onClick={() => onOpenMap()}
    >
      {studioLabel('openMap', locale)} <span data-turn>↗</span>
    </button>
  );
}
