import { expect, it, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { DEFAULT_STUDIO_STYLE } from '../records/studio-style';
import { validateElementPack } from './element-pack';

const note = (id: string, fields: object = {}) => ({ id, name: id, type: 'note', ...fields });
const map = (id: string, fields: object = {}) => ({ id, name: id, type: 'map', ...fields });
const pack = (...elements: object[]) => ({ schemaVersion: 1, name: 'Garten', elements });

/** Nested maps with the given content in the innermost one. */
const nested = (levels: number, innermost: object = {}): object =>
  levels === 0 ? map('0', innermost) : map(`${levels}`, { children: [nested(levels - 1, innermost)] });

test('a pack of the first version becomes a flat list, each element before its contents', () => {
  const result = validateElementPack(
    pack(map('garden', { children: [map('bed', { children: [note('rose')] }), note('tool')] }), note('free')),
  );
  expect(result).toMatchObject({ schemaVersion: 2, name: 'Garten', theme: DEFAULT_STUDIO_STYLE });
  expect(result.elements.map(({ id, parentId }) => [id, parentId])).toEqual([
    ['garden', ''],
    ['bed', 'garden'],
    ['rose', 'bed'],
    ['tool', 'garden'],
    ['free', ''],
  ]);
  expect(validateElementPack(result)).toEqual(result);
});

const PICTURE = 'data:image/png;base64,iVBO';
const LEVELS = 'Höchstens 12 Ebenen.';
const SHAPE = 'Pack benötigt Version 1 oder 2, einen Namen und höchstens 500 Elemente.';

it.each([
  ['a later release', { ...pack(), schemaVersion: 3 }, SHAPE],
  ['a blank name', { ...pack(), name: '  ' }, SHAPE],
  ['too many elements at the top', pack(...Array(501).fill(note('x'))), SHAPE],
  [
    'one too many below',
    pack(...Array(499).fill(note('x')), map('m', { children: [note('x')] })),
    'Maximal 500 Elemente.',
  ],
  ['a strange type', pack(note('a', { type: 'blob' })), 'Jedes Element braucht Name und gültigen Typ.'],
  ['too many levels', pack(nested(13)), LEVELS],
  ['a list below the last level', pack(nested(12, { children: [] })), LEVELS],
  ['the same id twice', pack(note('a'), note('a')), 'Doppelte Element-ID: a'],
  [
    'a note that holds something',
    pack(note('a'), note('b', { parentId: 'a' })),
    'b: Unterordnung benötigt eine vorhandene Map.',
  ],
  ['maps in a circle', pack(map('a', { parentId: 'b' }), map('b', { parentId: 'a' })), 'Kreis in der Map-Struktur.'],
  [
    'a relation to nothing',
    pack(note('a', { relations: [{ target: 'b' }] })),
    'Beziehung verweist auf unbekanntes Element.',
  ],
  ['a video without link', pack(note('a', { type: 'video' })), 'a: Medien-Link fehlt.'],
  [
    'a video that is a picture',
    pack(note('a', { type: 'video', url: PICTURE })),
    'Nur HTTPS oder eingebettete Rasterbilder erlaubt.',
  ],
])('describes the error: %s', (_, value, message) => {
  expect(outcome(() => validateElementPack(value))).toBe(message);
});

test('a pack may have twelve nested levels, and pictures of its own', () => {
  expect(validateElementPack(pack(nested(12))).elements).toHaveLength(13);
  expect(validateElementPack(pack(note('a', { type: 'image', url: PICTURE }))).elements[0]!.url).toBe(PICTURE);
});

test('elements of older packs have one colour, which becomes a plain design', () => {
  const styleOf = (fields: object) => validateElementPack(pack(note('a', fields))).elements[0]!.style;
  expect(styleOf({})).toBeNull();
  expect(styleOf({ color: '#123456' })).toEqual({ ...DEFAULT_STUDIO_STYLE, bg: '#123456', fill: 'solid' });
  expect(styleOf({ color: 'red' })).toEqual({ ...DEFAULT_STUDIO_STYLE, fill: 'solid' });
});
