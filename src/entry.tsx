// Loaded first, so that the styles of screens override it.
import './ui/styles/index.css';
import './shell/older-browsers';

import { StrictMode, useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { APP_VERSION, FRONT_PATH } from './content/settings';
import { continueLastPage } from './shell/drafts';
import { initialElementOf, isInsideApp } from './shell/initial-element';
import { detectInitialLocale } from './shell/language/initial-locale';
import { LocaleProvider } from './shell/language/locale';
import { applyNativeInsets } from './shell/native/native-insets';
import { RecoveryBoundary } from './shell/recovery-boundary';
import { loadActiveEarly } from './studio/core/projects/active-project';
import { Studio } from './studio/studio';
import { lazyScreen } from './ui/lazy-screen';
import { loadAhead } from './ui/load-ahead';
import { applyPageRules } from './ui/page-rules/page-rules';
import { endFirstPicture } from './workspace/entry/end-first-picture';

const EntryFront = lazyScreen(() => import('./workspace/entry/entry-front').then((module) => module.EntryFront));

const isOnWeb = location.pathname === FRONT_PATH;
const isOutside = isOnWeb && !isInsideApp();

const app = () => <Studio initialElement={initialElementOf(location.search)} />;

/** Comes after the app, which is then on the page. React takes no events before its work is done. */
function EndOfFirstPicture() {
  useLayoutEffect(() => queueMicrotask(endFirstPicture), []);
  return null;
}

window.__PLEXA_ANDROID__ = !isOnWeb;
applyNativeInsets();
applyPageRules();
document.title = `Korvo Ruv ${APP_VERSION.version}`;
document.documentElement.dataset.ruvRelease = APP_VERSION.version;

if (isOnWeb) {
  // Registered before all other listeners, since the app would show its own page at the address of the front page.
  window.addEventListener('popstate', (event) => {
    const showsApp = document.querySelector('.vx-studio') !== null;
    if (showsApp === isInsideApp()) return;
    event.stopImmediatePropagation();
    location.reload();
  });
}

void continueLastPage().then(() => {
  if (!isOutside) loadActiveEarly();
  createRoot(document.getElementById('root')!).render(
    <StrictMode>
      <LocaleProvider initial={detectInitialLocale(window)}>
        <RecoveryBoundary>{isOutside ? <EntryFront>{app}</EntryFront> : app()}</RecoveryBoundary>
        <EndOfFirstPicture />
      </LocaleProvider>
    </StrictMode>,
  );
  // Before, it would hold up the first screen, which doesn't need it.
  void loadAhead(() => import('./ui/page-rules/form-rules')).then((module) => module.applyFormRules());
});
