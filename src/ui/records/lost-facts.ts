import { dateOfNode } from '../../base/dates';
import { colonIn, joinWords, type Locale, localizedText, textForLocale } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import { WORDS } from '../../content/texts/words';
import type { ElementEntry } from '../../model/edit/element-index';
import { asPlanned } from '../../model/element/due';
import { isTask } from '../../model/element/task';
import { FIELDS_OF_ORDER, isFact } from './record-fields';

const TICK_BOX = localizedText(
  'Kästchen zum Abhaken',
  'Box to tick',
  'Case à cocher',
  'مربع الإنجاز',
  'Onay kutusu',
  'Casilla para marcar',
);

const ALSO_REMOVES = localizedText(
  'Entfernt auch',
  'Also removes',
  'Retire aussi',
  'يزيل أيضًا',
  'Şunu da kaldırır',
  'Quita también',
);

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;

/** What an element loses with an order that it leaves: that is what put it there. */
function lostFacts(order: StandardOrderKey, entry: Known, locale: Locale): readonly string[] {
  const label = (name: StandardOrderLabel) => textForLocale(STANDARD_ORDER_LABELS[name], locale);
  if (order === 'calendar') return dateOfNode(asPlanned(entry).node) ? [label('date')] : [];
  if (order === 'tasks') return isTask(entry) ? [textForLocale(TICK_BOX, locale)] : [];
  const facts = (FIELDS_OF_ORDER[order] ?? []).filter(isFact).filter(({ read }) => read(entry.standard));
  return facts.map((field) => label(field.label));
}

/** What goes with these orders, in a few words. Empty when nothing does. `isOver` says that it has gone. */
export function lossText(orders: readonly StandardOrderKey[], entry: Known, locale: Locale, isOver = false): string {
  const facts = orders.flatMap((order) => lostFacts(order, entry, locale));
  const verb = textForLocale(isOver ? WORDS.removed : ALSO_REMOVES, locale);
  return facts.length > 0 ? verb + colonIn(locale) + joinWords(facts, locale) : '';
}
