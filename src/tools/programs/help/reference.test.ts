import { expect, test } from 'vitest';
import { isPlainObject } from '../../../base/json';
import type { BoardDocument } from '../../../model/board/types';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { namedThings } from '../../../model/script/named-things';
import { portalsOf } from '../../../model/script/portals';
import { applyProgram, previewProgram } from '../../../model/script/programs-on-board';
import { richProject } from '../../../testing/rich-project';
import { findGap, insertLines, insertReferences } from './compose';
import { linesOf, programReference, type ReferenceEntry } from './reference';

const project = richProject();

/** Inserts an example, and chooses a different thing for each of its gaps. */
function compose(entry: ReferenceEntry): string {
  // The last ones lie on other boards, so that moving one changes something.
  const things = [...namedThings(project)].reverse();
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
)('%s: the example runs once its gaps are filled, and the preview names exactly what it changes', (_, entry) => {
  expect(entry.meaning).toBeTruthy();
  const source = compose(entry);
  // Only texts of the person's own may be open.
  expect(source).not.toMatch(/[a-z]\?/i);

  const { removed, added, changed } = previewProgram(project, source).changes;
  const named = new Set([...removed, ...added, ...changed].map(({ id }) => id));
  expect(named).toEqual(differences(project, applyProgram(project, source).root));
});

/** The ids of everything by which two versions of a project differ; an empty one for the project itself. */
function differences(before: BoardDocument, after: BoardDocument): Set<string> {
  const [former, latter] = [partsOf(before), partsOf(after)];
  const isGone = (id: string) => former.has(id) && !latter.has(id);
  const lost = boardTreeToGraph(before).relations.filter(({ from, to }) => isGone(from) || isGone(to));
  const withElements = new Set(lost.map(({ id }) => id));
  const differing = [...new Set([...former.keys(), ...latter.keys()])].filter(
    (id) => !withElements.has(id) && JSON.stringify(former.get(id)) !== JSON.stringify(latter.get(id)),
  );
  // An order and the element that opens it are one thing.
  const portals = new Map([...portalsOf(boardTreeToGraph(before)), ...portalsOf(boardTreeToGraph(after))]);
  return new Set(differing.map((id) => portals.get(id) ?? id));
}

/** What is derived from the boards, and the log of programs. */
const DERIVED = new Set(['id', 'history', 'canvas', 'links', 'revision', 'runs', 'edgePresentation']);

/** All data of a stored project by the id of the thing that it belongs to. */
function partsOf(root: BoardDocument): Map<string, unknown[]> {
  const parts = new Map<string, unknown[]>();
  const add = (owner: string, part: unknown) => parts.set(owner, [...(parts.get(owner) ?? []), part]);
  const visit = (data: object) => {
    for (const [name, value] of Object.entries(data)) {
      if (DERIVED.has(name)) continue;
      if (name === 'memberships') for (const [id, order] of Object.entries(value)) add(id, order || undefined);
      else if (name === 'vanta') for (const { id } of value.entries) add(id, 'word');
      else if (['structure', 'project', 'extensions'].includes(name)) visit(value);
      else if (!Array.isArray(value)) add('', { [name]: value });
      else {
        for (const record of value) {
          const { id = '', node = id, target = id } = isPlainObject(record) ? (record as Record<string, string>) : {};
          add(name === 'conditions' ? target : node, record);
        }
      }
    }
  };
  visit(boardTreeToGraph(root));
  return parts;
}
