import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { errorCode } from '../../base/refuse';
import { fillText } from '../../base/text';
import type { BlockInput } from '../../model/blocks/block';
import { isPassedOver, missingInputs, neededInputs } from '../../model/blocks/connected';
import { inputFields } from '../../model/blocks/input-fields';
import { getBlock } from '../../model/blocks/registry';
import { nodesById } from '../../model/board/board-path';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import type { BlockOperation } from '../../model/graph/operation';
import { formulaFault, namesInFormula } from '../../model/script/formula';
import { blockErrorText, FUNCTION_TILE_TEXTS } from './texts';
import { FORMULA_TEXTS, TROUBLE_TEXTS as TEXTS } from './trouble-texts';

/** Why a block has no result, and where to change that. */
export function describeTrouble(board: BoardDocument, node: BoardNode, error: string, locale: Locale): string {
  try {
    return describeError(board, node, error, locale);
  } catch (unreadable) {
    // Since the block has failed, a file may have been connected that is too long for it.
    return textForLocale(blockErrorText(errorCode(unreadable)), locale);
  }
}

function describeError(board: BoardDocument, node: BoardNode, error: string, locale: Locale): string {
  const operation = node.operation!;
  const say = (text: LocalizedText, values = {}) => fillText(textForLocale(text, locale), values);
  switch (error) {
    case 'input-waiting': {
      if (isPassedOver(board, node)) return say(TEXTS.otherWay);
      const [first] = missingInputs(board, node.id);
      if (first?.node) return say(TEXTS.waiting, { name: shownName(first.node, board, locale) });
      break;
    }
    case 'value-required': {
      const place = numberPlace(board, node, operation, locale);
      if (place) return say(place.isEmpty ? TEXTS.fieldEmpty : TEXTS.noNumber, place);
      break;
    }
    case 'division': {
      const { divisors } = namesInFormula(formulaOf(operation));
      return divisors.length === 1 ? say(TEXTS.divisionBy, { name: divisors[0] }) : say(TEXTS.division);
    }
    case 'number':
    case 'formula-result':
    // Results are stored with the element, which has little room: a list may have 256 entries.
    case 'block-value':
    case 'block-limit':
    case 'block-schema':
      return say(TEXTS.tooLarge);
    case 'unknown': {
      const known = operation.type === 'simulate' ? ['x', 'y', 't'] : ['x', 'y'];
      const said = namesInFormula(formulaOf(operation)).names.find((name) => !known.includes(name));
      if (said) return say(FORMULA_TEXTS.name, { said, next: known.join(', ') });
      break;
    }
    default: {
      const fault = error.startsWith('formula') && describeFormulaFault(formulaOf(operation), locale);
      const wrong = fault || describeWrongPart(board, node, error, locale);
      if (wrong) return wrong;
    }
  }
  return textForLocale(blockErrorText(error), locale);
}

/** What doesn't suit a block, and its field where that isn't what the block reads. */
const WRONG_PARTS: Readonly<Record<string, { text: LocalizedText; field?: string }>> = {
  'file-required': { text: TEXTS.empty },
  csv: { text: TEXTS.rows },
  json: { text: TEXTS.noText },
  'text-file-required': { text: TEXTS.noText },
  'text-required': { text: TEXTS.noText },
  'number-required': { text: TEXTS.noNumber },
  'array-required': { text: TEXTS.noList },
  'field-required': { text: TEXTS.noField },
  'seed-required': { text: TEXTS.fieldEmpty, field: 'seed' },
  'target-required': { text: TEXTS.unfit, field: 'target' },
  interval: { text: TEXTS.unfit, field: 'interval' },
  steps: { text: TEXTS.unfit, field: 'steps' },
  weight: { text: TEXTS.unfit, field: 'value' },
};

/** For a block that is to read a field, and doesn't know which. */
const NO_FIELD_NAME = { text: TEXTS.empty, field: 'key' };

/** For text that can't be read at all. Its error is a sentence of the reader, and no code. */
const UNREADABLE: Readonly<Record<string, LocalizedText>> = { json: TEXTS.noJson, csv: TEXTS.openQuote };

function describeWrongPart(board: BoardDocument, node: BoardNode, error: string, locale: Locale): string | undefined {
  if (Object.hasOwn(FUNCTION_TILE_TEXTS, error)) return undefined;
  const { type, params } = node.operation!;
  const part = error === 'field-required' && !params.key ? NO_FIELD_NAME : ownValue(WRONG_PARTS, error);
  const text = part?.text ?? ownValue(UNREADABLE, String(params.format ?? params.mode));
  if (!text) return undefined;
  const field = getBlock(type)?.fields.find(({ key }) => key === (part?.field ?? 'content'));
  const [input] = neededInputs(board, node.id);
  const isTyped = field && (field.key !== 'content' || params.content || !input);
  if (!isTyped && !input) return textForLocale(FUNCTION_TILE_TEXTS['input-required'], locale);
  const name = isTyped ? textForLocale(field.label, locale) : inputName(board, input!, locale);
  return fillText(textForLocale(text, locale), { name, field: params.key });
}

/** What is wrong in a formula; undefined if it can be calculated. */
export function describeFormulaFault(formula: string, locale: Locale): string | undefined {
  const fault = formulaFault(formula);
  return fault && fillText(textForLocale(FORMULA_TEXTS[fault.kind], locale), { ...fault });
}

const formulaOf = ({ params }: BlockOperation): string => String(params.formula ?? '');

/** Some elements have a text, but no title. */
const inputName = (board: BoardDocument, { id }: BlockInput, locale: Locale): string =>
  shownName(nodesById(board.nodes).get(id)!, board, locale);

/** The field that lacks a number, or the connected element that has none for it. */
function numberPlace(board: BoardDocument, node: BoardNode, { params }: BlockOperation, locale: Locale) {
  const inputs = neededInputs(board, node.id);
  const fields = inputFields(node);
  const at = fields.findIndex(({ key }, index) => params[key] === null && typeof inputs[index]?.value !== 'number');
  const [field, input] = [fields[at], inputs[Math.max(at, 0)]];
  if (input) return { isEmpty: false, name: inputName(board, input, locale) };
  return field && { isEmpty: true, name: textForLocale(field.label, locale) };
}
