import { isCommonWord } from '../../base/common-words';
import type { LocalizedText } from '../../base/languages';
import { foldText } from '../../base/text';

/** The words of a text, folded for comparison. */
export const cueWords = (text: string): string[] => foldText(text).match(/[\p{L}\p{N}]+/gu) ?? [];

/** The search terms of a topic: its cues, and its name if that is a single word. */
export function cueTerms({ label, cues }: { label: LocalizedText; cues: string }): string[] {
  const names = label.map(cueWords).filter((words) => words.length === 1);
  const terms = [...cueWords(cues), ...names.flat()];
  return [...new Set(terms)].filter((term) => !isCommonWord(term));
}
