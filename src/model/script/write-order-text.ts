import type { GraphNode, GraphRelation, ProjectGraph } from '../graph/types';
import { ORDER_FIELDS, STRUCTURE_LISTS } from './order-fields';

/** Writes a graph as readable lines. Data without a line format is added as an extension. */
export function writeGraphText(graph: ProjectGraph, includeCanvas = true): string {
  const { version: _, id, title, nodes, relations, history, structure, project, ...others } = graph;
  const { canvas, ...section } = project ?? {};
  return [
    `ORDNUNG ${json(title)}`,
    'MASKE RUVLOCAL',
    fieldLine('ORDNUNG', 'id', id),
    fieldLine('ORDNUNG', 'history', history),
    ...nodes.flatMap(elementLines),
    ...relations.flatMap(relationLines),
    ...(structure ? structureLines(structure) : []),
    ...(project ? [`PROJEKT ${json(includeCanvas ? project : section)}`] : []),
    ...extensionLines('ORDNUNG', others),
    ...nodes.flatMap((node) => extensionLines(json(node.id), without(node, 'id', 'label', ...ORDER_FIELDS.element))),
    ...relations.flatMap((relation) =>
      extensionLines(json(relation.id), without(relation, 'id', 'from', 'to', 'label', ...ORDER_FIELDS.relation)),
    ),
  ].join('\n');
}

const json = (value: unknown): string => JSON.stringify(value);

const fieldLine = (id: string, field: string, value: unknown) => `FELD ${id}.${field} = ${json(value)}`;

function without(record: object, ...fields: readonly string[]): object {
  return Object.fromEntries(Object.entries(record).filter(([field]) => !fields.includes(field)));
}

function extensionLines(id: string, others: object): string[] {
  return Object.keys(others).length > 0 ? [`ERWEITERUNG ${id} ${json(others)}`] : [];
}

function elementLines(node: GraphNode): string[] {
  const id = json(node.id);
  return [
    `ELEMENT ${id} ${json(node.label)}`,
    ...ORDER_FIELDS.element.map((field) => fieldLine(id, field, node[field])),
  ];
}

function relationLines(relation: GraphRelation): string[] {
  const id = json(relation.id);
  return [
    `BINDUNG ${id} ${json(relation.from)} -> ${json(relation.to)} : ${json(relation.label)}`,
    ...ORDER_FIELDS.relation.map((field) => fieldLine(id, field, relation[field])),
  ];
}

function structureLines(structure: NonNullable<ProjectGraph['structure']>): string[] {
  const { version: _, orders, memberships, conditions, events, perspectives, ...others } = structure;
  return [
    'STRUKTUR 1',
    ...STRUCTURE_LISTS.flatMap(([keyword, list]) =>
      structure[list].map(({ id, ...entry }) => `${keyword} ${json(id)} ${json(entry)}`),
    ),
    ...Object.entries(memberships).map(([element, order]) => `ZUORDNUNG ${json(element)} -> ${json(order)}`),
    ...(Object.keys(others).length > 0 ? [fieldLine('ORDNUNG', 'structure', structure)] : []),
  ];
}
