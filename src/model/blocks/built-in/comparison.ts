/*
 * Holds the rule that the comparing blocks share: the fields a person fills in, and the test that
 * reads them. The operators offered in the fields and the cases in passes must match, since an
 * operator without a case lets nothing pass.
 */
import { compareNumbers } from '../../../base/numbers/decimal';
import { refuse } from '../../../base/refuse';
import type { BlockOperation, PlainValue } from '../../graph/operation';
import { choiceField, numberField, textField } from '../fields';
import { finiteNumber, isSame, textForm } from '../values';

/** Fields of all comparing blocks. */
export const COMPARISON_FIELDS = [
  choiceField('operator', 'rule', '>=', '>', '<=', '<', '==', '!=', 'contains'),
  numberField('target', 'target', 0),
  textField('targetText', 'text'),
];

/** Whether a value passes the comparison set on the block. */
export function passes({ params }: BlockOperation, value: PlainValue | undefined): boolean {
  // Only a missing value is refused; 0, false and empty text are compared like others.
  if (value === null || value === undefined) return refuse('input-required');
  // Text wins over the number unless it is empty: with target 5 and text "7", the value is
  // compared with "7".
  const target = params.targetText || params.target;
  switch (params.operator) {
    case 'contains':
      return textForm(value).includes(textForm(target));
    case '==':
      return isSame(value, target);
    case '!=':
      return !isSame(value, target);
    case '>':
      return compareNumbers(finiteNumber(value), finiteNumber(target)) > 0;
    case '>=':
      return compareNumbers(finiteNumber(value), finiteNumber(target)) >= 0;
    case '<':
      return compareNumbers(finiteNumber(value), finiteNumber(target)) < 0;
    case '<=':
      return compareNumbers(finiteNumber(value), finiteNumber(target)) <= 0;
    default:
      return false;
  }
}
