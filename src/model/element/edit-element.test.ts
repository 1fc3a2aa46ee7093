import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { clockOfNode, dateOfNode, localTime, utcText } from '../../base/dates';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { replaceSubBoard } from '../board/all-boards/replace-sub-board';
import { type DatedNode, storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementDisplayName, shownName } from '../edit/naming';
import type { NodePatch } from '../edit/node-patch';
import { patchForDays } from '../edit/patch-for-days';
import type { Evidence } from '../records/evidence';
import { editStandardElement } from './edit-element';
import { renameBoard, renameNode } from './rename-node';

const ref = { boardId: 'root', nodeId: 'a' };
const edit = (fields: Partial<BoardNode>, patch: NodePatch): DatedNode =>
  storedDates(editStandardElement(frozen(boardOf('root', [element('a', fields)])), ref, patch).nodes[0]!);

const evidence: Evidence = { source: 'Buch', location: 'S. 4', confidence: 1, status: 'confirmed' };
const moment = utcText(localTime('2026-05-01', '10:00'));
const dated = { start: '2026-05-01', moment, reminderEnabled: true };
const noteFor = { board: 'root' };
const trip = { start: '2026-05-15', end: '2026-05-17' };

beforeAll(() => void vi.setSystemTime('2026-04-01'));
afterAll(() => void vi.useRealTimers());

test.each<[Partial<BoardNode>, NodePatch, Partial<BoardNode>]>([
  [
    { functionModelId: 'demut', text: 'Demut' },
    { text: 'x', personalNotes: 'Mut' },
    { text: 'Demut', personalNotes: 'Mut' },
  ],
  [{ noteFor }, { noteFor: { board: 'y' }, text: 'x' }, { noteFor, text: 'x' }],
  [{ autoNamed: true }, { body: '\n Eins\nZwei' }, { autoNamed: true, text: 'Eins' }],
  [{ autoNamed: true }, { body: 'Eins', text: 'Zwei' }, { autoNamed: false, text: 'Zwei' }],
  [dated, { start: '2026-05-02' }, { start: '2026-05-02', moment: undefined, reminderEnabled: false }],
  [dated, { start: '2026-05-02', moment }, { start: '2026-05-02', moment, reminderEnabled: true }],
  [{ ruvEvidence: evidence }, { x: 4 }, { ruvEvidence: evidence }],
  [
    { ruvEvidence: evidence },
    { body: 'neu', source: 'Heft' },
    { ruvEvidence: { source: 'Heft', location: 'Plexa', confidence: null, status: 'unresolved' } },
  ],
  [{ ruvGroup: 'r' }, { group: '' }, { group: '', ruvGroup: '' }],
  // What lasts some days lasts as long on another day.
  [trip, { start: '2026-05-08', moment: '' }, { start: '2026-05-08', end: '2026-05-10' }],
  [trip, { start: '2026-05-14' }, { start: '2026-05-14', end: '2026-05-17' }],
  [trip, { start: '2026-05-20' }, { start: '2026-05-20', end: '2026-05-20' }],
  [{}, { url: 'javascript:alert(1)' }, { url: '' }],
])('an element with %j that gets %j', (fields, patch, expected) => {
  const after = edit(fields, patch);
  expect(Object.fromEntries(Object.keys(expected).map((name) => [name, after[name as keyof BoardNode]]))).toEqual(
    expected,
  );
});

test.each<[Partial<BoardNode>, NodePatch, string]>([
  [{}, { assetId: 'nothing' }, 'functional-asset'],
  [{}, { start: '31.12.2026' }, 'standard-date'],
  [{ locked: true }, { text: 'Neu' }, 'standard-locked'],
])('an element with %j refuses %j', (fields, patch, code) => {
  expect(outcome(() => edit(fields, patch))).toBe(code);
});

test('an appointment keeps its hour when it gets another first or last day', () => {
  const fields = { start: '2026-05-01', moment: utcText(localTime('2026-05-01', '09:00')) };
  const after = (chosen: Parameters<typeof patchForDays>[1]) =>
    edit(fields, patchForDays(element('a', fields), chosen));
  const longer = after({ end: '2026-05-03' });
  expect([longer.start, longer.end, clockOfNode(longer)]).toEqual(['2026-05-01', '2026-05-03', '09:00']);
  const later = after({ start: '2026-05-02' });
  expect([dateOfNode(later), clockOfNode(later)]).toEqual(['2026-05-02', '09:00']);
  expect(after({ start: '' }).start).toBe('');
  expect(after({ start: '' }).moment).toBeFalsy();
});

describeInZones('a moment', () => {
  test('uses local time', () => {
    const node = edit({}, { moment: '2026-07-01T09:30' });
    expect(node.moment).toBe(new Date(2026, 6, 1, 9, 30).toISOString());
    expect(edit({ moment: node.moment }, { moment: '' }).moment).toBeUndefined();
  });
});

describe('the name of an element', () => {
  const portal = element('portal', { submapId: 'map' });
  const bound = element('bound', { functionModelId: 'demut', submapId: 'map' });
  const root = frozen(
    boardOf('root', [portal, bound, element('locked', { locked: true })], { maps: [boardOf('map', [])] }),
  );
  const nodeOf = (board: BoardDocument, id: string) => board.nodes.find((node) => node.id === id)!;
  const at = (nodeId: string, boardId = 'root') => ({ boardId, nodeId });

  test('is that of its sub-board, too', () => {
    const renamed = renameNode(root, at('portal'), ' Haus\nund Hof ');
    expect(nodeOf(renamed, 'portal').text).toBe('Haus und Hof');
    expect(renamed.maps![0]!.title).toBe('Haus und Hof');
  });

  test('is that of all its cards, also when the board itself gets another title', () => {
    const titled = renameBoard(root, 'map', 'Garten');
    expect(titled.maps![0]!.title).toBe('Garten');
    expect(titled.nodes.map(({ text }) => text)).toEqual(['Garten', 'Demut', 'locked']);
    const locked = editStandardElement(root, at('portal'), { locked: true });
    expect(outcome(() => renameBoard(locked, 'map', 'Garten'))).toBe('standard-locked');
    expect(renameBoard(locked, 'root', 'Projekt').title).toBe('Projekt');
    const withTwo = { ...locked, nodes: [...locked.nodes, { ...portal, id: 'second' }] };
    expect(outcome(() => renameNode(withTwo, at('second'), 'Garten'))).toBe('standard-locked');
  });

  test('is shown in the map also when it was typed elsewhere later', () => {
    for (const board of [root, renameNode(root, at('portal'), 'Haus')]) {
      const retitled = editStandardElement(board, at('portal'), { text: 'Garten' });
      expect(elementDisplayName(nodeOf(retitled, 'portal'), retitled)).toBe('Garten');
      expect(retitled.maps![0]!.title).toBe('Garten');
    }
    const inside = renameNode(root, at('portal'), 'Haus');
    const fromInside = replaceSubBoard(inside, ['map'], { ...inside.maps![0]!, title: 'Garten' });
    expect(elementDisplayName(nodeOf(fromInside, 'portal'), fromInside)).toBe('Garten');
    // Other edits keep a display name.
    const named = renameNode(root, at('bound'), 'Bescheidenheit');
    const edited = editStandardElement(named, at('bound'), { fill: '#ffffff' });
    expect(elementDisplayName(nodeOf(edited, 'bound'), edited)).toBe('Bescheidenheit');
  });

  test('is only shown in place of its own when that comes from a definition', () => {
    const renamed = renameNode(root, at('bound'), 'Bescheidenheit');
    expect(nodeOf(renamed, 'bound').text).toBe('Demut');
    expect(renamed.maps![0]!.title).toBe('map');
    expect(elementDisplayName(nodeOf(renamed, 'bound'), renamed)).toBe('Bescheidenheit');

    // Wherever it is typed, and until somebody types its own title, in whatever language.
    const edited = editStandardElement(renamed, at('bound'), { text: 'Bodenhaftung', body: 'Im Hof' });
    expect(nodeOf(edited, 'bound')).toMatchObject({ text: 'Demut', personalNotes: 'Im Hof' });
    expect(elementDisplayName(nodeOf(edited, 'bound'), edited)).toBe('Bodenhaftung');
    const back = renameNode(edited, at('bound'), 'Humility');
    expect(shownName(nodeOf(back, 'bound'), back, 'de')).toBe('Demut');
  });

  test('keeps the lines and the length of a card of the free canvas when it is corrected on the map', () => {
    const list = `Milch\n${'Brot und Salz\n'.repeat(20)}Eier`;
    const board = frozen(boardOf('shop', [element('card', { text: list })]));
    const renamed = (name: string) => nodeOf(renameNode(board, at('card', 'shop'), name), 'card').text;
    expect([renamed(`${list}!`), renamed('Einkauf')]).toEqual([`${list}!`, 'Einkauf']);
  });

  test('stays when the new one is blank, or the element locked', () => {
    expect(renameNode(root, at('portal'), '\t\n')).toBe(root);
    expect(outcome(() => renameNode(root, at('locked'), 'Neu'))).toBe('standard-locked');
  });
});
