/*
 * Shows a toolbar while at least one tile is selected: the count, three buttons that carry the
 * name of a drop target, undo, and a button that empties the selection. The bar keeps no state of
 * its own. It reads the map's store and host through selectors, and its buttons call map
 * operations or write to the store, which renders the bar again.
 */
import type { ReactNode } from 'react';
import type { LocalizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { isPaired } from '../camera/current-view';
import { undoLocal } from '../operations/local-undo';
import { collectSelection, pinToHome } from '../operations/tiles/collect';
import { removeItems } from '../operations/tiles/remove-items';
import { useMap, useMapState } from '../state/map-context';
import { CONTROL_TEXTS } from './control-texts';

/** What one can do with the selected tiles. A lifted one can also be dropped here. */
export function SelectionBar() {
  const map = useMap();
  const { p } = useLocale();
  const count = useMapState(({ selection }) => selection.length);
  const isCollecting = useMapState(({ collecting }) => collecting);
  const paired = useMapState(isPaired);
  // Either source enables the button: a change that the map can undo itself, or one that the host
  // can undo.
  const canUndo = useMapState(({ undoAvailable }, host) => undoAvailable || host.canUndo);
  // The hooks stand above this return, so they run in the same order whether or not something is
  // selected.
  if (count === 0) return null;
  const toOrder = () => {
    // In a paired view the tiles go straight to the root board. Elsewhere this only sets a flag
    // for choosing an order, and nothing is collected yet.
    if (paired) collectSelection(map, map.host().rootBoard.id);
    else map.store.setState({ choosingOrder: true });
  };
  return (
    <div
      ref={keepClearOfNotices}
      className="vx-selection-bar vx-collection-bar"
      role="toolbar"
      aria-label={p(CONTROL_TEXTS.selection)}
      data-vx-control
    >
      <output>{count}</output>
      <DropButton target="orders" text={CONTROL_TEXTS.toOrder} disabled={isCollecting} onClick={toOrder}>
        <Icon name="order" />
      </DropButton>
      <DropButton target="home" text={CONTROL_TEXTS.toHome} disabled={isCollecting} onClick={() => pinToHome(map)}>
        <MotifIcon name="home" className="k-motif" />
      </DropButton>
      <DropButton target="remove" text={CONTROL_TEXTS.remove} onClick={() => removeItems(map)}>
        <Icon name="remove" />
      </DropButton>
      <hr />
      <IconButton name="undo" label={p(WORDS.undo)} disabled={!canUndo} onClick={() => undoLocal(map)} />
      <IconButton
        name="close"
        label={p(CONTROL_TEXTS.clearSelection)}
        onClick={() => map.store.setState({ selection: [] })}
      />
    </div>
  );
}

interface DropButtonProps {
  target: 'orders' | 'home' | 'remove';
  text: LocalizedText;
  /**
   * Left out for removal, so that button stays enabled while tiles are being collected.
   */
  disabled?: boolean;
  onClick(): void;
  children: ReactNode;
}

function DropButton({ target, text, disabled, onClick, children }: DropButtonProps) {
  const { p } = useLocale();
  return (
    <button type="button" data-drop-target={target} disabled={disabled} onClick={onClick}>
      {children}
      <span>{p(text)}</span>
    </button>
  );
}
