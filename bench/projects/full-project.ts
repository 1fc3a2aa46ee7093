import { createBoard, createNode } from '../../src/model/board/create';
import type { BoardAsset, BoardDocument, BoardEdge, BoardNode, BoardStroke } from '../../src/model/board/types';
import { validateBoardTree } from '../../src/model/board/validate-tree';
import { type ElementKey, elementKey } from '../../src/model/records/element-ref';
import type { FunctionalRecord } from '../../src/model/records/functional-record';

/** The contents of a project of maximum size, equally distributed over its boards. */
const FULL = { boards: 64, elements: 4000, bytes: 60 * 1024 * 1024, points: 250_000 };
const POINTS_OF_A_STROKE = 1000;
const BRANCHES = 8;

/** A project with a share of the maximum size. */
export function fullProject(share: number): BoardDocument {
  const count = Math.ceil(FULL.boards * share);
  const part = (whole: number) => Math.floor((whole * share) / count);
  const boards = Array.from({ length: count }, (_, at) => {
    const doors = Math.min(BRANCHES, Math.max(0, count - 1 - at * BRANCHES));
    return boardWith(`board-${at}`, at, {
      doors,
      elements: part(FULL.elements),
      bytes: part(FULL.bytes),
      points: part(FULL.points),
    });
  });
  const root = nest(boards, 0);
  return validateBoardTree({ ...root, mainmap: recordsOf(boards) });
}

/** Nests the boards: each contains the next eight. */
function nest(boards: readonly BoardDocument[], at: number): BoardDocument {
  const below = boards.slice(at * BRANCHES + 1, (at + 1) * BRANCHES + 1);
  const maps = below.map((_, index) => nest(boards, at * BRANCHES + 1 + index));
  return { ...boards[at]!, maps };
}

interface Contents {
  doors: number;
  elements: number;
  bytes: number;
  points: number;
}

function boardWith(id: string, at: number, { doors, elements, bytes, points }: Contents): BoardDocument {
  const nodes = Array.from({ length: elements }, (_, index): BoardNode => {
    const door = index < doors ? { submapId: `board-${at * BRANCHES + 1 + index}` } : {};
    const overrides = { id: `${id}-node-${index}`, text: `Element ${index}`, body: `Auf ${id}`, ...door };
    return createNode(index < doors ? 'map' : 'note', index * 30, index * 20, overrides);
  });
  const edges = nodes.slice(1, 10).map(
    (node, index): BoardEdge => ({
      id: `${id}-edge-${index}`,
      from: nodes[index]!.id,
      to: node.id,
      label: 'führt zu',
      effect: '',
      source: '',
      style: 'curve',
      color: '#D99516',
      width: 2,
      date: '',
    }),
  );
  const file = fileOf(`${id}-file`, bytes);
  const picture = createNode('file', 0, 0, { id: `${id}-node-picture`, assetId: file.id });
  return {
    ...createBoard(`Tafel ${at}`),
    id,
    nodes: [...nodes.slice(0, -1), picture],
    edges,
    strokes: strokesOf(id, points),
    assets: { [file.id]: file },
  };
}

function fileOf(id: string, bytes: number): BoardAsset {
  const head = 'data:image/jpeg;base64,';
  return { id, name: `${id}.jpg`, mime: 'image/jpeg', src: head + 'k9Zq'.repeat((bytes - head.length) / 4) };
}

function strokesOf(id: string, points: number): BoardStroke[] {
  const strokes = Math.ceil(points / POINTS_OF_A_STROKE);
  return Array.from({ length: strokes }, (_, at) => ({
    id: `${id}-stroke-${at}`,
    color: '#203f35',
    width: 4,
    opacity: 1,
    brush: 'pen',
    points: Array.from({ length: Math.floor(points / strokes) }, (_, index) => ({
      x: index,
      y: Math.round(200 * Math.sin(index / 40)),
    })),
  }));
}

function recordsOf(boards: readonly BoardDocument[]) {
  const keys = boards.flatMap(({ id, nodes }) => nodes.map((node) => elementKey({ boardId: id, nodeId: node.id })));
  const tableOf = <T>(entry: (index: number) => T): Record<ElementKey, T> =>
    Object.fromEntries(keys.map((key, at) => [key, entry(at)]));
  const fact = { origin: 'file', confirmed: true } as const;
  const recordAt = (index: number): FunctionalRecord => ({
    amount: index,
    views: { bib: { position: index } },
    element: {
      version: 1,
      kind: 'document',
      visibility: 'personal',
      facts: [
        { ...fact, property: 'title', value: `Seite ${index}` },
        { ...fact, property: 'pages', value: index },
      ],
    },
  });
  return {
    version: 1,
    theme: 'cream',
    standardOrders: { version: 1, records: tableOf((index) => ({ favorite: index % 9 === 0 })) },
    functionalWorkspace: {
      version: 1,
      visible: ['bib'],
      assignments: tableOf(() => ['bib', 'notes']),
      records: tableOf(recordAt),
    },
  };
}
