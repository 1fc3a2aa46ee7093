import type { ReactNode } from 'react';
import { clockOfNode, type Dated, daysOfNode, timeOf } from '../../base/dates';
import { type Locale, textForLocale } from '../../base/languages';
import { DEFAULT_CURRENCY, formatCurrency } from '../../base/numbers/money';
import { joinLines, joinParts, westernDigits } from '../../base/text';
import { clockText, shortDay } from '../../base/time-formats';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardNode } from '../../model/board/types';
import { recognizedSum } from '../../model/files/recognition/sum-from-file';
import type { FinanceFacet, StandardRecord } from '../../model/records/standard-record';
import { breakableName } from '../tiles/breakable-name';
import { contactWays } from './record-ways';

type Parts = readonly (string | false | undefined)[];
const onlyTexts = (parts: Parts): readonly string[] => parts.filter((part): part is string => !!part);

const wordFor = (name: StandardOrderLabel, locale: Locale) => textForLocale(STANDARD_ORDER_LABELS[name], locale);

/** What a sum is: money that came in or went out, or a budget. */
const kindOfSum = ({ budget, direction }: FinanceFacet): StandardOrderLabel =>
  budget === undefined ? (direction === 'income' ? 'income' : 'expense') : 'budget';

export const sumText = ({ budget, amount = 0, currency = DEFAULT_CURRENCY }: FinanceFacet, locale: Locale): string =>
  formatCurrency(budget ?? amount, currency, locale);

/** Where a row stands. */
interface RowPlace {
  today: string;
  /** The day whose heading is above it, which the row doesn't repeat. */
  heading?: string;
}

/** Its day, hour and last day, as far as it has them. */
export function datesOf(node: Dated, { today, heading }: RowPlace, locale: Locale): readonly string[] {
  const { start, end } = daysOfNode(node);
  return onlyTexts([
    start !== heading && shortDay(start, today, locale),
    clockOfNode(node) && clockText(locale, timeOf(node.moment)),
    end > start && `– ${shortDay(end, today, locale)}`,
  ]);
}

/** What one looks for in a row of a list: the sum and what it is, else the day and the hour. */
export const entryFigure = (
  node: Dated,
  { finance }: StandardRecord,
  place: RowPlace,
  locale: Locale,
): readonly string[] =>
  finance ? [sumText(finance, locale), wordFor(kindOfSum(finance), locale)] : datesOf(node, place, locale);

/** The second line of a row: what its figure doesn't say. */
export const entryMeta = (node: Dated, record: StandardRecord, place: RowPlace, locale: Locale): readonly string[] =>
  onlyTexts([
    record.finance?.paid && wordFor('paid', locale),
    record.finance && datesOf(node, place, locale).join(' '),
    ...recordFacts({ ...record, finance: undefined }, locale),
    record.message?.read && wordFor('read', locale),
    contactWays(record)[0]?.text,
  ]);

/** What an element's record says in a few words: how it repeats, who it's from, what it costs, where it is. */
export function recordFacts(
  { recurrence = 'none', waiting, contact, message, finance, inventory, place }: StandardRecord,
  locale: Locale,
): readonly string[] {
  const label = (name: StandardOrderLabel) => wordFor(name, locale);
  return onlyTexts([
    recurrence !== 'none' && label(recurrence),
    waiting && label('waiting'),
    contact?.organization,
    message?.contact,
    message?.channel,
    finance && `${label(kindOfSum(finance))} ${sumText(finance, locale)}`,
    finance?.paid && label('paid'),
    inventory?.loanTo && `${label('loanTo')} ${inventory.loanTo}`,
    place?.address,
    place?.visited && label('visited'),
  ]);
}

/** What the card of an element says on a board, in its picture and in its file: also how to reach somebody. */
export const cardFacts = ({ body }: BoardNode, record: StandardRecord, locale: Locale): string =>
  // The text of a payment that was read in a file names its sum.
  recognizedSum(body, locale)
    ? ''
    : joinParts(...recordFacts(record, locale), ...contactWays(record).map(({ text }) => text));

/** The papers of a thing that one owns. Lists have no room for them. */
export function inventoryFacts({ inventory = {} }: StandardRecord, locale: Locale): readonly string[] {
  const { serial = '', purchased = '', warranty = '', maintenance = '' } = inventory;
  const facts: Partial<Record<StandardOrderLabel, string>> = {
    serial: westernDigits(serial),
    purchased: shortDay(purchased, '', locale),
    warrantyDate: shortDay(warranty, '', locale),
    maintenance: shortDay(maintenance, '', locale),
  };
  return Object.entries(facts).flatMap(([name, fact]) =>
    fact ? `${wordFor(name as StandardOrderLabel, locale)} ${fact}` : [],
  );
}

/** Texts in a row. Each may run in another direction. */
export function InlineParts({ parts }: { parts: readonly ReactNode[] }) {
  if (parts.length === 0) return null;
  return (
    <span className="k-small">
      {parts.map((part, index) => (
        <span key={index}>
          {index > 0 && ' · '}
          <bdi>{typeof part === 'string' ? breakableName(joinLines(part)) : part}</bdi>
        </span>
      ))}
    </span>
  );
}
