import {
  integerIn,
  isBoolean,
  isHexColor,
  listOf,
  matching,
  oneOf,
  onlyTrue,
  optional,
  plainText,
  type RulesFor,
  readFields,
  readIfValid,
  required,
  type Test,
  trimmed,
} from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { address } from '../../base/web-address';
import { EDITOR_LINE_SOURCE } from '../../content/vocabulary/element-provenance';
import { RELATION_TYPES, type RelationType } from '../../content/vocabulary/element-vocabulary';
import { type ElementRef, type RefMapping, validateElementRef } from './element-ref';
import { mapRef } from './map/map-references';

/** A relation of an element to another element or to a concept, never to both. */
export interface ElementRelation {
  type: RelationType;
  target?: ElementRef;
  conceptId?: string;
  origin: 'user' | 'source' | 'inferred';
  confirmed: boolean;
  source?: string;
  balance?: RelationBalance;
  layout?: LineBlockLayout;
}

/** How a cited source weighs the two participants of a relation. */
export interface RelationBalance {
  direction: 'connecting' | 'dividing' | 'both';
  participants: readonly [string, string];
  period: string;
  effect: string;
  locator: string;
}

/** Layout of one block in an editor line. */
export interface LineBlockLayout {
  height: number;
  gap: number;
  free?: true;
  background?: string;
}

export const DEFAULT_LINE_BLOCK_LAYOUT: LineBlockLayout = { height: 0, gap: 24 };

const RELATION_RULES: RulesFor<Pick<ElementRelation, 'type' | 'origin' | 'confirmed'>> = {
  type: required(oneOf(RELATION_TYPES), 'element-relation'),
  origin: required(oneOf(['user', 'source', 'inferred']), 'element-relation'),
  confirmed: required(isBoolean, 'element-relation'),
};

const RELATION_DETAIL_RULES: RulesFor<Omit<ElementRelation, keyof typeof RELATION_RULES | 'balance' | 'layout'>> = {
  target: optional(isPlainObject, 'element-reference', validateElementRef),
  conceptId: optional(matching(/^[\w:./-]{1,200}$/), 'element-concept'),
  source: optional(plainText(1200, 1), 'element-relation-source'),
};

export const validateRelation = memoizeValidator((value): ElementRelation => {
  if (!isPlainObject(value)) return refuse('element-relation');
  const kind = readFields(value, RELATION_RULES);
  if ((value.target === undefined) === (value.conceptId === undefined)) refuse('element-relation');
  const relation: ElementRelation = { ...kind, ...readFields(value, RELATION_DETAIL_RULES) };
  if (value.balance !== undefined) {
    relation.balance = validateRelationBalance(relation, value.balance) ?? refuse(BALANCE);
  }
  if (value.layout !== undefined) {
    if (relation.type !== 'material' || relation.source !== EDITOR_LINE_SOURCE) refuse('line-block-layout');
    relation.layout = validateLineBlockLayout(value.layout);
  }
  return relation;
});

const isCitedSource = address('source');

/** A single non-blank line of text. */
const isLine =
  (limit: number): Test =>
  (value) =>
    plainText(limit)(value) && !/[\t\n\x7f]/.test(value as string) && (value as string).trim() !== '';

const isTwoNames: Test = (value) =>
  listOf(isLine(240), 2, 2)(value) && new Set((value as string[]).map(fold)).size === 2;
const fold = (name: string) => name.trim().toLowerCase();

const BALANCE = 'element-relation-balance';

const BALANCE_RULES: RulesFor<RelationBalance> = {
  direction: required(oneOf(['connecting', 'dividing', 'both']), BALANCE),
  participants: required(isTwoNames, BALANCE, (names: string[]) => names.map(trimmed)),
  period: required(isLine(240), BALANCE, trimmed),
  effect: required(isLine(1200), BALANCE, trimmed),
  locator: required(isLine(500), BALANCE, trimmed),
};

/** A balance needs a source that can be looked up. Returns nothing when a rule is broken. */
export function validateRelationBalance(
  { type, origin, confirmed, source }: ElementRelation,
  balance: unknown,
): RelationBalance | undefined {
  const isProven =
    type === 'evidence' && origin === 'source' && confirmed && isLine(1200)(source) && isCitedSource(source);
  return isProven ? readIfValid(balance, BALANCE_RULES) : undefined;
}

const LAYOUT_RULES: RulesFor<LineBlockLayout> = {
  height: required(integerIn(0, 160), 'line-block-layout'),
  gap: required(integerIn(0, 160), 'line-block-layout'),
  free: optional(isBoolean, 'line-block-layout', onlyTrue),
  background: optional(isHexColor, 'line-block-layout'),
};

export function validateLineBlockLayout(value: unknown): LineBlockLayout {
  return isPlainObject(value) ? readFields(value, LAYOUT_RULES) : refuse('line-block-layout');
}

export function remapRelation(relation: ElementRelation, at: RefMapping): ElementRelation | null {
  if (!relation.target) return relation;
  const target = mapRef(relation.target, at);
  return target && patched(relation, { target });
}
