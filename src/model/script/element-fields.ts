import { notBlank, numberIn, oneOf, type Test, text } from '../../base/checks';
import type { VariableValue } from '../graph/project-records';
import type { GraphNode } from '../graph/types';

interface FieldRule {
  fits: Test;
  /** All allowed values, or an example when any text or number will do. */
  values: readonly VariableValue[];
  /** The maximum length of a text. */
  longest?: number;
}

const oneText = (longest: number, example: string, fits = text(longest)): FieldRule => ({
  fits,
  values: [example],
  longest,
});
const choice = (...values: readonly string[]): FieldRule => ({ fits: oneOf(values), values });
const coordinate: FieldRule = { fits: numberIn(-10_000, 10_000), values: [50] };

/**
 * Fields of an element that programs can read and set. In examples, people see "Name?" and "Text?" in their own
 * language.
 */
export const ELEMENT_FIELDS = {
  status: choice('erledigt', 'in-arbeit', 'offen'),
  priority: choice('hoch', 'normal'),
  date: { fits: text(10), values: ['2027-03-15'] },
  label: oneText(120, 'Name?', notBlank(120)),
  notes: oneText(10_000, 'Text?'),
  personalNotes: oneText(10_000, 'Text?'),
  kind: oneText(80, 'Name?'),
  x: coordinate,
  y: coordinate,
} satisfies Partial<Record<keyof GraphNode, FieldRule>>;

export type ElementField = keyof typeof ELEMENT_FIELDS;

export function isElementField(field: string): field is ElementField {
  return Object.hasOwn(ELEMENT_FIELDS, field);
}

export const fieldRule = (field: ElementField): FieldRule => ELEMENT_FIELDS[field];

/** Undefined when there is no such element or field; null when the element has no value. */
export function readElementField(node: GraphNode | undefined, field: string): VariableValue | undefined {
  return node && isElementField(field) ? (node[field] ?? null) : undefined;
}

/** Fields that a definition determines can't be set. */
export function isDefinedField({ officialDefinitionId, functionModelId, dictra }: GraphNode, field: ElementField) {
  return Boolean(officialDefinitionId || functionModelId || dictra) && ['label', 'kind', 'notes'].includes(field);
}
