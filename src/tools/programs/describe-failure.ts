import { type Locale, textForLocale } from '../../base/languages';
import { nearestWords } from '../../base/nearest-words';
import { cutText, fillText } from '../../base/text';
import type { ProjectProgram } from '../../model/graph/project-records';
import type { ProgramError } from '../../model/script/program';
import { GraphTextError } from '../../model/script/read-order-text';
import { dataFaultText } from '../../ui/notices/data-fault';
import {
  ADVICE_TEXTS,
  CURLY_QUOTES_FAILURE,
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

/** What stands between straight quotation marks may contain any others. */
const QUOTED = /"(?:[^"\\]|\\.)*"/g;
const CURLY_QUOTES = /[„“”«»‘’‚]/g;

/**
 * A line with straight quotation marks. Undefined if it has no others: mail programs and text editors make them curly,
 * and then nobody sees what is wrong.
 */
function withStraightQuotes(line: string): string | undefined {
  if (!line.replace(QUOTED, '').match(CURLY_QUOTES)) return undefined;
  return line.trim().replace(CURLY_QUOTES, '"');
}

/** The message for an error of the program with this source, and the line that caused it. */
export function describeFailure(
  error: ProgramError,
  source: string,
  programs: readonly ProjectProgram[],
  locale: Locale,
): Failure {
  const inOrder = error.cause instanceof GraphTextError ? error.cause : undefined;
  const line = inOrder?.line ?? error.line;
  const whole = error.code === 'limit' ? WHOLE_FAILURE_TEXTS.limit : WHOLE_FAILURE_TEXTS.other;
  // A single number is too large or too small, and not the program.
  const code = error.code === 'limit' && error.correction ? 'type' : error.code;
  const text = inOrder ? ORDER_FAILURE_TEXTS[inOrder.code] : FAILURE_TEXTS[code];
  const imported = error.imported && programs.find(({ id }) => id === error.imported!.program);
  const written = (error.imported ? imported?.source : source)?.split('\n')[line - 1] ?? '';
  const straight = withStraightQuotes(written);
  const fault = [error, error.cause, inOrder?.cause].map((cause) => dataFaultText(cause, locale)).find(Boolean);
  const sentence = straight
    ? fillText(textForLocale(CURLY_QUOTES_FAILURE, locale), { line })
    : (fault ?? fillText(textForLocale(line === 0 ? whole : text, locale), { line }));

  const {
    said,
    right = [],
    isFromList,
  } = straight ? { said: written.trim(), right: [straight] } : ((inOrder ?? error).correction ?? {});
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
  const program = imported?.title ?? id;
  const whereabouts = fillText(textForLocale(IMPORTED_FAILURE, locale), { program, sentence });
  return { ...failure, sentence: whereabouts, line: at, said: undefined };
}
