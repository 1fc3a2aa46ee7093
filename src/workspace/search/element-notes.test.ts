import { expect, test } from 'vitest';
import { localDateOf } from '../../base/dates';
import { buildCollectionTree } from '../../model/collection/element-tree';
import { setStandardRecord } from '../../model/element/standard-record';
import type { FunctionalRecord } from '../../model/records/functional-record';
import { projectOf } from '../../testing/boards';
import { elementNotes } from '../../ui/records/element-notes';
import { folderTitles } from './find-elements';

test('the second line shows an element’s kind and a distinguishing detail', () => {
  const garden = { boardId: 'root', nodeId: 'Garten' };
  const inGarden: FunctionalRecord = { packageParent: garden };
  const nextYear = Number(localDateOf(Date.now()).slice(0, 4)) + 1;
  const root = projectOf(
    {
      Garten: { categories: ['files'] },
      Plan: { node: { assetId: 'a' }, record: inGarden, categories: ['bib'] },
      Schere: {
        node: { kind: 'task', start: `${nextYear}-02-14` },
        record: inGarden,
        categories: ['tasks'],
      },
      Umzug: { node: { kind: 'task', start: `${nextYear}-02-14`, end: `${nextYear}-02-16` }, categories: ['tasks'] },
      Brief: { categories: ['notes'] },
      Anne: { record: inGarden, categories: ['notes'] },
      Atlas: {
        record: { ...inGarden, element: { version: 1, kind: 'text', visibility: 'public' } },
        categories: ['notes'],
      },
      Zahnarzt: {
        node: { start: `${nextYear}-02-14`, moment: new Date(`${nextYear}-02-14T23:00`).toISOString() },
        categories: ['notes'],
      },
      Gehalt: { node: { start: `${nextYear}-02-14` }, categories: ['notes'] },
      Medizin: {
        node: { start: `${nextYear}-02-14` },
        record: { mapline: { role: 'reminder' }, element: { version: 1, kind: 'event', visibility: 'personal' } },
        categories: ['time'],
      },
      Einkauf: { node: { kind: 'list', body: '[ ] Milch' }, categories: ['notes'] },
      Beet: { node: { kind: 'task', start: `${nextYear}-02-14`, status: 'done' }, categories: ['tasks'] },
      Laube: { categories: ['notes'] },
      'example.org': { node: { kind: 'link', url: 'https://example.org/k%C3%BCche/regal?s=2' }, categories: ['files'] },
      Seminar: { node: { start: `${nextYear}-02-14`, url: 'https://example.org/raum' }, categories: ['notes'] },
      Einfall: {
        node: { start: `${nextYear}-02-14` },
        record: { mapline: { role: 'thought' } },
        categories: ['notes'],
      },
    },
    { assets: { a: { id: 'a', name: 'a.pdf', mime: 'application/pdf', src: 'data:application/pdf;base64,AAAA' } } },
  );
  const known = [
    ['Anne', { contact: { phone: '0151 23456789' } }],
    ['Gehalt', { finance: { amount: 2400 } }],
    ['Laube', { archived: true }],
    ['Seminar', { recurrence: 'weekly' }],
  ] as const;
  const tree = buildCollectionTree(
    known.reduce((now, [nodeId, record]) => setStandardRecord(now, { boardId: 'root', nodeId }, record), root),
  );
  const seminar = tree.all.find(({ title }) => title === 'Seminar')!;
  expect(elementNotes(seminar, '', 'de', `${nextYear}-02-21`)).toEqual(['Termin', '21. Februar']);
  const notes = tree.all.map((item) => elementNotes(item, folderTitles(tree).get(item.key), 'de').join(' · '));
  expect(notes).toEqual([
    'Ordner · 4 Elemente',
    'PDF · in Garten',
    `Aufgabe · bis 14. Februar ${nextYear}`,
    `Aufgabe · bis 16. Februar ${nextYear}`,
    'Notiz',
    'Kontakt · in Garten',
    'Text · in Garten',
    `Termin · 14. Februar ${nextYear} · 23:00`,
    `Betrag · 2.400,00\u00a0€ · 14. Februar ${nextYear}`,
    `Erinnerung · 14. Februar ${nextYear}`,
    'Liste',
    'Aufgabe · Erledigt',
    'Notiz · Archiv',
    'Link · küche/regal?s=2',
    `Termin · 14. Februar ${nextYear}`,
    'Notiz',
  ]);
});
