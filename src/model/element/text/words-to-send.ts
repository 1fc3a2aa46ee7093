import type { Locale } from '../../../base/languages';
import type { ElementEntry } from '../../edit/element-index';
import { shownName } from '../../edit/naming';
import { textBelowName } from './element-text';

/** A note or a list as one sends it in a message, or nothing when it has only a name. What a person has noted beside it stays. */
export function wordsToSend({ node, board, standard }: ElementEntry, locale: Locale): string {
  const steps = (standard.milestones ?? []).map(({ done, title }) => `${done ? '☑' : '☐'} ${title}`);
  const words = [textBelowName(node, locale), steps.join('\n')].filter((text) => text.trim());
  return words.length > 0 ? [shownName(node, board, locale), ...words].join('\n\n') : '';
}
