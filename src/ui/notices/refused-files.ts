import { groupBy } from '../../base/group-by';
import { joinWords, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { isolated } from '../../base/text';
import { FILE_IMPORT_FAILED_TEXT } from '../../content/texts/file-notices';
import { REFUSAL_TEXTS } from '../../content/texts/refusal-texts';
import type { RefusedFile } from '../../shell/files/read-each';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from './notices';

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

/** For files that were picked together with others. */
export function tellOfRefused(refused: readonly RefusedFile[]): void {
  const text = `${textForLocale(FILE_IMPORT_FAILED_TEXT, pageLocale())} ${namesOfRefused(refused)}`;
  showNotice({ text, more: reasonsOfRefused(refused) });
}
