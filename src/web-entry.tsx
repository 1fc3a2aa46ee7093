// First, so that the styles of screens override it.
import './ui/styles/index.css';

import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { initialElementOf } from './shell/initial-element';
import { detectInitialLocale } from './shell/initial-locale';
import { LocaleProvider } from './shell/locale';
import { RecoveryBoundary } from './shell/recovery-boundary';
import { showFocusRingForKeys } from './ui/focus-ring';
import { lazyScreen } from './ui/lazy-screen';
import { EntryFront } from './workspace/entry/entry-front';

const Studio = lazyScreen(() => import('./studio/studio').then((module) => module.Studio));

showFocusRingForKeys();

/** Addresses of the workspace keep the parameter with which it was entered. */
const isInside = new URLSearchParams(location.search).has('entry');

createRoot(document.getElementById('root')!).render(
  <StrictMode>
    <LocaleProvider initial={detectInitialLocale(window)}>
      <RecoveryBoundary>
        {isInside ? <Studio initialElement={initialElementOf(location.search)} /> : <EntryFront />}
      </RecoveryBoundary>
    </LocaleProvider>
  </StrictMode>,
);
