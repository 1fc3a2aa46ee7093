/*
 * Defines the blocks that test, sort, split and reshape values on their way between elements. The
 * testing ones all ask passes and differ in what they give out: the verdict, the items that
 * passed, or the value at one of two ports. Reshaping goes by the chosen mode, and input that a
 * mode cannot take is refused.
 */
import { isPlainObject, RESERVED_KEYS } from '../../../base/json';
import { exactSum } from '../../../base/numbers/decimal';
import { refuse } from '../../../base/refuse';
import { westernDigits } from '../../../base/text';
import type { BlockOperation, PlainRecord, PlainValue } from '../../graph/operation';
import type { BlockBehaviours, BlockContext, BlockResult } from '../block';
import { choiceField, textField } from '../fields';
import { finiteNumber, someInputs, textForm } from '../values';
import { COMPARISON_FIELDS, passes } from './comparison';

export const FLOW_BLOCKS = {
  check: { symbol: '⌕', fields: COMPARISON_FIELDS, run: runCheck },
  condition: { symbol: '◇', fields: COMPARISON_FIELDS, run: runCheck },
  filter: {
    symbol: '⌕',
    fields: COMPARISON_FIELDS,
    run: (operation, { inputs }) => {
      const values = someInputs(inputs).map(({ value }) => value);
      // A single connected list is filtered item by item; in every other case the connected values
      // are the items. With the rule >= 5, one list [1, 5, 9] gives [5, 9], while two connected
      // lists are each tested as a whole.
      const items = values.length === 1 && isList(values[0]) ? values[0] : values;
      return { out: items.filter((item) => passes(operation, item)) };
    },
  },
  branch: {
    symbol: '⑂',
    fields: COMPARISON_FIELDS,
    ports: ['out', 'yes', 'no'],
    run: (operation, { inputs }) => {
      // A missing input becomes null, which passes refuses, so no port is chosen for it.
      const value = inputs[0]?.value ?? null;
      // The port not taken carries null: 7 under the rule >= 5 gives yes: 7 and no: null.
      const outputs = passes(operation, value) ? { yes: value, no: null } : { yes: null, no: value };
      return { out: outputs, outputs };
    },
  },
  transform: {
    symbol: '⇢',
    fields: [
      choiceField('mode', 'rule', 'text', 'number', 'upper', 'lower', 'sum', 'field', 'json'),
      textField('key', 'field'),
    ],
    // Only the first input is used, and the assertion relies on someInputs giving at least one.
    run: ({ params }, { inputs }) => ({ out: transform(params, someInputs(inputs)[0]!.value) }),
  },
} satisfies BlockBehaviours;

const isList = (value: PlainValue | undefined): value is readonly PlainValue[] => Array.isArray(value);

function runCheck(operation: BlockOperation, { inputs }: BlockContext): BlockResult {
  const value = inputs[0]?.value ?? null;
  const passed = passes(operation, value);
  return { out: passed, outputs: { value, passed } };
}

function transform({ mode, key }: PlainRecord, value: PlainValue): PlainValue {
  switch (mode) {
    case 'text':
      return textForm(value);
    case 'number':
      // Whatever is neither number nor text reaches readNumber as empty text, which its pattern
      // rejects.
      return typeof value === 'number' ? value : readNumber(value);
    case 'upper':
      return requireText(value).toLocaleUpperCase();
    case 'lower':
      return requireText(value).toLocaleLowerCase();
    case 'sum':
      if (!isList(value)) return refuse('array-required');
      return exactSum(...value.map(finiteNumber));
    case 'field':
      return readMember(value, textForm(key));
    case 'json':
      return JSON.parse(requireText(value));
    default:
      return refuse('transform');
  }
}

const requireText = (value: PlainValue): string => (typeof value === 'string' ? value : refuse('text-required'));

function readNumber(value: PlainValue): number {
  const text = typeof value === 'string' ? westernDigits(value.trim()) : '';
  // Number() alone would read empty text as 0 and accept forms such as "0x10", so the pattern has
  // to match the whole text first. "1.5e3" gives 1500; "1,5" is refused.
  return /^[+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?$/i.test(text) ? Number(text) : refuse('number-required');
}

function readMember(value: PlainValue, name: string): PlainValue {
  // Only own members count, so an inherited name such as toString is not found, and reserved names
  // are refused even when present. A member that holds null is there and is returned as null.
  const isThere = isPlainObject(value) && Object.hasOwn(value, name) && !RESERVED_KEYS.has(name);
  return isThere ? (value[name] as PlainValue) : refuse('field-required');
}
