/*
 * Defines what can be recorded about one element and checks it field by field. Each field pairs a
 * test with the code it is refused with, and some add a step that reads the accepted value. The
 * record's own table hands the five facets and the milestones to smaller tables. Every field of a
 * record or facet is optional, so an empty record is valid, but a milestone needs its three
 * fields.
 */
import {
  anything,
  integerIn,
  isBoolean,
  listOf,
  matching,
  notBlank,
  numberIn,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  readFields,
  recordValidator,
  required,
  type Test,
  text,
} from '../../base/checks';
import { isIsoDate, isIsoDateOrEmpty, isReadableTime } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { RECORDED_LISTS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { Day, Instant } from '../board/types';

/** The record of an element for the standard orders. */
export interface StandardRecord extends Partial<ListFacts> {
  favorite?: boolean;
  /** Left out of every list unless archived elements are asked for. */
  archived?: boolean;
  /** Waiting for someone else. */
  waiting?: boolean;
  /** Standard orders chosen by the person, beside those that follow from the element itself. */
  categories?: readonly StandardOrderKey[];
  /**
   * These three stamps need a clock time as well as a date, whereas the days of the inventory
   * facet are calendar dates.
   */
  createdAt?: Instant;
  updatedAt?: Instant;
  lastCompletedAt?: Instant;
  recurrence?: Recurrence;
  /** HH:MM, when what repeats should take place, while it's set to a day on which summer time skips that time. */
  skippedClock?: string;
  completionCount?: number;
  goal?: string;
  milestones?: readonly StandardMilestone[];
}

/** What only one list knows about its elements: who has such facts is in it. `list-facts` says how people see them. */
export interface ListFacts {
  /**
   * Required here, but `StandardRecord` takes them through `Partial`, so an element can have no
   * facet, several or all five at once.
   */
  contact: ContactFacet;
  message: MessageFacet;
  finance: FinanceFacet;
  inventory: InventoryFacet;
  place: PlaceFacet;
}

/** The record of elements that have none. */
export const EMPTY_STANDARD_RECORD: StandardRecord = {};

/**
 * The type below is derived from this list and the rule for `recurrence` tests against it, so a
 * new value has to be added here only.
 */
export const RECURRENCES = ['none', 'daily', 'weekly', 'monthly'] as const;
export type Recurrence = (typeof RECURRENCES)[number];

export const MOST_MILESTONES = 100;
export const LONGEST_MILESTONE = 240;

/**
 * The id has to be unique within its record, which `readMilestones` enforces; two elements may use
 * the same one.
 */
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
  /**
   * Plain text like the channel. It isn't tied to the `contact` facet of the same element.
   */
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

/**
 * The pattern has no end anchor, so seconds, fractions or a zone may follow the minutes. A space
 * in place of the T fails.
 */
const hasTime = matching(/^\d{4}-\d\d-\d\dT\d\d:\d\d/, 40);

/** Accepts a calendar date or, with a time, any moment that begins with a date and a clock time. */
export function isStandardDate(value: unknown, withTime = false): boolean {
  // The pattern only counts digits and would let month 99 through, so `isReadableTime` has to
  // agree before a moment is accepted.
  return withTime ? hasTime(value) && isReadableTime(value) : isIsoDate(value);
}

/**
 * Fixes the second argument, since `isStandardDate` checks for a calendar date when it is left
 * out.
 */
const isTimeStamp: Test = (value) => isStandardDate(value, true);
const isFacetText = plainText(500);
/**
 * Sums carry no sign: an expense of 20 is the amount 20 with the direction 'expense', and -20 is
 * refused.
 */
const isSum = numberIn(0, 1_000_000_000_000);

const CONTACT_RULES: RulesFor<ContactFacet> = {
  email: optional(isFacetText, 'standard-email'),
  phone: optional(isFacetText, 'standard-phone'),
  organization: optional(isFacetText, 'standard-organization'),
};

const MESSAGE_RULES: RulesFor<MessageFacet> = {
  contact: optional(isFacetText, 'standard-contact'),
  channel: optional(isFacetText, 'standard-channel'),
  direction: optional(oneOf(['incoming', 'outgoing']), 'standard-direction'),
  read: optional(isBoolean, 'standard-read'),
};

/**
 * The currency is tested for its form, not against a list of known ones: 'eur' and 'EURO' fail,
 * any three capitals pass.
 */
const FINANCE_RULES: RulesFor<FinanceFacet> = {
  currency: optional(matching(/^[A-Z]{3}$/), 'standard-currency'),
  amount: optional(isSum, 'standard-amount'),
  budget: optional(isSum, 'standard-budget'),
  direction: optional(oneOf(['income', 'expense']), 'standard-direction'),
  paid: optional(isBoolean, 'standard-paid'),
};

const INVENTORY_RULES: RulesFor<InventoryFacet> = {
  serial: optional(isFacetText, 'standard-serial'),
  loanTo: optional(isFacetText, 'standard-loanTo'),
  purchased: optional(isIsoDateOrEmpty, 'standard-purchased'),
  warranty: optional(isIsoDateOrEmpty, 'standard-warranty'),
  maintenance: optional(isIsoDateOrEmpty, 'standard-maintenance'),
};

/**
 * Each coordinate is optional by itself, so code that reads a place must be ready for a latitude
 * without a longitude.
 */
const PLACE_RULES: RulesFor<PlaceFacet> = {
  address: optional(isFacetText, 'standard-address'),
  latitude: optional(numberIn(-90, 90), 'standard-latitude'),
  longitude: optional(numberIn(-180, 180), 'standard-longitude'),
  visited: optional(isBoolean, 'standard-visited'),
};

/**
 * All three fields share one code, which `readMilestones` uses too, so the code alone doesn't tell
 * which check a milestone failed.
 */
const MILESTONE_RULES: RulesFor<StandardMilestone> = {
  id: required(text(150, 1), 'standard-milestone'),
  title: required(notBlank(LONGEST_MILESTONE), 'standard-milestone'),
  done: required(isBoolean, 'standard-milestone'),
};

/**
 * The list rule accepts entries of any kind, so their shape is checked here. One bad entry refuses
 * the whole list; nothing is dropped or repaired.
 */
function readMilestones(entries: unknown[]): StandardMilestone[] {
  const ids = new Set<string>();
  return entries.map((entry) => {
    if (!isPlainObject(entry)) return refuse('standard-milestone');
    const milestone = readFields(entry, MILESTONE_RULES);
    // The set holds the ids of the entries before this one. With the ids a, b, a the first two
    // pass and the third refuses the list.
    if (ids.has(milestone.id)) refuse('standard-milestone');
    ids.add(milestone.id);
    return milestone;
  });
}

/**
 * Duplicates are treated in two ways: repeated categories collapse to their first occurrence, so
 * x, y, x is stored as x, y, while a repeated milestone id is refused. The facets are first tested
 * to be plain objects, since `readFields` then reads them by their own tables.
 */
const RECORD_RULES: RulesFor<StandardRecord> = {
  favorite: optional(isBoolean, 'standard-favorite'),
  archived: optional(isBoolean, 'standard-archived'),
  waiting: optional(isBoolean, 'standard-waiting'),
  categories: optional(listOf(oneOf(RECORDED_LISTS), 16), 'standard-categories', (keys) => [...new Set(keys)]),
  createdAt: optional(isTimeStamp, 'standard-createdAt'),
  updatedAt: optional(isTimeStamp, 'standard-updatedAt'),
  lastCompletedAt: optional(isTimeStamp, 'standard-lastCompletedAt'),
  recurrence: optional(oneOf(RECURRENCES), 'standard-recurrence'),
  skippedClock: optional(matching(/^\d\d:\d\d$/), 'standard-clock'),
  completionCount: optional(integerIn(0, 1_000_000_000), 'standard-completion'),
  goal: optional(text(4000), 'standard-goal'),
  milestones: optional(listOf(anything, MOST_MILESTONES), 'standard-milestones', readMilestones),
  contact: optional(isPlainObject, 'standard-contact', (contact) => readFields(contact, CONTACT_RULES)),
  message: optional(isPlainObject, 'standard-message', (message) => readFields(message, MESSAGE_RULES)),
  finance: optional(isPlainObject, 'standard-finance', (finance) => readFields(finance, FINANCE_RULES)),
  inventory: optional(isPlainObject, 'standard-inventory', (inventory) => readFields(inventory, INVENTORY_RULES)),
  place: optional(isPlainObject, 'standard-place', (place) => readFields(place, PLACE_RULES)),
};

export const validateStandardRecord = recordValidator(RECORD_RULES, 'standard-record');
