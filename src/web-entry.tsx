// Loaded first, so that the styles of screens override it.
import './ui/styles/index.css';

import { type ReactNode, StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { detectInitialLocale } from './shell/initial-locale';
import { LocaleProvider } from './shell/locale';
import { showFocusRingForKeys } from './ui/focus-ring';
import { lazyScreen } from './ui/lazy-screen';

const ProjectWebsite = lazyScreen(() =>
  import('./online/site/project-website').then((module) => module.ProjectWebsite),
);

/** The pages of the public site, without the workspace. The server sends the same file for all of these addresses. */
const PAGES: readonly { path: RegExp; draw(id: string): ReactNode }[] = [
  { path: /^\/projekte\/([^/]+)$/, draw: (slug) => <ProjectWebsite slug={slug} /> },
];

function pageAt(path: string): ReactNode {
  for (const page of PAGES) {
    const [, id] = page.path.exec(path) ?? [];
    if (id) return page.draw(id);
  }
  return null;
}

showFocusRingForKeys();
createRoot(document.getElementById('root')!).render(
  <StrictMode>
    <LocaleProvider initial={detectInitialLocale(window)}>{pageAt(location.pathname)}</LocaleProvider>
  </StrictMode>,
);
