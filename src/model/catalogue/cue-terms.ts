import type { LocalizedText } from '../../base/languages';
import { once } from '../../base/memoize';
import { foldText } from '../../base/text';

/** Stop words in the languages of the app. */
const CUE_STOP_WORDS =
  'ab als am an auch auf aus bei beim bin bis da das dass dein deine dem den der des die dies diese dieses du ein eine ' +
  'einem einen einer eines er es für hat ich im in ins ist man mit nach noch oder sein seine sich sie sind so und ' +
  'unser unter vom von vor war was wenn werden wie wir zu zum zur ' +
  'a an and are as at by for from in is of on or the this to with ' +
  'de del des du el en et la le les los las ou par pour un une y ' +
  've bir için ile في من على إلى';

const stopWords = once(() => new Set(CUE_STOP_WORDS.split(' ').map(foldText)));

/** The words of a text, folded for comparison. */
export const cueWords = (text: string): string[] => foldText(text).match(/[\p{L}\p{N}]+/gu) ?? [];

/** The search terms of a topic: its cues, and its name if that is a single word. */
export function cueTerms({ label, cues }: { label: LocalizedText; cues: string }): string[] {
  const names = label.map(cueWords).filter((words) => words.length === 1);
  const terms = [...cueWords(cues), ...names.flat()];
  return [...new Set(terms)].filter((term) => !stopWords().has(term));
}
