/*
 * Builds empty graphs and single nodes with fresh ids; a new node isn't added to a graph here.
 */
import { generateId } from '../../base/ids';
import type { GraphNode, ProjectGraph } from './types';

export function createGraph(title = 'Meine Ordnung'): ProjectGraph {
  return { version: 1, id: generateId(), title, nodes: [], relations: [], history: [] };
}

/** Nine positions from the centre outwards; a tenth node gets the first position again. */
const PATTERN = [
  { x: 50, y: 46 },
  { x: 20, y: 20 },
  { x: 80, y: 20 },
  { x: 20, y: 80 },
  { x: 80, y: 80 },
  { x: 50, y: 17 },
  { x: 50, y: 83 },
  { x: 20, y: 49 },
  { x: 80, y: 49 },
] as const;

export function defaultPlace(index: number): { x: number; y: number } {
  // The index must be a whole number from zero: 9 gives 9 % 9 = 0, but -1 stays -1 and finds no
  // position.
  return PATTERN[index % PATTERN.length]!;
}

export function createGraphNode(label: string, kind: string, index: number): GraphNode {
  // The label is trimmed before it is cut, so blanks in front don't use up its 120 characters.
  return {
    id: generateId(),
    label: label.trim().slice(0, 120),
    kind,
    notes: '',
    status: 'offen',
    date: '',
    priority: 'normal',
    group: '',
    ...defaultPlace(index),
    evidence: { source: 'Eigene Eingabe', location: 'Manuell angelegt', confidence: null, status: 'confirmed' },
  };
}
