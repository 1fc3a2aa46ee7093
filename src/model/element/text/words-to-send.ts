import type { Locale } from '../../../base/languages';
import { formatCurrency } from '../../../base/numbers/money';
import { addressText } from '../../../base/web-address';
import { whenText } from '../../../base/when-text';
import { shownName } from '../../edit/naming';
import type { DatedEntry } from '../due';
import { listsThatKnow } from '../list-facts';
import { priceOf } from '../price';
import { sumInText, textBelowName } from './element-text';

/**
 * A note or a list as one sends it in a message, or nothing when there are no words but the name of a thing. What a person has
 * noted beside it stays. An appointment says when it is and where one finds it on the web, a payment its sum.
 */
export function wordsToSend({ node, board, standard }: DatedEntry, locale: Locale): string {
  const steps = (standard.milestones ?? []).map(({ done, title }) => `${done ? '☑' : '☐'} ${title}`);
  const words = [textBelowName(node, locale), steps.join('\n')].filter((text) => text.trim());
  // A short note says all in its name.
  const isNote = ['note', 'text', 'quote'].includes(node.kind) && listsThatKnow(standard).length === 0;
  if (words.length === 0 && !(isNote && node.text.trim())) return '';
  // The text of a payment that was read in a file names its sum.
  const price = sumInText(node, locale) ? undefined : priceOf({ standard });
  const sum = price && formatCurrency(price.sum, price.currency, locale);
  // One with a password in it stays.
  const url = addressText(node.url, 'source');
  const head = [shownName(node, board, locale), whenText(node, locale), sum, url].filter(Boolean).join('\n');
  return [head, ...words].join('\n\n');
}
