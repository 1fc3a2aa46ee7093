// Loaded first, so that the styles of screens override it.
import './ui/styles/index.css';
import './shell/older-browsers';

import { type ReactNode, StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { continueLastPage } from './shell/drafts';
import { initialElementOf } from './shell/initial-element';
import { detectInitialLocale } from './shell/language/initial-locale';
import { LocaleProvider } from './shell/language/locale';
import { RecoveryBoundary } from './shell/recovery-boundary';
import { lazyScreen } from './ui/lazy-screen';
import { PageNotices } from './ui/notices/page-notices';
import { applyFormRules } from './ui/page-rules/form-rules';
import { applyPageRules } from './ui/page-rules/page-rules';

const ProjectWebsite = lazyScreen(() =>
  import('./online/site/project-website').then((module) => module.ProjectWebsite),
);
const LinePage = lazyScreen(() => import('./online/lines/line-page').then((module) => module.LinePage));
const Studio = lazyScreen(() => import('./studio/studio').then((module) => module.Studio));

const MessengerPage = lazyScreen(() =>
  import('./online/messenger/messenger-page').then((module) => module.MessengerPage),
);

const withNotices = (page: ReactNode) => (
  <>
    {page}
    <PageNotices />
  </>
);

/** The pages of the web site. The server sends the same file for all of these addresses: see `builtPageOf` there. */
const PAGES: readonly { path: RegExp; draw(id: string): ReactNode }[] = [
  { path: /^\/(messenger)$/, draw: () => withNotices(<MessengerPage />) },
  { path: /^\/projekte\/([^/]+)$/, draw: (slug) => withNotices(<ProjectWebsite slug={slug} />) },
  { path: /^\/lines\/([^/]+)$/, draw: (id) => withNotices(<LinePage id={id} />) },
  // The workspace, without what only the Android app does or lacks.
  { path: /^(\/|\/plexa\/app)$/, draw: () => <Studio initialElement={initialElementOf(location.search)} /> },
];

function pageAt(path: string): ReactNode {
  for (const page of PAGES) {
    const [, id] = page.path.exec(path) ?? [];
    if (id) return page.draw(id);
  }
  return null;
}

applyPageRules();
applyFormRules();
void continueLastPage().then(() =>
  createRoot(document.getElementById('root')!).render(
    <StrictMode>
      <LocaleProvider initial={detectInitialLocale(window)}>
        <RecoveryBoundary>{pageAt(location.pathname)}</RecoveryBoundary>
      </LocaleProvider>
    </StrictMode>,
  ),
);
