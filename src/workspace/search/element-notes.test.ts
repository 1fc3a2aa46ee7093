import { expect, test } from 'vitest';
import { localDateOf } from '../../base/dates';
import { buildCollectionTree } from '../../model/collection/element-tree';
import type { FunctionalRecord } from '../../model/records/functional-record';
import { projectOf } from '../../testing/boards';
import { elementNotes } from './element-notes';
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
      Brief: { categories: ['notes'] },
      Zahnarzt: { node: { start: `${nextYear}-02-14` }, categories: ['notes'] },
      Einkauf: { node: { kind: 'list', body: '[ ] Milch' }, categories: ['notes'] },
    },
    { assets: { a: { id: 'a', name: 'a.pdf', mime: 'application/pdf', src: 'data:application/pdf;base64,AAAA' } } },
  );
  const tree = buildCollectionTree(root);
  const notes = tree.all.map((item) => elementNotes(item, folderTitles(tree).get(item.key), 'de').join(' · '));
  expect(notes).toEqual([
    'Ordner · 2 Elemente',
    'PDF · in Garten',
    `Aufgabe · bis 14. Februar ${nextYear}`,
    'Text',
    'Termin',
    'Liste',
  ]);
});
