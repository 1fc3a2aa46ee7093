import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { DatedNode } from '../../model/board/stored-dates';
import type { NodePatch } from '../../model/edit/node-patch';
import type { StandardElementSpec } from '../../model/standard-orders/standard-elements';
import type { FormValues } from '../fields/use-kept-form';
import { addressAndDates, recordFieldsFromForm } from './record-fields';

/** What the field for an amount shows: text that is read as the same amount again. */
export function shownAmount(amount: number, locale: Locale): string {
  const decimals = String(amount).split('.')[1]?.length ?? 0;
  // Three digits after the only mark would be read as thousands.
  const digits = decimals === 3 ? 4 : decimals && Math.max(2, decimals);
  const format = { useGrouping: false, minimumFractionDigits: digits, maximumFractionDigits: digits };
  return amount.toLocaleString(locale, { ...format, numberingSystem: 'latn' });
}

/** The orders that are ticked in the form. */
export function checkedCategories({ category = '' }: FormValues): StandardOrderKey[] {
  const ticked = category.split('\n');
  return STANDARD_ORDER_KEYS.filter((key) => ticked.includes(key));
}

/** A new element of an order, as the form describes it. */
export function capturedElement(form: FormValues, key: StandardOrderKey): StandardElementSpec {
  const { title = '', body = '' } = form;
  const fields = addressAndDates(form);
  if (key === 'links' && !fields.url) refuse('url');
  return {
    text: title.trim() || refuse('title'),
    body: body.trim(),
    ...fields,
    record: recordFieldsFromForm(form, [key]),
  };
}

/** What a form changes in an element, by the fields that the person has changed. */
export function editedNode(changes: FormValues, node: DatedNode): NodePatch {
  const { title, body, personalNotes, priority } = changes;
  return {
    ...(title !== undefined && { text: title.trim() || refuse('title') }),
    ...(body !== undefined && { body: body.trim() }),
    ...(personalNotes !== undefined && { personalNotes: personalNotes.trim() }),
    ...(priority !== undefined && { priority: priority !== '' }),
    ...addressAndDates(changes, node),
  };
}
