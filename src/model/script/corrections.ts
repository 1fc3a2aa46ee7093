import type { VariableValue } from '../graph/project-records';
import { structureOf } from '../graph/structure';
import { ELEMENT_FIELDS, type ElementField, fieldRule } from './element-fields';
import type { GraphDraft } from './graph-draft';

/** The wrong part of a line, and what could stand in its place. */
export interface Correction {
  said: string;
  /** Words or lines of the language, or names from the project. */
  right: readonly string[];
  /** Programs refer to such things by id, so they have to be chosen from a list. */
  isFromList?: boolean;
}

export const nameCorrection = (known: ReadonlyMap<string, unknown>, said: string): Correction => ({
  said,
  right: [...known.keys()],
});

export const elementCorrection = ({ nodes }: GraphDraft, said: string): Correction => ({
  said,
  right: Array.from(nodes.values(), ({ label }) => label),
  isFromList: true,
});

/** For an element or a field that doesn't exist. */
export const fieldCorrection = (draft: GraphDraft, element: string, field: string): Correction =>
  draft.nodes.has(element) ? { said: field, right: Object.keys(ELEMENT_FIELDS) } : elementCorrection(draft, element);

/** For an element or an order that doesn't exist. */
export const placeCorrection = (draft: GraphDraft, element: string, order: string): Correction =>
  draft.nodes.has(element)
    ? { said: order, right: structureOf(draft.graph).orders.map(({ title }) => title), isFromList: true }
    : elementCorrection(draft, element);

export const valueCorrection = (field: ElementField, said: VariableValue): Correction => ({
  said: String(said),
  right: fieldRule(field).values.map((value) => JSON.stringify(value)),
});

/** For a line whose keyword is right. Examples may have further lines that they need. */
export const shapeCorrection = (keyword: string, example: string, said: string): Correction => ({
  said,
  right: [example.split('\n').find((line) => line.startsWith(keyword))!],
});
