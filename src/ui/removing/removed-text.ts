import { type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { studioLabel } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/language/page-locale';

const REMOVED_MANY: LocalizedText = localizedText(
  'Entfernt · {name} und {count} weitere',
  'Removed · {name} and {count} more',
  'Retirés · {name} et {count} de plus',
  'أُزيل · {name} و{count} غيرها',
  'Kaldırıldı · {name} ve {count} öğe daha',
  'Quitados · {name} y {count} más',
);

/** Says what was removed, beside the button that brings it back. */
export function removedText(name: string, count: number): string {
  const locale = pageLocale();
  if (count === 1) return studioLabel('removed', locale, { name });
  return fillText(textForLocale(REMOVED_MANY, locale), { name, count: count - 1 });
}
