import { notBlank, numberIn, oneOf, type Test, text } from '../../base/checks';
import type { VariableValue } from '../graph/project-records';
import type { GraphNode } from '../graph/types';

interface FieldRule {
  fits: Test;
  /** All allowed values, or an example when there are too many. The reference shows a line for each. */
  values: readonly VariableValue[];
  isFixed?: boolean;
}

const fixed = (...values: readonly string[]): FieldRule => ({ fits: oneOf(values), values, isFixed: true });
const free = (fits: Test, example: VariableValue): FieldRule => ({ fits, values: [example] });

/** Fields of an element that programs can read and set. */
export const ELEMENT_FIELDS = {
  status: fixed('erledigt', 'in-arbeit', 'offen'),
  priority: fixed('hoch', 'normal'),
  date: free(text(10), '2027-03-15'),
  label: free(notBlank(120), 'Neuer Name'),
  notes: free(text(10_000), 'Neuer Text'),
  personalNotes: free(text(10_000), 'Nur für mich'),
  kind: free(text(80), 'Idee'),
  x: free(numberIn(-10_000, 10_000), 50),
  y: free(numberIn(-10_000, 10_000), 50),
} satisfies Partial<Record<keyof GraphNode, FieldRule>>;

export type ElementField = keyof typeof ELEMENT_FIELDS;

export function isElementField(field: string): field is ElementField {
  return Object.hasOwn(ELEMENT_FIELDS, field);
}

/** Undefined when there is no such element or field; null when the element has no value. */
export function readElementField(node: GraphNode | undefined, field: string): VariableValue | undefined {
  return node && isElementField(field) ? (node[field] ?? null) : undefined;
}

/** Fields that a definition determines can't be set. */
export function isDefinedField({ officialDefinitionId, functionModelId, dictra }: GraphNode, field: ElementField) {
  return Boolean(officialDefinitionId || functionModelId || dictra) && ['label', 'kind', 'notes'].includes(field);
}
