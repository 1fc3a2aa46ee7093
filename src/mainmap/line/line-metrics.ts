import { clamp } from '../../base/clamp';
import { elementPresentationOf } from '../../model/records/element-presentation';
import { openItem } from '../items/find-item';
import type { Selector } from '../state/selector';

/** How many sizes the open line has, from the tile to the whole screen. */
export const lineSteps: Selector<number> = (state, host) => {
  const node = openItem(state, host)?.node;
  return node ? elementPresentationOf(node).steps : state.createSteps;
};

/** Lower windows have no room for a card with a heading above it and its order below. */
const LOWEST_FOR_CARD = 420;

/** From 0, as small as the tile, to 1, the whole screen. Standard orders always fill it, and in low windows every line. */
export const lineProgress: Selector<number> = (state, host) => {
  const fills = openItem(state, host)?.standardOrderKey || state.viewport.h < LOWEST_FOR_CARD;
  return fills ? 1 : clamp(state.lineSize / (lineSteps(state, host) - 1));
};

export const isLineFull: Selector<boolean> = (state, host) =>
  openItem(state, host) !== undefined && lineProgress(state, host) >= 0.99;

/** So small that only pictures can be recognised. */
export const isLineCompact: Selector<boolean> = (state, host) => lineProgress(state, host) < 0.15;
