import { expect, test } from 'vitest';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { namedThings } from '../../../model/script/named-things';
import { applyProgram } from '../../../model/script/programs-on-board';
import { changePrograms } from '../../../model/script/stored-programs';
import { boardOf, element } from '../../../testing/boards';
import { findGap, insertLines, insertReferences } from './compose';
import { linesOf, programReference, type ReferenceEntry } from './reference';

const project = changePrograms(
  validateBoardTree(
    boardOf('home', [element('rent'), element('plan'), element('flat', { submapId: 'in-flat' }, 'map')], {
      maps: [boardOf('in-flat', [])],
    }),
  ),
  () => [{ id: 'p', title: 'Programm', source: 'PRINT 1' }],
);

/** Inserts an example, and chooses a different thing for each of its gaps. */
function compose(entry: ReferenceEntry): string {
  const things = [...namedThings(project)];
  let writing = insertLines({ text: '', from: 0, to: 0 }, linesOf(entry));
  for (let gap = findGap(writing); gap?.type; gap = findGap(writing)) {
    const { type } = gap;
    const [thing] = things.splice(
      things.findIndex((candidate) => candidate.type === type),
      1,
    );
    writing = insertReferences(writing, type, [thing!.id]);
  }
  return writing.text;
}

test.each(
  programReference('ar').flatMap(({ entries }) =>
    entries.map((entry) => [entry.example.replace(/\n.*/s, ''), entry] as const),
  ),
)('%s: the example runs once its gaps are filled', (_, entry) => {
  expect(entry.meaning).toBeTruthy();
  const source = compose(entry);
  // Only texts of the person's own may be open.
  expect(source).not.toMatch(/[a-z]\?/i);
  applyProgram(project, source);
});
