import { LOCALES, normalizeLocale } from '../base/languages';
import { useLocale } from '../shell/language/locale';
import { LOCALE_NAMES } from '../shell/language/texts';
import { MotifIcon } from './icons/motif-icon';

export function LanguagePicker() {
  const { locale, setLocale, t } = useLocale();
  return (
    <label className="language-picker">
      <MotifIcon name="globe" />
      <span className="k-hidden">{t('language')}</span>
      <select
        aria-label={t('language')}
        value={locale}
        onChange={(event) => setLocale(normalizeLocale(event.target.value))}
      >
        {LOCALES.map((code) => (
          <option key={code} value={code} lang={code}>
            {LOCALE_NAMES[code]}
          </option>
        ))}
      </select>
    </label>
  );
}
