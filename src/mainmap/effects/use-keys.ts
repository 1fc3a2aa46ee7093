/*
 * Turns key presses on the window into operations on the map. The listener first checks whether
 * the map may answer, sceneOf then describes what is open, mapKeyAction chooses an action, and act
 * carries it out. The browser's own action is prevented only if act reports an effect. The rule
 * for when the map takes keys is shared with the undo key.
 */
import { useEffect } from 'react';
import { FIELD_SELECTOR } from '../../ui/fields/field-selector';
import { isAnythingOpen, topmostSurface } from '../../ui/overlay/layers';
import { openItem } from '../items/find-item';
import { isLineFull } from '../line/line-metrics';
import { showCard } from '../line/show-card';
import { leaveFolder } from '../operations/places/folders';
import { leaveOrder } from '../operations/places/orders';
import { stepPage } from '../operations/places/pages';
import { openArrange } from '../operations/places/panels';
import { openTimePanel } from '../operations/places/time-panel';
import { useMap } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { stepBack } from './back-steps';
import { type KeyAction, type KeyScene, mapKeyAction } from './map-key';

/**
 * Read afresh for each key, so the listener sees the current state without being registered again.
 */
const sceneOf = (map: MapHandle): KeyScene => {
  const { timeOpen, folderPath, projectSlug } = map.store.getState();
  return {
    hasProject: projectSlug !== null,
    hasLine: select(map, openItem) !== undefined,
    isLineFull: select(map, isLineFull),
    isTimeOpen: timeOpen,
    hasFolder: folderPath.length > 0,
    isNested: map.host().trail.length > 1,
  };
};

/** Handles the keys of the map. */
export function useKeys(): void {
  const map = useMap();
  useEffect(() => {
    const answer = (event: KeyboardEvent) => {
      const { busy, keyboardScope } = map.host();
      const target = event.target as Element;
      const isHere = map.elements.root?.contains(target);
      if (event.defaultPrevented || busy || !takesKeys(map, target)) return;
      // With the scope "focused", a key counts only if its target lies inside the map's root.
      // Without a root, isHere is undefined and the key is ignored too.
      if (keyboardScope === 'focused' && !isHere) return;
      const action = mapKeyAction(event, sceneOf(map));
      // Holding a key down takes one step back at most, since repeated events for "back" are left
      // to the browser. Other actions, such as stepping through pages, may repeat.
      if (action && (!event.repeat || action.type !== 'back') && act(map, action)) event.preventDefault();
    };
    window.addEventListener('keydown', answer);
    return () => window.removeEventListener('keydown', answer);
  }, [map]);
}

/** Whether something is open above the map. The dialog of the tutorial contains the map, so it doesn't count. */
const isCovered = ({ elements: { root } }: MapHandle): boolean =>
  isAnythingOpen() && !topmostSurface('*')?.contains(root);

/** Whether the map handles keys while this element has the focus. Text fields handle their own. */
export const takesKeys = (map: MapHandle, target: Element): boolean =>
  map.host().interactive && !isCovered(map) && !target.closest?.(FIELD_SELECTOR);

/** Returns false when the key had no effect. */
function act(map: MapHandle, action: KeyAction): boolean {
  // Only this action can report that it had no effect, namely when nothing is left to close. The
  // others reach the end and return true, even "nothing", which matches none of these conditions
  // and so just blocks the browser's action.
  if (action.type === 'back') return stepBack(map);
  if (action.type === 'leave-folder') leaveFolder(map);
  if (action.type === 'leave-order') leaveOrder(map);
  if (action.type === 'time') openTimePanel(map);
  if (action.type === 'arrange') openArrange(map);
  if (action.type === 'step') stepPage(map, action.direction);
  if (action.type === 'read') {
    // From card 2, ArrowDown asks for card 3 and ArrowUp for card 1.
    showCard(map, map.store.getState().lineCard + action.direction);
    map.host().onInteraction?.({ type: 'line', value: 1 });
  }
  return true;
}
