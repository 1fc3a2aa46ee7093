import { dateLanguage, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { LARGEST_DECIMAL, parseAnyDecimal } from '../../base/numbers/decimal';
import { exactNumber } from '../../base/numbers/number-format';
import { fillText } from '../../base/text';
import { FIELD_PROBLEMS } from '../../content/workshop/tool-labels';
import type { Day } from '../../model/board/types';

/** Why a field keeps a tool from its result. */
export interface FieldProblem {
  text: LocalizedText;
  /** The limit that the text names. */
  limit?: number | Day;
  /** The field is empty. */
  isMissing?: boolean;
}

/** The problems of a form by field, in the order of its fields. */
export type FormProblems = ReadonlyMap<string, FieldProblem>;

/** Collects what the checks of a form have found. */
export const formProblems = (checks: Readonly<Record<string, FieldProblem | false | undefined>>): FormProblems =>
  new Map(Object.entries(checks).flatMap(([field, problem]) => (problem ? [[field, problem]] : [])));

export const textProblem = (typed: string | number, text = FIELD_PROBLEMS.missing): FieldProblem | undefined =>
  String(typed).trim() ? undefined : { text, isMissing: true };

interface NumberLimits {
  least?: number;
  /** The number must be larger than this. */
  above?: number;
  most?: number;
  isOptional?: boolean;
}

export function numberProblem(typed: string | number, limits: NumberLimits = {}): FieldProblem | undefined {
  const { least = -LARGEST_DECIMAL, above = Number.NEGATIVE_INFINITY, most = LARGEST_DECIMAL, isOptional } = limits;
  const blank = textProblem(typed);
  if (blank) return isOptional ? undefined : blank;
  const number = parseAnyDecimal(typed);
  if (number === undefined) return { text: FIELD_PROBLEMS.number };
  if (number <= above) return { text: FIELD_PROBLEMS.above, limit: above };
  if (number < least) return { text: FIELD_PROBLEMS.least, limit: least };
  if (number > most) return { text: FIELD_PROBLEMS.most, limit: most };
  return undefined;
}

export function describeProblem({ text, limit }: FieldProblem, locale: Locale): string {
  const shown =
    typeof limit === 'string'
      ? new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'medium', timeZone: 'UTC' }).format(new Date(limit))
      : limit !== undefined && exactNumber(locale, limit);
  return fillText(textForLocale(text, locale), { limit: shown });
}
