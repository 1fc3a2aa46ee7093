import { useEffect } from 'react';
import { landscapeOf } from '../shell/assets';
import { LANGUAGE_KEY } from '../shell/initial-locale';
import { useLocale } from '../shell/locale';
import { writeStoredText } from '../shell/stored';
import { APP_TAGLINE } from '../shell/texts';
import { LanguagePicker } from '../ui/language-picker';
import './studio.css';

/** One quiet place: the name in the sky, and the language in reach of the thumb. */
export function Studio() {
  const { locale, p } = useLocale();
  useEffect(() => writeStoredText(LANGUAGE_KEY, locale), [locale]);

  const [name, words] = p(APP_TAGLINE).split(' · ');
  return (
    <div className="k k-place" data-plane="atlas">
      <img className="k-landscape" alt="" {...landscapeOf('atlas')} />
      <main className="k-gate studio-welcome">
        <div className="brand">
          <h1>{name}</h1>
          <p>{words}</p>
        </div>
        <LanguagePicker />
      </main>
    </div>
  );
}
