import { daysOfNode, localDateOf, momentOrStart, timeOf } from '../../base/dates';
import { dateLanguage, type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { fillText } from '../../base/text';
import { clockText } from '../../base/time-formats';
import { decodedPath, readAddress } from '../../base/web-address';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { ELEMENT_KIND_LABELS } from '../../content/texts/kinds/element-kind-labels';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { WORDS } from '../../content/texts/words';
import { shownTitle } from '../../model/board/shown-title';
import { elementMediaKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { isChecklist } from '../../model/collection/tree-item';
import { datesOn } from '../../model/element/due';
import { sumInText } from '../../model/element/text/element-text';
import { fileTypeOf } from '../../model/files/file-type';
import { elementStates } from './element-states';
import { sumText } from './entry-meta';

const IN_FOLDER_TEXT = localizedText(
  'in {folder}',
  'in {folder}',
  'dans {folder}',
  'في {folder}',
  '{folder} içinde',
  'en {folder}',
);

const DUE_TEXT = localizedText(
  'bis {day}',
  'by {day}',
  'pour le {day}',
  'حتى {day}',
  'son gün {day}',
  'hasta el {day}',
);

/** A short description of an element: its kind and one distinguishing detail, such as "Aufgabe", "bis 14. Februar". */
export function elementNotes(
  item: ElementTreeItem,
  folder: string | undefined,
  locale: Locale,
  today = localDateOf(Date.now()),
): string[] {
  const { children, media, kind, times, timing } = item;
  const translated = (text: LocalizedText) => textForLocale(text, locale);
  const isFolder = elementMediaKind(item) === 'collection';
  const name = isFolder
    ? translated(WORDS.folder)
    : media
      ? translated(fileTypeOf(media.mime).label)
      : kindName(item, locale);
  const [state] = elementStates(item);
  if (state) return [name, translated(state)];
  if (isFolder) return children.length > 0 ? [name, countedElements(children.length, locale)] : [name];

  const isDue = times.some((time) => time.kind === 'dueAt');
  const dates = datesOn(today, timing);
  const { start, end } = daysOfNode(dates);
  // What takes some days is due on the last one.
  const dueAt = end > start ? end : momentOrStart(dates);
  const at = isDue ? dueAt : (kind === 'event' || kind === 'reminder') && momentOrStart(dates);
  const day = at ? [dayText(at, today, locale)] : [];
  const sum = kind !== 'task' && sumOf(item, locale);
  // Only the day tells apart what is paid each month.
  if (sum) return [name, sum, ...day, ...(item.isPaid ? [translated(STANDARD_ORDER_LABELS.paid)] : [])];
  if (at && isDue) return [name, fillText(translated(DUE_TEXT), { day: day[0]! }), ...clockOf(at, locale)];
  if (at) return [name, ...day, ...clockOf(at, locale)];
  const page = pageOfSite(item);
  if (page) return [name, page];
  return folder ? [name, fillText(translated(IN_FOLDER_TEXT), { folder: shownTitle(folder, locale) })] : [name];
}

/** Links that are called after their site are told apart by the rest of their address. */
export function pageOfSite({ title, url }: Pick<ElementTreeItem, 'title' | 'url'>): string {
  const address = readAddress(url, 'link');
  if (!address || address.hostname !== title) return '';
  return `${decodedPath(address) ?? address.pathname}${address.search}`.replace(/^\/|\/$/g, '');
}

function kindName(item: ElementTreeItem, locale: Locale): string {
  const { kind, textOrder, node } = item;
  const isList = kind === 'text' && isChecklist(node);
  if (textOrder && !isList) return standardOrderDefinition(textOrder, locale)!.entryName;
  const label = isList ? STUDIO_LABELS.list : ownValue(ELEMENT_KIND_LABELS, kind);
  return textForLocale(label ?? ELEMENT_KIND_LABELS.text, locale);
}

/** Also that of a payment which the person has taken out of the finances. */
function sumOf({ price, kind, node }: ElementTreeItem, locale: Locale): string {
  if (price) return sumText(price, locale);
  return kind === 'transaction' ? sumInText(node, locale) : '';
}

const clockOf = (moment: string, locale: Locale) => (moment.includes('T') ? [clockText(locale, timeOf(moment))] : []);

/** "14. Februar", with the year if it isn't the current one. */
function dayText(moment: string, today: string, locale: Locale): string {
  const time = timeOf(moment);
  const isThisYear = localDateOf(time).slice(0, 4) === today.slice(0, 4);
  return new Intl.DateTimeFormat(dateLanguage(locale), {
    day: 'numeric',
    month: 'long',
    year: isThisYear ? undefined : 'numeric',
  }).format(time);
}
