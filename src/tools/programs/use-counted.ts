import type { LocalizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/locale';

/** Says how many there are, in the form that the number asks for. */
export function useCounted() {
  const { p } = useLocale();
  return ([one, several]: readonly [LocalizedText, LocalizedText], count: number): string =>
    count === 1 ? p(one) : fillText(p(several), { count });
}
