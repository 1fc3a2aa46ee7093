import { expect, test } from 'vitest';
import { renameNode } from '../../model/board/naming';
import { listVersionedUploads } from '../../model/operations/top-level-elements';
import { functionalWorkspaceOf } from '../../model/records/functional-workspace';
import { boardOf, element } from '../../testing/boards';
import { propsFor } from '../../testing/studio-for';
import { type ImportProgress, type ImportTarget, importFiles } from './import-files';

const FILES = [
  new File(['Brot und Milch'], 'liste.txt'),
  new File(['MZ'], 'setup.exe'),
  new File(['Datum;Betrag\n2026-01-02;12,50'], 'ausgaben.csv'),
];

function project() {
  const studio = propsFor(boardOf('garden', [element('beet')]));
  const progress: ImportProgress[] = [];
  const bring = (target: ImportTarget = {}, meanwhile = () => {}) =>
    importFiles(studio.props(), FILES, target, (step) => {
      progress.push(step);
      if (step.done === 2) meanwhile();
    });
  const titles = () => listVersionedUploads(studio.getRoot()).map(({ title }) => title);
  return { studio, progress, bring, titles };
}

test('files come in together, as one step to undo, and a refused one keeps nobody out', async () => {
  const { studio, progress, bring, titles } = project();
  const change = () => studio.changeBoard(renameNode(studio.getBoard(), 'beet', 'Hochbeet'));
  expect(await bring({ material: 'documents' }, change)).toEqual(['setup.exe']);
  expect(progress.map(({ done, name, refused }) => [done, name, ...refused])).toEqual([
    [0, 'liste.txt'],
    [1, 'setup.exe'],
    [2, 'ausgaben.csv', 'setup.exe'],
  ]);
  expect(titles()).toEqual(['liste.txt', 'ausgaben.csv']);
  const { records } = functionalWorkspaceOf(studio.getRoot());
  expect(Object.values(records).map(({ orderMaterial }) => orderMaterial)).toEqual(['documents', 'documents']);
  // What the person did meanwhile is still there.
  expect(studio.getBoard().nodes[0]?.text).toBe('Hochbeet');

  studio.undo();
  expect(titles()).toEqual([]);
  expect(studio.getBoard().nodes[0]?.text).toBe('Hochbeet');
});

test('files that were picked for one project never land in another', async () => {
  const { studio, bring, titles } = project();
  const refused = await bring({}, () => studio.setRoot(boardOf('kitchen', [])));
  expect(refused.toSorted()).toEqual(['ausgaben.csv', 'liste.txt', 'setup.exe']);
  expect(titles()).toEqual([]);
});
