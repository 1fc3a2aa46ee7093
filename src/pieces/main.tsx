/*
 * Mounts the pieces page, with the locale provider outside the recovery boundary so that the
 * locale outlasts a failure of the page.
 */
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { detectInitialLocale } from '../shell/language/initial-locale';
import { LocaleProvider } from '../shell/language/locale';
import { RecoveryBoundary } from '../shell/recovery-boundary';
import '../ui/styles/index.css';
import { PiecesPage } from './pieces-page';

// Set after the imports have run but before the first render, so module-level code in them cannot
// see it yet.
window.__PLEXA_ANDROID__ = true;

createRoot(document.getElementById('root')!).render(
  <StrictMode>
    <LocaleProvider initial={detectInitialLocale(window)}>
      <RecoveryBoundary>
        <PiecesPage />
      </RecoveryBoundary>
    </LocaleProvider>
  </StrictMode>,
);
