import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/language/locale';

/** Returns a text with a number in its correct form. */
export function useCounted() {
  const { p } = useLocale();
  return ([one, several]: readonly [LocalizedText, LocalizedText], count: number): string =>
    count === 1 ? p(one) : fillText(p(several), { count });
}
