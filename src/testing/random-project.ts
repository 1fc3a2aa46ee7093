import { createBoard, createNode } from '../model/board/create';
import type { BoardAsset, BoardDocument, BoardEdge, BoardNode, BoardStroke, NodeKind } from '../model/board/types';
import { validateBoardTree } from '../model/board/validate-tree';
import { boardTreeToGraph } from '../model/convert/board-tree-to-graph';
import { renewWords } from '../model/convert/word-entries';
import type { LexicalSnapshot } from '../model/graph/word-model';
import { elementKey } from '../model/records/element-ref';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../model/records/limits';

/** A seeded random number generator. */
export class Chance {
  private state: number;

  constructor(seed: number) {
    this.state = seed;
  }

  next(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  below(limit: number): number {
    return Math.floor(this.next() * limit);
  }

  pick<T>(list: readonly T[]): T {
    return list[this.below(list.length)]!;
  }
}

const DAY = '2026-03-01T09:00:00.000Z';
const evidence = { source: '', location: 'Buch', confidence: 0.5, status: 'confirmed' } as const;
const word = { kind: 'element', form: 'Wort', meaning: '', context: '', source: '', aliases: ['W'] } as const;
const dictra: LexicalSnapshot = {
  ...{ dataset: 'de-0.2', entry: 1, word: 'gehen', form: 'gehen', pos: 'verb', sense: 0, meaning: 'zu Fuß' },
  ...{ senseLabel: '', excerpt: false },
} as const;

/** Creators for all kinds of elements with their optional fields. */
const ELEMENTS: readonly ((chance: Chance, index: number) => Partial<BoardNode>)[] = [
  () => ({ text: 'Notiz', body: 'Ein Gedanke.' }),
  () => ({ text: ' ', symbol: '' }),
  () => ({ text: `  ${'Lange Reihe 🌱 '.repeat(12)}` }),
  () => ({ kind: 'task', start: '2026-04-01', end: '2026-04-02', status: 'done', priority: true }),
  () => ({ moment: DAY, reminderEnabled: true, start: '2026-03-01', status: 'progress' }),
  () => ({ source: 'Buch', ruvEvidence: { ...evidence, source: 'Heft' }, ruvKind: 'idea', ruvGroup: 'Küche' }),
  () => ({
    personalNotes: 'für mich',
    customElement: true,
    operation: { version: 1, type: 'countdown', params: {}, state: { left: [3, { deep: true }] }, outputs: {} },
  }),
  () => ({ customElement: false, autoNamed: true, tags: 'a, b', url: 'https://example.org/' }),
  () => ({ dictra }),
  () => ({ officialDefinitionId: 'ruv-metamodel-v1:grenze', definitionLocale: 1 }),
  (_, index) => ({ text: 'Wort', word: { id: `word-${index}`, ...word } }),
  () => ({ text: 'Geteilt', word: { id: 'shared', ...word } }),
  () => ({ kind: 'image', assetId: 'picture', elementPresentation: { axis: 'vertical', steps: 4, surface: 'inner' } }),
  () => ({ future: { deep: [1, null] } }) as Partial<BoardNode>,
  (chance) => ({ noteFor: { board: `board-${chance.below(4)}`, element: `n${chance.below(9)}` } }),
  (chance) => ({ noteFor: { board: `board-${chance.below(9)}` } }),
];

/** Ids that repeat on every board, and some that a table without own-key lookup would confuse. */
const nodeId = (index: number) => ['ORDNUNG', 'constructor', 'toString', '7'][index - 3] ?? `n${index}`;

interface Draft {
  id: string;
  depth: number;
  nodes: BoardNode[];
  below: Draft[];
}

/** A valid project with `size` elements on up to 64 boards, using all features. */
export function randomProject(seed: number, size: number): BoardDocument {
  const chance = new Chance(seed);
  const boards: Draft[] = [{ id: 'board-0', depth: 0, nodes: [], below: [] }];
  const addNode = (board: Draft, { kind = 'note', ...fields }: Partial<BoardNode>) => {
    const place = () => chance.below(20_000) / 10 - 1000;
    board.nodes.push(createNode(kind as NodeKind, place(), place(), { ...fields, id: nodeId(board.nodes.length) }));
  };
  const withRoom = (fits: (board: Draft) => boolean) =>
    chance.pick(boards.filter((board) => board.nodes.length < BOARD_LIMITS.nodes && fits(board)));

  const wanted = Math.min(BOARD_TREE_LIMITS.maps, Math.ceil(size / 12));
  for (let index = 0; index < size; index += 1) {
    if (boards.length < wanted && (chance.next() < 0.2 || size - index <= wanted - boards.length)) {
      const parent = withRoom(({ depth }) => depth < BOARD_TREE_LIMITS.depth);
      const board = { id: `board-${boards.length}`, depth: parent.depth + 1, nodes: [], below: [] };
      addNode(parent, { kind: 'map', text: `Ordnung ${boards.length}`, submapId: board.id });
      parent.below.push(board);
      boards.push(board);
    } else {
      const board = withRoom(() => true);
      const isFrame = board.nodes.length === 1;
      const group = chance.next() < 0.3 ? 'n1' : '';
      addNode(board, isFrame ? { kind: 'frame' } : { group, ...chance.pick(ELEMENTS)(chance, index) });
    }
  }
  const root = finishBoard(boards[0]!, chance);
  const project = validateBoardTree({
    ...root,
    mainmap: randomRecords(boards, chance),
    ruvHistory: [{ at: DAY, text: 'angelegt' }],
  });
  // The words of elements follow their texts, as after the first save.
  return validateBoardTree(renewWords(project, boardTreeToGraph(project)));
}

function finishBoard({ id, nodes, below }: Draft, chance: Chance): BoardDocument {
  const picture: BoardAsset = {
    id: 'picture',
    name: `Bild ${nodes.length}`,
    mime: 'image/png',
    src: 'data:image/png;base64,iVBO',
  };
  return {
    ...createBoard(chance.pick(['Tafel', ' ', ''])),
    id,
    createdAt: DAY,
    updatedAt: DAY,
    nodes,
    edges: nodes.slice(1).map((node, index) => randomEdge(`n${index}`, node.id, chance.pick(nodes).id, chance)),
    strokes: [randomStroke(chance)],
    assets: { picture },
    ...(below.length > 0 && { maps: below.map((board) => finishBoard(board, chance)) }),
  };
}

function randomEdge(id: string, from: string, to: string, chance: Chance): BoardEdge {
  const look = { source: 'Buch', style: 'ribbon', color: '#123456', width: 3, date: '' } as const;
  const factors = {
    direction: 'limits',
    strength: 0.5,
    period: '',
    balancePoint: '',
    conditions: '',
    current: null,
    target: 1,
    scale: null,
  } as const;
  return {
    ...{ id, from, to, label: chance.pick(['', 'führt zu']), effect: 'mehr', ...look },
    ...chance.pick([{}, { flowPort: 'out' }, { factors }, { ruvEvidence: evidence }]),
  };
}

function randomStroke(chance: Chance): BoardStroke {
  const points = Array.from({ length: 3 }, () => ({ x: chance.below(100), y: chance.below(100), pressure: 0.5 }));
  return { id: 's', color: '#000000', width: 2, opacity: 1, brush: 'pen', points };
}

function randomRecords(boards: readonly Draft[], chance: Chance): BoardDocument['mainmap'] {
  const refs = boards.flatMap(({ id, nodes }) => nodes.map((node) => ({ boardId: id, nodeId: node.id })));
  const version = { id: 'v1', mime: 'image/png', name: 'alt', createdAt: DAY, assetId: 'picture' };
  const standard = { version: 1, kind: 'image', visibility: 'personal', versions: [version] } as const;
  const records = refs.map((ref, index) => [
    elementKey(ref),
    chance.next() < 0.3 ? { element: standard } : { amount: index, packageParent: chance.pick(refs) },
  ]);
  return {
    version: 1,
    theme: 'cream',
    elementRefs: [refs[0]!],
    priorityScopes: { 'board-1/n1': { refs: [chance.pick(refs)], ids: ['n0'] } },
    standardOrders: { version: 1, records: {} },
    functionalWorkspace: { version: 1, visible: ['bib'], assignments: {}, records: Object.fromEntries(records) },
  };
}
