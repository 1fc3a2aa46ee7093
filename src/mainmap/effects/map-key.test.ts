/*
 * Checks mapKeyAction with a table of key presses. Each row changes a few fields of a base scene,
 * and the values of the resulting action, joined by spaces, must equal the expected string.
 */
import { expect, test } from 'vitest';
import { type KeyScene, mapKeyAction } from './map-key';

/**
 * A nested map with nothing open. Because isNested is true here, Alt ArrowUp leaves the order
 * unless a row sets it to false.
 */
const MAP: KeyScene = {
  hasProject: false,
  hasLine: false,
  isLineFull: false,
  isTimeOpen: false,
  hasFolder: false,
  isNested: true,
};
const PROJECT = { hasProject: true };
const LINE = { hasLine: true };
const FULL = { hasLine: true, isLineFull: true };

test.each<[keys: string, scene: Partial<KeyScene>, expected: string | undefined]>([
  ['ArrowRight', {}, 'step right'],
  ['ArrowRight', LINE, undefined],
  ['ArrowDown', LINE, undefined],
  ['ArrowDown', FULL, 'read 1'],
  ['ArrowUp', FULL, 'read -1'],
  ['ArrowUp', { isTimeOpen: true }, undefined],
  ['Alt ArrowUp', {}, 'leave-order'],
  ['Alt ArrowUp', { hasFolder: true }, 'leave-folder'],
  ['Alt ArrowUp', { isNested: false }, undefined],
  ['Alt ArrowLeft', {}, 'time'],
  ['Control -', {}, 'arrange'],
  ['Control -', LINE, 'nothing'],
  ['Control +', {}, 'nothing'],
  ['Control +', { isTimeOpen: true }, undefined],
  ['Control ArrowLeft', {}, undefined],
  ['Escape', LINE, 'back'],
  ['a', {}, undefined],
  ['Escape', PROJECT, 'back'],
  ['Alt ArrowUp', PROJECT, 'back'],
  ['Control -', PROJECT, 'back'],
  ['ArrowRight', PROJECT, undefined],
])('%s while %j asks for %s', (keys, scene, expected) => {
  // Reversed so that the key comes first and the modifier may be absent: "Alt ArrowUp" gives
  // ArrowUp and Alt, "Escape" gives Escape and undefined.
  const [key, modifier] = keys.split(' ').reverse();
  const event = { key: key!, altKey: modifier === 'Alt', ctrlKey: modifier === 'Control', metaKey: false };
  const action = mapKeyAction(event, { ...MAP, ...scene });
  expect(action && Object.values(action).join(' ')).toBe(expected);
});
