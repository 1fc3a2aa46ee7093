import type { Locale } from '../../../base/languages';
import type { ElementEntry } from '../../edit/element-index';
import { shownName } from '../../edit/naming';
import { listsThatKnow } from '../list-facts';
import { textBelowName } from './element-text';

/**
 * A note or a list as one sends it in a message, or nothing when there are no words but the name of a thing. What a person has
 * noted beside it stays.
 */
export function wordsToSend({ node, board, standard }: ElementEntry, locale: Locale): string {
  const steps = (standard.milestones ?? []).map(({ done, title }) => `${done ? '☑' : '☐'} ${title}`);
  const words = [textBelowName(node, locale), steps.join('\n')].filter((text) => text.trim());
  // A short note says all in its name.
  const isNote = ['note', 'text', 'quote'].includes(node.kind) && listsThatKnow(standard).length === 0;
  return words.length > 0 || (isNote && node.text.trim())
    ? [shownName(node, board, locale), ...words].join('\n\n')
    : '';
}
