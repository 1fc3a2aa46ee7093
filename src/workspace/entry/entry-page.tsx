import { useEffect, useState } from 'react';
import { FRONT_PATH, SITE_ORIGIN } from '../../content/settings';
import {
  ENTRY_APK_LABEL,
  ENTRY_BACK_LABEL,
  ENTRY_ENTER_LABEL,
  ENTRY_FOOTER_LINKS,
  ENTRY_IDEA_LABEL,
  ENTRY_SOURCE_CODE_LABEL,
  MAIN_NAVIGATION_LABEL,
} from '../../content/texts/sharing/entry-page-labels';
import { resolveAssetUrl } from '../../shell/files/assets';
import { LandscapePicture } from '../../shell/landscape-picture';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { LanguagePicker } from '../../ui/language-picker';
import { outsideLink } from '../../ui/links/outside-link';
import { SafeLink } from '../../ui/links/safe-link';
import { prefersReducedMotion } from '../../ui/media-query';
import { Fold } from '../../ui/pieces/fold';
import { ENTRY_GUIDE_STEPS } from './entry-guide';
import './entry.css';

const GUIDE_ID = 'korvo-idee';

/** The address that leads from the front page into the workspace. */
export const entryAddress = (entry: 'atlas' | 'elements'): string => `${FRONT_PATH}?view=web&entry=${entry}`;

interface EntryPageProps {
  /** Leads back to the workspace, when the page is shown above it. Its links then open in new tabs. */
  onBack?(): void;
  /** Enters the app at an address without loading another page. */
  onEnter?(address: string): void;
}

/** The front page of the product. */
export function EntryPage({ onBack, onEnter }: EntryPageProps) {
  const { p, link } = useLocale();
  const embedded = onBack !== undefined;
  const idOf = (id: string) => (embedded ? `korvo-embedded-${id}` : id);
  const isGuideAsked = useGuideFragment(!embedded);
  const to = (path: string) =>
    embedded ? outsideLink(SITE_ORIGIN + link(path), 'korvo-homepage') : { href: link(path), inPlace: true };
  return (
    <>
      <LandscapePicture plane="atlas" />
      <div className="entry-page">
        <header>
          <nav aria-label={p(MAIN_NAVIGATION_LABEL)}>
            <SafeLink {...to(FRONT_PATH)} aria-current="page" dir="ltr">
              Korvo Ruv
            </SafeLink>
            <SafeLink {...to('/Ruv')} dir="ltr">
              /Ruv
            </SafeLink>
          </nav>
          <SafeLink {...to('/downloads/android')} download>
            <Icon name="download" />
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
            {embedded ? (
              <button type="button" className="k-button main" data-autofocus onClick={onBack}>
                {p(ENTRY_BACK_LABEL)}
              </button>
            ) : (
              <a
                className="k-button main"
                href={link(entryAddress('atlas'))}
                onClick={(event) => {
                  const { ctrlKey, metaKey, shiftKey, altKey, currentTarget } = event;
                  // With one of these keys, the browser opens a tab or saves the page.
                  if (!onEnter || ctrlKey || metaKey || shiftKey || altKey) return;
                  event.preventDefault();
                  onEnter(currentTarget.href);
                }}
              >
                {p(ENTRY_ENTER_LABEL)}
              </a>
            )}
            <SafeLink {...to('/Ruv')}>{p(ENTRY_SOURCE_CODE_LABEL)}</SafeLink>
          </div>
        </section>
        <div id={idOf(GUIDE_ID)} className="guide">
          <Fold
            title={p(ENTRY_IDEA_LABEL)}
            startsOpen={isGuideAsked}
            onOpened={(guide) => {
              const behavior = prefersReducedMotion() ? 'instant' : 'smooth';
              // A step that the address names is in view already.
              if (!isGuideAsked) guide.scrollIntoView({ block: 'nearest', behavior });
            }}
          >
            <ol>
              {ENTRY_GUIDE_STEPS.map(({ id, title, text }) => (
                <li key={id} id={idOf(id)}>
                  <h2>{p(title)}</h2>
                  <p className="k-read">{p(text)}</p>
                </li>
              ))}
            </ol>
            <footer>
              <LanguagePicker />
              {ENTRY_FOOTER_LINKS.map(({ path, label }) => (
                <SafeLink key={path} {...to(path)}>
                  {p(label)}
                </SafeLink>
              ))}
            </footer>
          </Fold>
        </div>
      </div>
    </>
  );
}

const fragmentOf = () => {
  const id = location.hash.slice(1);
  return id === GUIDE_ID || ENTRY_GUIDE_STEPS.some((step) => step.id === id) ? id : undefined;
};

/** Whether the address names the guide or a step of it, which is then scrolled into view. */
function useGuideFragment(enabled: boolean): boolean {
  const [fragment, setFragment] = useState(() => (enabled ? fragmentOf() : undefined));
  useEffect(() => {
    if (!enabled) return;
    const listener = () => setFragment(fragmentOf());
    window.addEventListener('hashchange', listener);
    return () => window.removeEventListener('hashchange', listener);
  }, [enabled]);
  useEffect(() => {
    if (fragment) document.getElementById(fragment)?.scrollIntoView();
  }, [fragment]);
  return fragment !== undefined;
}
