import type { MouseEvent } from 'react';
import { localizedText } from '../../base/languages';
import { SITE_ORIGIN } from '../../content/settings';
import { ENTRY_GUIDE_STEPS } from '../../content/texts/entry-guide';
import {
  ENTRY_APK_LABEL,
  ENTRY_BACK_LABEL,
  ENTRY_FOOTER_LINKS,
  ENTRY_IDEA_LABEL,
  ENTRY_SOURCE_CODE_LABEL,
} from '../../content/texts/entry-page-labels';
import { landscapeOf, resolveAssetUrl } from '../../shell/assets';
import { useLocale } from '../../shell/locale';
import { hasNativeBridge } from '../../shell/native/router';
import { Icon } from '../../ui/icons/icon';
import { LanguagePicker } from '../../ui/language-picker';
import { openWebsite } from '../../ui/open-website';
import { Fold } from '../../ui/pieces/fold';
import { SafeLink } from '../../ui/safe-link';
import './entry.css';

const NAVIGATION_LABEL = localizedText(
  'Hauptnavigation',
  'Main navigation',
  'Navigation principale',
  'التنقل الرئيسي',
  'Ana gezinme',
  'Navegación principal',
);

/** The front page of the product, shown above the workspace. Its links open in new tabs. */
export function EntryPage({ onBack }: { onBack(): void }) {
  const { p, link } = useLocale();
  const outside = (path: string) => {
    const href = SITE_ORIGIN + link(path);
    return {
      href,
      target: '_blank',
      rel: 'noopener noreferrer',
      onClick(event: MouseEvent) {
        if (!hasNativeBridge()) return;
        event.preventDefault();
        void openWebsite(href, { sourceId: 'korvo-homepage' }).then((isOpen) => {
          if (!isOpen) window.open(href, '_blank', 'noopener,noreferrer');
        });
      },
    };
  };
  return (
    <>
      <img className="k-landscape" alt="" {...landscapeOf('atlas')} />
      <div className="entry-page">
        <header>
          <nav aria-label={p(NAVIGATION_LABEL)}>
            <SafeLink {...outside('/')} aria-current="page" dir="ltr">
              Korvo Ruv
            </SafeLink>
            <SafeLink {...outside('/Ruv')} dir="ltr">
              /Ruv
            </SafeLink>
          </nav>
          <SafeLink {...outside('/downloads/android')}>
            <Icon name="import" />
            {p(ENTRY_APK_LABEL)}
          </SafeLink>
        </header>
        <section className="cover">
          <div className="name">
            <img src={resolveAssetUrl('/plexa/korvo-ruv-icon.png')} alt="" />
            <h1 dir="ltr">
              Korvo <em>Ruv</em>
            </h1>
          </div>
          <div className="ways">
            <button type="button" className="k-button main" data-autofocus onClick={onBack}>
              {p(ENTRY_BACK_LABEL)}
            </button>
            <SafeLink {...outside('/Ruv')}>{p(ENTRY_SOURCE_CODE_LABEL)}</SafeLink>
          </div>
        </section>
        <Fold className="guide" title={p(ENTRY_IDEA_LABEL)}>
          <ol>
            {ENTRY_GUIDE_STEPS.map(({ id, title, text }) => (
              <li key={id} id={`korvo-embedded-${id}`}>
                <h2>{p(title)}</h2>
                <p className="k-read">{p(text)}</p>
              </li>
            ))}
          </ol>
          <footer>
            <LanguagePicker />
            {ENTRY_FOOTER_LINKS.map(({ path, label }) => (
              <SafeLink key={path} {...outside(path)}>
                {p(label)}
              </SafeLink>
            ))}
          </footer>
        </Fold>
      </div>
    </>
  );
}
