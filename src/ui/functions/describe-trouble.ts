import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { isPassedOver, missingInputs, neededInputs } from '../../model/blocks/connected';
import { inputFields } from '../../model/blocks/input-fields';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import type { BlockOperation } from '../../model/graph/operation';
import { formulaFault, namesInFormula } from '../../model/script/formula';
import { blockErrorText } from './texts';
import { FORMULA_TEXTS, TROUBLE_TEXTS as TEXTS } from './trouble-texts';

/** Why a block has no result, and where to change that. */
export function describeTrouble(board: BoardDocument, node: BoardNode, error: string, locale: Locale): string {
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
      return say(TEXTS.tooLarge);
    case 'unknown': {
      const known = operation.type === 'simulate' ? ['x', 'y', 't'] : ['x', 'y'];
      const said = namesInFormula(formulaOf(operation)).names.find((name) => !known.includes(name));
      if (said) return say(FORMULA_TEXTS.name, { said, next: known.join(', ') });
      break;
    }
    default: {
      const fault = error.startsWith('formula') && describeFormulaFault(formulaOf(operation), locale);
      if (fault) return fault;
    }
  }
  return textForLocale(blockErrorText(error), locale);
}

/** What is wrong in a formula; undefined if it can be calculated. */
export function describeFormulaFault(formula: string, locale: Locale): string | undefined {
  const fault = formulaFault(formula);
  return fault && fillText(textForLocale(FORMULA_TEXTS[fault.kind], locale), { ...fault });
}

const formulaOf = ({ params }: BlockOperation): string => String(params.formula ?? '');

/** The field that lacks a number, or the connected element that has none for it. */
function numberPlace(board: BoardDocument, node: BoardNode, { params }: BlockOperation, locale: Locale) {
  const inputs = neededInputs(board, node.id);
  const fields = inputFields(node);
  const at = fields.findIndex(({ key }, index) => params[key] === null && typeof inputs[index]?.value !== 'number');
  const [field, input] = [fields[at], inputs[Math.max(at, 0)]];
  if (input) return { isEmpty: false, name: input.label };
  return field && { isEmpty: true, name: textForLocale(field.label, locale) };
}
