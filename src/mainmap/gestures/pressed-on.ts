import { pageItemKey } from '../../model/map/map-grid';
import { FIELD_SELECTOR } from '../../ui/fields/field-selector';
import { findItem, findTile } from '../items/find-item';
import { levelItems } from '../items/level-items';
import { hasOwnPlace } from '../operations/tiles/move-tiles';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { ROOT_FRAME } from '../surface/map-frames';
import type { FlickedCard, Pressed, PressedTile, ReadOffsets } from './map-gesture';

/** Controls that handle presses and clicks themselves. */
const MAP_CONTROL_SELECTOR = `[data-vx-control], [data-kfw-no-gesture], a, audio, dialog, ${FIELD_SELECTOR}`;

/** Controls around the map don't count, such as the dialog of the tutorial. */
export function isControl({ elements: { root } }: MapHandle, target: Element): boolean {
  const control = target.closest(MAP_CONTROL_SELECTOR);
  return control !== null && control !== root && !!root?.contains(control);
}

/** What was pressed. Undefined when the map doesn't handle the press. */
export function pressedOn(map: MapHandle, target: Element, isTouch: boolean): Pressed | undefined {
  const grip = target.closest<HTMLElement>('[data-frame-grip]')?.dataset.vxId;
  if (grip !== undefined) return grip === ROOT_FRAME ? { on: 'ground' } : { on: 'frame', key: grip };
  if (isControl(map, target)) return undefined;
  const line = target.closest<HTMLElement>('[data-vx-line]');
  if (line) return { on: 'line', offsets: isTouch ? null : offsetsAt(map, target), ...tileOfCard(map, target) };
  // A press beside an open line only closes it.
  if (map.store.getState().openItemId !== null) return undefined;
  if (target.closest('[data-vx-time-handle]')) return { on: 'time' };
  if (target.closest('[data-vx-time-body]')) return undefined;
  const key = target.closest<HTMLElement>('[data-tile-key]')?.dataset.tileKey;
  return key === undefined ? { on: 'ground' } : pressedTile(map, key);
}

/** The tile of the element that a card of the line shows, which a long press lifts. Built-in lists are excluded. */
function tileOfCard(map: MapHandle, target: Element): { tile?: PressedTile } {
  const id = target.closest<HTMLElement>('.vx-mm-function-card')?.dataset.vxId;
  if (id === undefined) return {};
  const state = map.store.getState();
  const item = findItem(state, map.host(), id, state.openFrameId);
  const shown = select(map, levelItems).find((tile) => tile === item || (tile.node && tile.node === item?.node));
  return shown && !shown.standardOrderKey ? { tile: pressedTile(map, pageItemKey(shown)) } : {};
}

function pressedTile(map: MapHandle, key: string): PressedTile {
  const state = map.store.getState();
  const item = findTile(state, map.host(), key);
  return {
    on: 'tile',
    key,
    canLift: item !== undefined && hasOwnPlace(map, item),
    isSelected: state.selection.includes(key),
  };
}

/** Smaller differences between content and box, in pixels, come from rounding and aren't scrollable. */
const SLACK = 3;

/** How far the line is scrolled, and the text around the place. */
function offsetsAt({ elements: { lineScroller } }: MapHandle, target: Element): ReadOffsets {
  const text = textAround(target, lineScroller);
  return {
    line: lineScroller?.scrollTop ?? 0,
    text: text && { offset: text.scrollTop, max: text.scrollHeight - text.clientHeight },
  };
}

/** What scrolls inside a card, at the given place. */
export function textAround(target: Element | null, line: Element | null): Element | null {
  for (let element = target; element && element !== line; element = element.parentElement) {
    const canScroll = element.scrollHeight - element.clientHeight > SLACK;
    if (canScroll && /auto|scroll/.test(getComputedStyle(element).overflowY)) return element;
  }
  return null;
}

/** A flick scrolls the text while more than this is hidden, in pixels; otherwise it turns to the next card. */
const READABLE = 8;

/** A card on which one reads can be flicked away. */
export function flickedCard({ elements: { lineScroller } }: MapHandle, target: Element): FlickedCard | null {
  const card = target.closest<HTMLElement>('.vx-mm-function-card[data-source-read="true"]');
  const unit = card?.closest<HTMLElement>('[data-line-unit]')?.dataset.lineUnit;
  const index = /^card(\d+)$/.exec(unit ?? '')?.[1];
  if (!lineScroller || index === undefined || target.closest(FIELD_SELECTOR)) return null;
  const text = textAround(target, lineScroller);
  const left = text ? text.scrollHeight - text.clientHeight - text.scrollTop : 0;
  return {
    index: Number(index),
    count: lineScroller.querySelectorAll('[data-line-unit]').length,
    canReadBack: !!text && text.scrollTop > READABLE,
    canReadOn: left > READABLE,
  };
}
