import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { updateFunctionalRecord } from '../edit/update-record';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { type ImportableEntry, importCatalogueEntry } from './import-entry';

const entry: ImportableEntry = {
  id: 'korvo:x',
  title: 'Ein Werk',
  url: 'https://example.org',
  source: 'Verlag',
  language: 'de',
};
const root = frozen(boardOf('root', [element('note'), element('own', { url: 'https://example.org/' }, 'link')]));
const own = { boardId: 'root', nodeId: 'own' };
const base = { version: 1, kind: 'link', visibility: 'personal' } as const;

test('an entry becomes a single element that stores its origin', () => {
  const empty = boardOf('root', []);
  const { root: next, ref, node, reused } = importCatalogueEntry(empty, 'bib', entry);
  expect(reused).toBe(false);
  expect(node).toMatchObject({ kind: 'link', text: 'Ein Werk', url: 'https://example.org/' });
  expect(functionalRecordOf(next, ref).element).toEqual({
    ...base,
    importId: 'catalogue:korvo:x',
    sourceURI: 'https://example.org',
    originSource: 'Verlag',
    facts: [{ property: 'language', value: 'de', origin: 'source', confirmed: true, source: 'Verlag' }],
  });
  const again = importCatalogueEntry(next, 'bib', { ...entry, url: 'https://example.org/moved' });
  expect(again).toMatchObject({ ref, reused: true });
  expect(again.root).toBe(next);
});

test('an existing element with the same address is reused', () => {
  const { root: next, ref, reused } = importCatalogueEntry(root, 'bib', entry);
  expect({ ref, reused }).toEqual({ ref: own, reused: true });
  expect(functionalWorkspaceOf(next).assignments).toEqual({ '["root","own"]': ['bib'] });
  expect(functionalRecordOf(next, own).element).toMatchObject({
    importId: 'catalogue:korvo:x',
    originSource: 'Verlag',
  });
});

test.each<[string, Partial<ElementStandard>]>([
  ['was derived from another element', { sourceRef: { boardId: 'root', nodeId: 'note' } }],
  ['is the output of a tool', { sourceLocator: 'producer-item:1' }],
  ['is a fragment of an entry', { sourceLocator: 'atlas-derived:fragment:1' }],
])('but not when it %s', (_, fields) => {
  const taken = updateFunctionalRecord(root, own, { element: { ...base, ...fields } });
  expect(importCatalogueEntry(taken, 'bib', entry).reused).toBe(false);
});

test('an entry without an address never matches a plain note', () => {
  expect(importCatalogueEntry(root, 'apps', { id: 'korvo:y', title: 'Y' }).reused).toBe(false);
});

test.each([
  [{ url: 'https://example.org/a.PDF?download' }, 'document'],
  [{ url: 'https://example.org/a.pdf', kind: 'data' }, 'data'],
  [{ url: 'https://example.org/pdf' }, 'link'],
] as const)('%o is a %s', (fields, kind) => {
  const { root: next, ref } = importCatalogueEntry(boardOf('root', []), 'bib', { id: 'x', title: 'X', ...fields });
  expect(functionalRecordOf(next, ref).element?.kind).toBe(kind);
});

test('the length of ids is limited', () => {
  const take = (id: string) => outcome(() => importCatalogueEntry(root, 'bib', { ...entry, id }).reused);
  expect(['', 'x'.repeat(451), 'x'.repeat(450)].map(take)).toEqual(['element-importId', 'element-importId', true]);
});
