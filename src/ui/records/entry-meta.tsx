import type { ReactNode } from 'react';
import { clockOfNode, type Dated, daysOfNode, timeOf } from '../../base/dates';
import { joinWords, type Locale, textForLocale } from '../../base/languages';
import { formatCurrency } from '../../base/numbers/money';
import { joinLines, joinParts, westernDigits } from '../../base/text';
import { clockText, shortDay } from '../../base/time-formats';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardNode } from '../../model/board/types';
import { type Fact, knownFacts } from '../../model/element/list-facts';
import { isPaid } from '../../model/element/marks';
import { type Price, priceOf } from '../../model/element/price';
import { sumInText } from '../../model/element/text/element-text';
import type { StandardRecord } from '../../model/records/standard-record';
import { breakableName } from '../tiles/breakable-name';
import { contactWays } from './record-ways';

type Parts = readonly (string | false | undefined)[];
const onlyTexts = (parts: Parts): readonly string[] => parts.filter((part): part is string => !!part);

const wordFor = (name: StandardOrderLabel, locale: Locale) => textForLocale(STANDARD_ORDER_LABELS[name], locale);

export const sumText = ({ sum, currency }: Price, locale: Locale): string => formatCurrency(sum, currency, locale);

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
  standard: StandardRecord,
  place: RowPlace,
  locale: Locale,
): readonly string[] => {
  const price = priceOf({ standard });
  return price ? [sumText(price, locale), wordFor(price.kind, locale)] : datesOf(node, place, locale);
};

/** The second line of a row: what its figure doesn't say. */
export const entryMeta = (node: Dated, record: StandardRecord, place: RowPlace, locale: Locale): readonly string[] =>
  onlyTexts([
    priceOf({ standard: record }) && datesOf(node, place, locale).join(' '),
    ...recordFacts(record, locale, false),
    record.message?.read && wordFor('read', locale),
    contactWays(record)[0]?.text,
  ]);

/**
 * What an element's record says in a few words: how it repeats, who it's from, what it costs, where it is. Without the price
 * where that stands already.
 */
export function recordFacts(standard: StandardRecord, locale: Locale, hasPrice = true): readonly string[] {
  const { recurrence = 'none', waiting } = standard;
  const label = (name: StandardOrderLabel) => wordFor(name, locale);
  const price = hasPrice && priceOf({ standard });
  return onlyTexts([
    recurrence !== 'none' && label(recurrence),
    waiting && label('waiting'),
    price && `${label(price.kind)} ${sumText(price, locale)}`,
    isPaid({ standard }) && label('paid'),
    ...textsOfFacts(standard, locale, 'row', 'labelled row'),
  ]);
}

/** What the card of an element says on a board, in its picture and in its file: also how to reach somebody. */
export const cardFacts = (node: BoardNode, record: StandardRecord, locale: Locale): string =>
  joinParts(
    // The text of a payment that was read in a file names its sum.
    ...recordFacts(record, locale, !sumInText(node, locale)),
    ...contactWays(record).map(({ text }) => text),
  );

/** What one reads about an opened element besides, for which rows have no room: the papers of a thing that one owns. */
export const openedFacts = (standard: StandardRecord, locale: Locale): readonly string[] =>
  textsOfFacts(standard, locale, 'opened');

/** What only one list knows about an element, as far as it is shown there. */
function textsOfFacts(
  standard: StandardRecord,
  locale: Locale,
  ...places: readonly Fact['shown'][]
): readonly string[] {
  return knownFacts(standard).flatMap(({ label, type, shown, value }) => {
    if ((!value && value !== 0) || !places.includes(shown)) return [];
    const name = wordFor(label, locale);
    if (type === 'check') return [name];
    const written = String(value);
    const text =
      type === 'date'
        ? shortDay(written, '', locale)
        : type === 'lines'
          ? joinWords(written.split(/\s*\n\s*/), locale)
          : written;
    return [shown === 'row' ? text : `${name} ${westernDigits(text)}`];
  });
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
