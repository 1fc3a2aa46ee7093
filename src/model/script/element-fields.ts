import { notBlank, numberIn, oneOf, type Test, text } from '../../base/checks';
import type { VariableValue } from '../graph/project-records';
import type { GraphNode } from '../graph/types';

/** Fields of an element that programs can read and set, with a test for each. */
const ELEMENT_FIELDS = {
  label: notBlank(120),
  kind: text(80),
  notes: text(10_000),
  personalNotes: text(10_000),
  status: oneOf(['offen', 'in-arbeit', 'erledigt']),
  date: text(10),
  priority: oneOf(['normal', 'hoch']),
  x: numberIn(-10_000, 10_000),
  y: numberIn(-10_000, 10_000),
} satisfies Partial<Record<keyof GraphNode, Test>>;

export type ElementField = keyof typeof ELEMENT_FIELDS;

export function isElementField(field: string): field is ElementField {
  return Object.hasOwn(ELEMENT_FIELDS, field);
}

export function fitsElementField(field: ElementField, value: VariableValue): boolean {
  return ELEMENT_FIELDS[field](value);
}

/** Undefined when there is no such element or field; null when the element has no value. */
export function readElementField(node: GraphNode | undefined, field: string): VariableValue | undefined {
  return node && isElementField(field) ? (node[field] ?? null) : undefined;
}

/** Fields that a definition determines can't be set. */
export function isDefinedField({ officialDefinitionId, functionModelId, dictra }: GraphNode, field: ElementField) {
  return Boolean(officialDefinitionId || functionModelId || dictra) && ['label', 'kind', 'notes'].includes(field);
}
