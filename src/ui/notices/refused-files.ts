import { groupBy } from '../../base/group-by';
import { joinWords, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { isolated } from '../../base/text';
import { REFUSAL_TEXTS } from '../../content/texts/refusal-texts';
import { pageLocale } from '../../shell/language/page-locale';

export interface RefusedFile {
  name: string;
  /** See `REFUSAL_TEXTS`. */
  code: string;
}

export const namesOfRefused = (refused: readonly RefusedFile[]): string =>
  joinWords(
    refused.map(({ name }) => name),
    pageLocale(),
  );

/** Each reason on a line. It names its files if others were refused for another reason. */
export function reasonsOfRefused(refused: readonly RefusedFile[]): string {
  const groups = [...groupBy(refused, ({ code }) => code)];
  return groups
    .flatMap(([code, files]) => {
      const reason = ownValue(REFUSAL_TEXTS, code);
      if (!reason) return [];
      const names = groups.length > 1 ? `${isolated(namesOfRefused(files))}: ` : '';
      return names + textForLocale(reason, pageLocale());
    })
    .join('\n');
}
