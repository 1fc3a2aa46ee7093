import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { type DatedNode, storedDates } from './stored-dates';
import type { BoardDocument, BoardEdge, BoardNode, NodeKind } from './types';

export function createBoard(title: string): BoardDocument {
  const now = new Date().toISOString();
  return {
    format: 'plexa',
    version: 1,
    id: generateId(),
    title,
    isTemplate: false,
    createdAt: now,
    updatedAt: now,
    nodes: [],
    edges: [],
    strokes: [],
    assets: {},
    view: { x: 0, y: 0, zoom: 1 },
    background: 'dots',
    snap: false,
  };
}

/** Defaults that depend on the kind. */
const DEFAULTS_BY_KIND: Partial<Record<NodeKind, Partial<BoardNode>>> = {
  note: { radius: 3, shadow: 'soft' },
  text: { w: 340, h: 100, fill: 'transparent', fontSize: 36, bold: true },
  shape: { align: 'center' },
  symbol: { fill: 'transparent', align: 'center' },
  image: { fill: 'transparent' },
  video: { fill: 'transparent' },
  frame: { w: 650, h: 450, fill: '#d0dab7', stroke: '#52796a', strokeWidth: 1.5, dash: 'dashed' },
};

/** Default background of a folder. */
export const WORK_PAPER = '#fbf5eb';

/** The colour of elements for which nobody has chosen one. */
export const DEFAULT_FILL = '#f6df9d';

/** Doesn't validate: boards are validated as a whole before they are committed. */
export function createNode(kind: NodeKind, x: number, y: number, overrides: Partial<BoardNode> = {}): DatedNode {
  return storedDates({
    ruvKind: '',
    ruvGroup: '',
    id: generateId(),
    kind,
    x,
    y,
    w: 240,
    h: 180,
    rotation: 0,
    text: '',
    body: '',
    shape: 'round',
    fill: DEFAULT_FILL,
    fill2: '#b5d4c5',
    gradient: false,
    stroke: '#203f35',
    strokeWidth: 0,
    dash: 'solid',
    radius: 18,
    opacity: 1,
    shadow: 'none',
    font: 'sans',
    fontSize: 22,
    bold: false,
    italic: false,
    align: 'left',
    color: '#203f35',
    locked: false,
    group: '',
    assetId: '',
    url: '',
    symbol: '✦',
    fit: 'cover',
    focusX: 50,
    focusY: 50,
    brightness: 100,
    saturation: 100,
    contrast: 100,
    blur: 0,
    flip: false,
    loop: false,
    start: '',
    end: '',
    status: 'open',
    priority: false,
    tags: '',
    source: '',
    animation: 'none',
    ...ownValue(DEFAULTS_BY_KIND, kind),
    ...overrides,
  });
}

export function createEdge(from: string, to: string, overrides: Partial<BoardEdge> = {}): BoardEdge {
  return {
    id: generateId(),
    from,
    to,
    label: '',
    effect: '',
    source: '',
    style: 'curve',
    color: '#D99516',
    width: 2,
    date: '',
    ...overrides,
  };
}
