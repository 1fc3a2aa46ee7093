import { localDateOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { DatedNode } from '../../model/board/stored-dates';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef } from '../../model/edit/element-index';
import { entryToday } from '../../model/element/due';
import { sumInText } from '../../model/element/text/element-text';
import { isRecognizedRecord } from '../../model/records/functional-record';
import { datesOf } from './entry-meta';

/**
 * What tells an element from others of the same name: its date, or the sum that was read in a file. An invoice has an
 * element for the file, one for the payment and one for the day until which it is to be paid.
 */
export const elementDetail = (node: DatedNode, locale: Locale, today = localDateOf(Date.now())): string =>
  datesOf(node, { today }, locale).join(' ') || sumInText(node, locale);

/** The same for a payment or date that was read in a file and has its name. Empty for all others. */
export const recognizedDetail = (
  root: BoardDocument,
  item: Pick<BoardTreeEntry, 'board' | 'node'>,
  locale: Locale,
): string => {
  const entry = entryToday(root, entryRef(item));
  return entry && isRecognizedRecord(entry.record) ? elementDetail(entry.node, locale) : '';
};
