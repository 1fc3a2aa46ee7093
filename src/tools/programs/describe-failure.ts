import { type Locale, textForLocale } from '../../base/languages';
import { nearestWords } from '../../base/nearest-words';
import { cutText, fillText } from '../../base/text';
import type { ProjectProgram } from '../../model/graph/project-records';
import type { ProgramError } from '../../model/script/program';
import { GraphTextError } from '../../model/script/read-order-text';
import { dataFaultText } from '../../ui/notices/data-fault';
import {
  ADVICE_TEXTS,
  FAILURE_TEXTS,
  IMPORTED_FAILURE,
  ORDER_FAILURE_TEXTS,
  WHOLE_FAILURE_TEXTS,
} from './failure-texts';

export interface Failure {
  sentence: string;
  /** The line to mark in the open program; 0 for none. */
  line: number;
  /** The wrong part of that line, if known. */
  said?: string;
  /** What would have been right, the most similar first, and a phrase that introduces it. */
  right: readonly string[];
  advice: string;
}

const MOST_RIGHT = 4;
/** Other names would only distract. */
const NAME_REACH = 2;
const LONGEST_NAME = 120;

/** The message for a program's error, and the line that caused it. */
export function describeFailure(error: ProgramError, programs: readonly ProjectProgram[], locale: Locale): Failure {
  const inOrder = error.cause instanceof GraphTextError ? error.cause : undefined;
  const line = inOrder?.line ?? error.line;
  const whole = error.code === 'limit' ? WHOLE_FAILURE_TEXTS.limit : WHOLE_FAILURE_TEXTS.other;
  // A single number is too large or too small, and not the program.
  const code = error.code === 'limit' && error.correction ? 'type' : error.code;
  const text = inOrder ? ORDER_FAILURE_TEXTS[inOrder.code] : FAILURE_TEXTS[code];
  const fault = [error, error.cause, inOrder?.cause].map((cause) => dataFaultText(cause, locale)).find(Boolean);
  const sentence = fault ?? fillText(textForLocale(line === 0 ? whole : text, locale), { line });

  const { said, right = [], isFromList } = (inOrder ?? error).correction ?? {};
  const failure = {
    sentence,
    line,
    said,
    right: nearestWords(said ?? '', right, isFromList ? NAME_REACH : undefined)
      .slice(0, MOST_RIGHT)
      .map((word) => cutText(word, LONGEST_NAME)),
    advice: textForLocale(isFromList ? ADVICE_TEXTS.list : ADVICE_TEXTS.words, locale),
  };
  if (!error.imported) return failure;
  const { program: id, at } = error.imported;
  const program = programs.find((candidate) => candidate.id === id)?.title ?? id;
  const whereabouts = fillText(textForLocale(IMPORTED_FAILURE, locale), { program, sentence });
  return { ...failure, sentence: whereabouts, line: at, said: undefined };
}
