import { anything, type RulesFor, readFields, required } from '../../base/checks';
import { generateId } from '../../base/ids';
import { isPlainObject, type PlainObject, withChecked } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { checkFieldLength } from '../../base/text';
import { RESERVED_GRAPH_IDS } from './graph-id';
import { readGraphNode, readGraphRelation } from './graph-records';
import { notesInCircles } from './note-circles';
import { type ProjectSection, validateProjectSection } from './project-section';
import { readList } from './record-list';
import { validateStructure } from './structure';
import type { GraphNode, GraphRelation, ProjectGraph, ProjectHistoryEntry } from './types';

export const GRAPH_LIMITS = { nodes: 4000, relations: 32_000, history: 200 } as const;

const TOO_LARGE = 'Maximal 4.000 Elemente und 32.000 Beziehungen pro Projekt.';

type Ids = ReadonlySet<string>;

/**
 * Validates a project graph from a file, the store or the boards. Errors that people can cause by choosing a file are
 * whole sentences. The boards in `project.canvas` have a validator of their own.
 */
export const validateGraph = memoizeValidator((value): ProjectGraph => {
  if (!isPlainObject(value) || !Array.isArray(value.nodes) || !Array.isArray(value.relations)) {
    return refuse('Die Datei enthält keinen RuvLocal-Graphen.');
  }
  if (value.version !== undefined && value.version !== 1) refuse('Diese Graph-Version wird nicht unterstützt.');
  const nodes = readList(value.nodes, GRAPH_LIMITS.nodes, readGraphNode, TOO_LARGE);
  const nodeIds = idsOfNodes(nodes);
  const relations = readList(value.relations, GRAPH_LIMITS.relations, readGraphRelation, TOO_LARGE);
  const relationIds = idsOfRelations(relations, nodeIds);

  const graph: ProjectGraph = {
    version: 1,
    id: checkFieldLength(value.id, 150) || generateId(),
    title: checkFieldLength(value.title, 120) || 'Importierte Ordnung',
    nodes,
    relations,
    history: readHistory(value.history),
  };
  if (value.structure !== undefined) graph.structure = validateStructure(value.structure, nodeIds, relationIds);
  const orderIds = new Set(['']);
  for (const order of graph.structure?.orders ?? []) orderIds.add(order.id);
  checkNoteAnchors(nodes, nodeIds, orderIds);
  if (value.project !== undefined) {
    graph.project = validateProjectSection(value.project);
    checkProject(graph.project, nodeIds, relationIds, orderIds);
  }
  return withChecked(value, graph);
});

function idsOfNodes(nodes: readonly GraphNode[]): Ids {
  const ids = new Set<string>();
  for (const { id } of nodes) {
    if (ids.has(id) || RESERVED_GRAPH_IDS.has(id)) refuse(`Doppelte oder reservierte Element-ID: ${id}`);
    ids.add(id);
  }
  return ids;
}

function idsOfRelations(relations: readonly GraphRelation[], nodeIds: Ids): Ids {
  const ids = new Set<string>();
  for (const [index, { id, from, to }] of relations.entries()) {
    if (!nodeIds.has(from) || !nodeIds.has(to)) {
      refuse(`Beziehung ${index + 1} verweist auf ein unbekanntes Element.`);
    }
    if (ids.has(id) || nodeIds.has(id) || RESERVED_GRAPH_IDS.has(id)) {
      refuse('Doppelte oder reservierte Beziehungs-ID.');
    }
    ids.add(id);
  }
  return ids;
}

const HISTORY_RULES: RulesFor<ProjectHistoryEntry> = {
  at: required(anything, '', (at) => checkFieldLength(at, 40)),
  text: required(anything, '', (text) => checkFieldLength(text, 250)),
};

const readHistoryEntry = memoizeValidator((value) => readFields(value as PlainObject, HISTORY_RULES));

/** Boards contain the same list. Entries that aren't records are dropped. */
export const readHistory = memoizeValidator((value): readonly ProjectHistoryEntry[] => {
  const entries = Array.isArray(value) ? value : [];
  if (entries.length > GRAPH_LIMITS.history) refuse('Maximal 200 Verlaufseinträge.');
  return entries.filter(isPlainObject).map((entry) => readHistoryEntry(entry));
});

/** A note's subject is an element or an order; notes about notes must not form a cycle. */
function checkNoteAnchors(nodes: readonly GraphNode[], nodeIds: Ids, orderIds: Ids): void {
  const anchors = new Map<string, string>();
  for (const { id, annotationOf, annotationOrder } of nodes) {
    if (annotationOrder !== undefined && (annotationOf !== undefined || !orderIds.has(annotationOrder))) {
      refuse('note-anchor');
    }
    if (annotationOf === undefined) continue;
    if (!nodeIds.has(annotationOf)) refuse('note-anchor');
    anchors.set(id, annotationOf);
  }
  if (notesInCircles(anchors).size > 0) refuse('note-anchor');
}

function checkProject(project: ProjectSection, nodeIds: Ids, relationIds: Ids, orderIds: Ids): void {
  const { dynamics, vanta, functionBlocks = [] } = project;
  if (dynamics?.levels.some(({ order }) => !orderIds.has(order))) refuse('dynamics-order');
  if (dynamics?.effects.some(({ relation }) => relation !== '' && !relationIds.has(relation))) {
    refuse('dynamics-relation');
  }
  if (vanta?.entries.some(({ context }) => !orderIds.has(context))) refuse('word-context');
  const isKnown = functionBlocks.every(
    ({ id, edge, order }) => nodeIds.has(id) && !nodeIds.has(edge) && !relationIds.has(order),
  );
  if (!isKnown) refuse('function-reference');
}
