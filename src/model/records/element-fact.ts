import {
  integerIn,
  isBoolean,
  matching,
  numberIn,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  readFields,
  required,
  type Test,
} from '../../base/checks';
import { isDateTime, isIsoDate } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { address } from '../../base/web-address';
import { FACT_PROPERTIES, type FactProperty } from '../../content/vocabulary/element-vocabulary';

/** A fact about an element, with its source. */
export interface ElementFact {
  property: FactProperty;
  value: string | number;
  origin: 'file' | 'source' | 'user' | 'inferred';
  confirmed: boolean;
  source?: string;
  unit?: string;
  locator?: string;
  checkedAt?: string;
}

const isAmount = numberIn(0, 1e12);
const isWhole = integerIn(0, 1e12);
const isFactText = plainText(2000, 1);
const isDateOrMoment: Test = (value) => isIsoDate(value) || isDateTime(value);

const FACT_RULES: RulesFor<Pick<ElementFact, 'property' | 'value' | 'origin' | 'confirmed'>> = {
  property: required(oneOf(FACT_PROPERTIES), 'element-fact'),
  value: required((value) => isFactText(value) || Number.isFinite(value), 'element-fact'),
  origin: required(oneOf(['file', 'source', 'user', 'inferred']), 'element-fact'),
  confirmed: required(isBoolean, 'element-fact'),
};

const FACT_DETAIL_RULES: RulesFor<Omit<ElementFact, keyof typeof FACT_RULES>> = {
  source: optional(plainText(1200, 1), 'element-fact-source'),
  unit: optional(plainText(80, 1), 'element-fact-unit'),
  locator: optional(plainText(500, 1), 'element-fact-locator'),
  checkedAt: optional(isDateTime, 'element-fact-checked-at'),
};

/** Tests for properties that don't accept every text. */
const FACT_VALUES: Readonly<Partial<Record<FactProperty, readonly [test: Test, code: string]>>> = {
  pages: [isWhole, 'element-fact-number'],
  width: [isWhole, 'element-fact-number'],
  height: [isWhole, 'element-fact-number'],
  bytes: [isWhole, 'element-fact-number'],
  duration: [isAmount, 'element-fact-number'],
  amount: [isAmount, 'element-fact-number'],
  price: [isAmount, 'element-fact-number'],
  quantity: [isAmount, 'element-fact-number'],
  exchangeRate: [isAmount, 'element-fact-number'],
  fileCreatedAt: [isDateTime, 'element-fact-date'],
  fileModifiedAt: [isDateTime, 'element-fact-date'],
  publishedAt: [isDateOrMoment, 'element-fact-date'],
  dueAt: [isDateOrMoment, 'element-fact-date'],
  eventAt: [isDateOrMoment, 'element-fact-date'],
  issuedAt: [isDateOrMoment, 'element-fact-date'],
  editorialDate: [isDateOrMoment, 'element-fact-date'],
  referenceDate: [isDateOrMoment, 'element-fact-date'],
  mediaURL: [address('secure'), 'element-fact-url'],
  licenseURL: [address('secure'), 'element-fact-url'],
  currency: [matching(/^[A-Z]{3}$/), 'element-fact-currency'],
  direction: [oneOf(['income', 'expense']), 'element-fact-direction'],
};

export const validateFact = memoizeValidator((value): ElementFact => {
  if (!isPlainObject(value)) return refuse('element-fact');
  const fact = readFields(value, FACT_RULES);
  const [test, code] = FACT_VALUES[fact.property] ?? [isFactText, 'element-fact-text'];
  if (code !== 'element-fact-number' && typeof fact.value !== 'string') refuse('element-fact-text');
  if (!test(fact.value)) refuse(code);
  return { ...fact, ...readFields(value, FACT_DETAIL_RULES) };
});
