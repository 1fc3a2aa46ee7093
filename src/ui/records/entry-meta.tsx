import { daysOfNode, momentOrStart, timeOf } from '../../base/dates';
import { type Locale, textForLocale } from '../../base/languages';
import { DEFAULT_CURRENCY, formatCurrency } from '../../base/numbers/money';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardNode } from '../../model/board/types';
import type { StandardRecord } from '../../model/records/standard-record';

const formats = new Map<string, Intl.DateTimeFormat>();

function formatDate(date: string, locale: Locale): string {
  const time = timeOf(date);
  if (Number.isNaN(time)) return '';
  const hasClock = date.includes('T');
  const key = `${locale} ${hasClock}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.DateTimeFormat(locale, { dateStyle: 'medium', ...(hasClock && { timeStyle: 'short' }) });
    formats.set(key, format);
  }
  return format.format(time);
}

type Parts = readonly (string | false | undefined)[];
const onlyTexts = (parts: Parts): readonly string[] => parts.filter((part): part is string => !!part);

/** The second line of an entry in a list, part by part. */
export function entryMeta(node: BoardNode, record: StandardRecord, locale: Locale): readonly string[] {
  const { start, end } = daysOfNode(node);
  const days = [momentOrStart(node), end > start ? end : ''].map((date) => formatDate(date, locale));
  return onlyTexts([days.filter(Boolean).join(' – '), ...recordFacts(record, locale)]);
}

/** What an element's record says in a few words: how it repeats, who it's from, what it costs, where it is. */
export function recordFacts(
  { recurrence = 'none', waiting, contact, message, finance, inventory, place }: StandardRecord,
  locale: Locale,
): readonly string[] {
  const label = (name: StandardOrderLabel) => textForLocale(STANDARD_ORDER_LABELS[name], locale);
  const { budget, amount = 0, currency = DEFAULT_CURRENCY, direction } = finance ?? {};
  const sum = budget === undefined ? (direction === 'income' ? 'income' : 'expense') : 'budget';
  return onlyTexts([
    recurrence !== 'none' && label(recurrence),
    waiting && label('waiting'),
    contact?.organization,
    message?.contact,
    message?.channel,
    finance && `${label(sum)} ${formatCurrency(budget ?? amount, currency, locale)}`,
    finance?.paid && label('paid'),
    inventory?.loanTo && `${label('loanTo')} ${inventory.loanTo}`,
    place?.address,
    place?.visited && label('visited'),
  ]);
}

/** The papers of a thing that one owns. Lists have no room for them. */
export function inventoryFacts({ inventory = {} }: StandardRecord, locale: Locale): readonly string[] {
  const { serial, purchased = '', warranty = '', maintenance = '' } = inventory;
  const facts: Partial<Record<StandardOrderLabel, string>> = {
    serial,
    purchased: formatDate(purchased, locale),
    warrantyDate: formatDate(warranty, locale),
    maintenance: formatDate(maintenance, locale),
  };
  return Object.entries(facts).flatMap(([name, fact]) =>
    fact ? `${textForLocale(STANDARD_ORDER_LABELS[name as StandardOrderLabel], locale)} ${fact}` : [],
  );
}

/** Texts in a row. Each may run in another direction. */
export function InlineParts({ parts, className }: { parts: readonly string[]; className: string }) {
  if (parts.length === 0) return null;
  return (
    <span className={className}>
      {parts.map((part, index) => (
        <span key={index}>
          {index > 0 && ' · '}
          <bdi>{part}</bdi>
        </span>
      ))}
    </span>
  );
}
