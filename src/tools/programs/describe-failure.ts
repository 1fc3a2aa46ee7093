import { type Locale, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import type { ProjectProgram } from '../../model/graph/project-records';
import type { ProgramError } from '../../model/script/program';
import { GraphTextError } from '../../model/script/read-order-text';
import { FAILURE_TEXTS, IMPORTED_FAILURE, ORDER_FAILURE_TEXTS, WHOLE_FAILURE_TEXTS } from './failure-texts';

export interface Failure {
  sentence: string;
  /** The line to mark in the open program; 0 for none. */
  line: number;
}

/** The message for a program's error, and the line that caused it. */
export function describeFailure(error: ProgramError, programs: readonly ProjectProgram[], locale: Locale): Failure {
  const inOrder = error.cause instanceof GraphTextError ? error.cause : undefined;
  const line = inOrder?.line ?? error.line;
  const whole = error.code === 'limit' ? WHOLE_FAILURE_TEXTS.limit : WHOLE_FAILURE_TEXTS.other;
  const text = inOrder ? ORDER_FAILURE_TEXTS[inOrder.code] : FAILURE_TEXTS[error.code];
  const sentence = fillText(textForLocale(line === 0 ? whole : text, locale), { line });
  if (!error.imported) return { sentence, line };
  const { program: id, at } = error.imported;
  const program = programs.find((candidate) => candidate.id === id)?.title ?? id;
  return { sentence: fillText(textForLocale(IMPORTED_FAILURE, locale), { program, sentence }), line: at };
}
