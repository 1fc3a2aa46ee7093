import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { ListFacts, StandardRecord } from '../records/standard-record';

// The built-in lists that know facts about their elements which no other list knows, such as the phone numbers of contacts.
// Forms, rows, cards and searches show, ask for and find just what stands here.

/** One of these facts. Searches find what people write into "text", "lines", "email" and "tel". */
export interface Fact<Value = string | number | boolean> {
  label: StandardOrderLabel;
  /** How one enters it. "lines": a text of several lines. "check": a box to tick. */
  type: Value extends boolean
    ? 'check'
    : Value extends number
      ? 'number'
      : 'text' | 'lines' | 'email' | 'tel' | 'date' | 'choice';
  options?: readonly StandardOrderLabel[];
  min?: number;
  max?: number;
  longest?: number;
  /** The name of its field in forms, if it isn't that of the fact. */
  field?: string;
  /**
   * Where one reads it. "row": in rows and on cards. "labelled row": there, too, after its label. "opened": after its label
   * where the element is opened, since rows have no room for it. "apart": in the form, and as a link or button if it has one.
   */
  shown: 'row' | 'labelled row' | 'opened' | 'apart';
}

interface ListDefinition<Facts> {
  list: StandardOrderKey;
  /** People, places and things: they have a name and no title, and are looked up however long ago they were noted. */
  isNamed: boolean;
  facts: { readonly [Name in keyof Facts]-?: Fact<NonNullable<Facts[Name]>> };
}

/** A price consists of several fields: `priceOf` reads them, and `ui/records/record-fields` asks for them. */
type FactsIn<Part extends keyof ListFacts> = Part extends 'finance' ? object : ListFacts[Part];

/** If an element has facts of several lists, the first one says what it is. */
const DEFINITIONS = {
  contact: {
    list: 'contacts',
    isNamed: true,
    facts: {
      email: { label: 'email', type: 'email', shown: 'apart' },
      phone: { label: 'phone', type: 'tel', shown: 'apart' },
      organization: { label: 'organization', type: 'text', shown: 'row' },
    },
  },
  message: {
    list: 'messages',
    isNamed: false,
    facts: {
      contact: { label: 'contact', type: 'text', shown: 'row' },
      channel: { label: 'channel', type: 'text', shown: 'row' },
      direction: {
        label: 'direction',
        type: 'choice',
        options: ['incoming', 'outgoing'],
        field: 'messageDirection',
        shown: 'apart',
      },
      read: { label: 'read', type: 'check', shown: 'apart' },
    },
  },
  finance: {
    list: 'finance',
    isNamed: false,
    facts: {},
  },
  inventory: {
    list: 'inventory',
    isNamed: true,
    facts: {
      serial: { label: 'serial', type: 'text', shown: 'opened' },
      purchased: { label: 'purchased', type: 'date', shown: 'opened' },
      warranty: { label: 'warrantyDate', type: 'date', shown: 'opened' },
      maintenance: { label: 'maintenance', type: 'date', shown: 'opened' },
      loanTo: { label: 'loanTo', type: 'text', shown: 'labelled row' },
    },
  },
  place: {
    list: 'places',
    isNamed: true,
    facts: {
      address: { label: 'address', type: 'text', shown: 'row' },
      latitude: { label: 'latitude', type: 'number', min: -90, max: 90, shown: 'apart' },
      longitude: { label: 'longitude', type: 'number', min: -180, max: 180, shown: 'apart' },
      visited: { label: 'visited', type: 'check', shown: 'row' },
    },
  },
} as const satisfies { readonly [Part in keyof ListFacts]: ListDefinition<FactsIn<Part>> };

export interface ListWithFacts extends ListDefinition<Readonly<Record<string, string | number | boolean>>> {
  list: (typeof DEFINITIONS)[keyof ListFacts]['list'];
  /** The field of the record that holds the facts. */
  part: keyof ListFacts;
}

export const LISTS_WITH_FACTS: readonly ListWithFacts[] = Object.entries(DEFINITIONS).map(([part, definition]) => ({
  ...definition,
  part: part as keyof ListFacts,
}));

/** The definition of a list, if it has facts of its own. */
export const listWithFacts = (key: StandardOrderKey): ListWithFacts | undefined =>
  LISTS_WITH_FACTS.find(({ list }) => list === key);

/** The lists that know something about an element. */
export const listsThatKnow = (record: StandardRecord): readonly ListWithFacts[] =>
  LISTS_WITH_FACTS.filter(({ part }) => record[part]);

interface KnownFact extends Fact {
  value: string | number | boolean | undefined;
}

/** All that these lists know about an element. */
export const knownFacts = (record: StandardRecord): readonly KnownFact[] =>
  listsThatKnow(record).flatMap(({ part, facts }) =>
    Object.entries(facts).map(([name, fact]) => ({ ...fact, value: valueIn(record[part], name) })),
  );

const valueIn = (facts: object | undefined, name: string) =>
  (facts as Readonly<Record<string, KnownFact['value']>> | undefined)?.[name];
