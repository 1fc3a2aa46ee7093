import { timeOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { formatCurrency } from '../../base/money';
import type { BoardNode } from '../../model/board/types';
import type { StandardRecord } from '../../model/records/standard-record';
import { momentOrStart } from './calendar-cells';
import { DEFAULT_CURRENCY } from './finance-totals';
import type { StandardOrderLabel } from './standard-order-labels';

const formats = new Map<string, Intl.DateTimeFormat>();

function formatDate(node: BoardNode, locale: Locale): string {
  const time = timeOf(momentOrStart(node));
  if (Number.isNaN(time)) return '';
  const key = `${locale} ${!!node.moment}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.DateTimeFormat(locale, { dateStyle: 'medium', ...(node.moment && { timeStyle: 'short' }) });
    formats.set(key, format);
  }
  return format.format(time);
}

/** The second line of an entry, part by part: each may run in another direction. */
export function entryMeta(
  node: BoardNode,
  { recurrence = 'none', waiting, contact, message, finance, inventory, place }: StandardRecord,
  locale: Locale,
  label: (key: StandardOrderLabel) => string,
): readonly string[] {
  const { budget, amount = 0, currency = DEFAULT_CURRENCY, direction } = finance ?? {};
  const sum = budget === undefined ? (direction === 'income' ? 'income' : 'expense') : 'budget';
  const parts = [
    formatDate(node, locale),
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
  ];
  return parts.filter((part): part is string => !!part);
}
