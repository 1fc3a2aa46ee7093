import type { BoardDocument } from '../model/board/types';
import { validateBoardTree } from '../model/board/validate-tree';
import { boardTreeToGraph } from '../model/convert/board-tree-to-graph';
import { projectCore } from '../model/convert/strip-core';
import { randomProject } from './random-project';

const DAY = '2026-03-01T09:00:00.000Z';
const evidence = { source: 'Buch', location: 'S. 3', confidence: 1, status: 'confirmed' };
const variable = (id: string, value: unknown) => ({
  ...{ id, value, unit: '', measurement: '', source: 's', origin: 'assumed' },
});
const time = { version: 1, unit: 'h', elapsed: 0, levels: [], effects: [], aggregates: [] };

/** A project that uses all features. */
export const richProject = (): BoardDocument => withStoredParts(randomProject(17, 90));

/** Adds what only the graph can store. */
export function withStoredParts(root: BoardDocument): BoardDocument {
  const core = projectCore(boardTreeToGraph(root));
  const [node, order] = [core.nodes[0]!.id, core.structure!.orders[0]!.id];
  const elsewhere = Object.keys(core.structure!.memberships).find((id) => core.structure!.memberships[id] === order);
  const connection = core.relations[0]!.id;
  const between = { id: 'between', from: node, to: elsewhere, label: 'weit', effect: '', evidence, future: 1 };
  const ruvCore = {
    ...core,
    future: { deep: [1] },
    relations: [...core.relations, between],
    structure: {
      ...core.structure,
      conditions: [
        { id: 'c1', target: node, kind: 'element', text: 'hell', state: 'met', evidence },
        { id: 'c2', target: connection, kind: 'relation', text: 'eng', state: 'open', evidence },
      ],
      perspectives: [{ id: 'p', title: 'Von oben', observer: 'ich', reference: '' }],
      events: [{ id: 'e', node, order, perspective: 'p', at: DAY, status: 'offen', note: '' }],
    },
    project: {
      ...core.project,
      revision: 4,
      context: { question: 'Warum?', boundary: '', period: '', observer: '', mood: 'kept' },
      sources: [
        { id: 's', title: 'Buch', location: '', original: '', language: 'de', version: '', kind: 'document', at: DAY },
      ],
      variables: [
        variable('w', 5),
        variable('c', true),
        variable('state', null),
        variable('v', null),
        variable('t', 0),
      ],
      functionBlocks: [
        {
          ...{
            version: 1,
            id: node,
            template: 'geduld',
            timeOrigin: 0,
            clockUnit: 'min',
            order: 'o',
            edge: connection,
          },
          slots: { window: 'w', condition: 'c', state: 'state', value: 'v', elapsed: 't' },
        },
      ],
      programs: [{ id: 'program', title: 'Lauf', source: 'PRINT 1' }],
      dynamics: { ...time, levels: [{ id: 'l', order, title: 'Tag', question: '', variables: ['v'], rhythm: null }] },
      timeRuns: [{ from: 0, to: 1, step: 1, unit: 'h', trace: [], input: { variables: [], dynamics: time } }],
      extensions: { edgePresentation: { between: root.edges[0] }, mood: 'kept' },
    },
  };
  return validateBoardTree({ ...root, ruvCore });
}
