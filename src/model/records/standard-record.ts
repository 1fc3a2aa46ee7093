import {
  anything,
  type FieldRule,
  integerIn,
  isBoolean,
  listOf,
  matching,
  numberIn,
  oneOf,
  optional,
  plainText,
  readFields,
  required,
  type Test,
  text,
} from '../../base/checks';
import { isIsoDate, isIsoDateOrEmpty, isReadableTime } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { refuse } from '../../base/refuse';
import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { Day, Instant } from '../board/types';

/** The record of an element for the standard orders. */
export interface StandardRecord {
  favorite?: boolean;
  /** Left out of every list unless archived elements are asked for. */
  archived?: boolean;
  /** Waiting for someone else. */
  waiting?: boolean;
  /** Standard orders chosen by the person, beside those that follow from the element itself. */
  categories?: readonly StandardOrderKey[];
  createdAt?: Instant;
  updatedAt?: Instant;
  lastCompletedAt?: Instant;
  recurrence?: Recurrence;
  completionCount?: number;
  goal?: string;
  milestones?: readonly StandardMilestone[];
  contact?: ContactFacet;
  message?: MessageFacet;
  finance?: FinanceFacet;
  inventory?: InventoryFacet;
  place?: PlaceFacet;
}

/** The record of elements that have none. */
export const EMPTY_STANDARD_RECORD: StandardRecord = {};

export const RECURRENCES = ['none', 'daily', 'weekly', 'monthly'] as const;
export type Recurrence = (typeof RECURRENCES)[number];

export interface StandardMilestone {
  id: string;
  title: string;
  done: boolean;
}

export interface ContactFacet {
  email?: string;
  phone?: string;
  organization?: string;
}

export interface MessageFacet {
  contact?: string;
  channel?: string;
  direction?: 'incoming' | 'outgoing';
  read?: boolean;
}

export interface FinanceFacet {
  /** Three capital letters. */
  currency?: string;
  amount?: number;
  budget?: number;
  direction?: 'income' | 'expense';
  paid?: boolean;
}

export interface InventoryFacet {
  serial?: string;
  loanTo?: string;
  purchased?: Day;
  warranty?: Day;
  maintenance?: Day;
}

export interface PlaceFacet {
  address?: string;
  latitude?: number;
  longitude?: number;
  visited?: boolean;
}

const hasTime = matching(/^\d{4}-\d\d-\d\dT\d\d:\d\d/, 40);

/** Accepts a calendar date or, with a time, any moment that begins with a date and a clock time. */
export function isStandardDate(value: unknown, withTime = false): boolean {
  return withTime ? hasTime(value) && isReadableTime(value) : isIsoDate(value);
}

const isTimeStamp: Test = (value) => isStandardDate(value, true);
const isFacetText = plainText(500);
const isSum = numberIn(0, 1_000_000_000_000);

/** Uses the field's name as its error code. */
const facet = (tests: Readonly<Record<string, Test>>): FieldRule[] =>
  Object.entries(tests).map(([field, test]) => optional(field, test, `standard-${field}`));

const FACETS = {
  contact: facet({ email: isFacetText, phone: isFacetText, organization: isFacetText }),
  message: facet({
    contact: isFacetText,
    channel: isFacetText,
    direction: oneOf(['incoming', 'outgoing']),
    read: isBoolean,
  }),
  finance: facet({
    currency: matching(/^[A-Z]{3}$/),
    amount: isSum,
    budget: isSum,
    direction: oneOf(['income', 'expense']),
    paid: isBoolean,
  }),
  inventory: facet({
    serial: isFacetText,
    loanTo: isFacetText,
    purchased: isIsoDateOrEmpty,
    warranty: isIsoDateOrEmpty,
    maintenance: isIsoDateOrEmpty,
  }),
  place: facet({
    address: isFacetText,
    latitude: numberIn(-90, 90),
    longitude: numberIn(-180, 180),
    visited: isBoolean,
  }),
};

const MILESTONE_RULES = [
  required('id', text(150, 1), 'standard-milestone'),
  required('title', text(240), 'standard-milestone'),
  required('title', (title) => (title as string).trim() !== '', 'standard-milestone'),
  required('done', isBoolean, 'standard-milestone'),
];

function readMilestones(entries: unknown[]): StandardMilestone[] {
  const ids = new Set<string>();
  return entries.map((entry) => {
    if (!isPlainObject(entry)) return refuse('standard-milestone');
    const milestone = readFields<StandardMilestone>(entry, MILESTONE_RULES);
    if (ids.has(milestone.id)) refuse('standard-milestone');
    ids.add(milestone.id);
    return milestone;
  });
}

const RECORD_RULES = [
  optional('favorite', isBoolean, 'standard-favorite'),
  optional('archived', isBoolean, 'standard-archived'),
  optional('waiting', isBoolean, 'standard-waiting'),
  optional('categories', listOf(oneOf(STANDARD_ORDER_KEYS), 16), 'standard-categories', (keys) => [...new Set(keys)]),
  optional('createdAt', isTimeStamp, 'standard-createdAt'),
  optional('updatedAt', isTimeStamp, 'standard-updatedAt'),
  optional('lastCompletedAt', isTimeStamp, 'standard-lastCompletedAt'),
  optional('recurrence', oneOf(RECURRENCES), 'standard-recurrence'),
  optional('completionCount', integerIn(0, 1_000_000_000), 'standard-completion'),
  optional('goal', text(4000), 'standard-goal'),
  optional('milestones', listOf(anything, 100), 'standard-milestones', readMilestones),
  ...Object.entries(FACETS).map(([name, rules]) =>
    optional(name, isPlainObject, `standard-${name}`, (value: PlainObject) => readFields(value, rules)),
  ),
];

export const validateStandardRecord = memoizeValidator((value) =>
  isPlainObject(value) ? readFields<StandardRecord>(value, RECORD_RULES) : refuse('standard-record'),
);
