import type { Rolldown } from 'vite';

type Group = Rolldown.CodeSplittingGroup;

/**
 * The app's script by the moments at which it's needed. Without groups the bundler makes a file of each module that two
 * screens share: hundreds of them, and each costs the browser far more time than its few lines. A group also takes what
 * its modules import.
 */
export const SCRIPT_GROUPS: Group[] = [
  // Phones read it beside the app's own script, and keep it when the app is updated.
  { name: 'react', test: /\/node_modules\/(react|react-dom|scheduler)\//, priority: 4 },
  // The legal line needs nothing else of the app.
  { name: 'settings', test: /\/src\/content\/settings\.ts$/, priority: 4 },
  { name: 'index', test: /\/src\/entry\.tsx$/, priority: 3 },
  // What the first press opens. It is small, so it is there before anybody can press.
  { name: 'first-press', test: /\/src\/workspace\/pages\/(layer-panels|elements-home)\.tsx$/, priority: 3 },
  // What the first screen loads in its first pause: its neighbours, what opens from it, what is due, and the table's data.
  {
    name: 'home',
    test: /\/src\/(workspace\/(search\/atlas-page|pages\/lines-page|order-table\/derive-ahead|navigation\/open-element|entry\/entry-gate-overlay)|atlas\/atlas-screen|model\/time\/dated-entries|ui\/page-rules\/late-page-rules)\.tsx?$/,
    priority: 2,
  },
  // Loaded as soon as there is a project, since the connection may be gone when it can't be saved, or when undo is to say
  // what it has changed.
  {
    name: 'saving',
    test: /\/src\/studio\/core\/(projects\/project-files|saving\/save-notices|undo\/tell-step)\.ts$/,
    priority: 2,
  },
  // The app works without it, so it must not take others along when it can't be loaded.
  { name: 'flight-overlay', test: /\/src\/ui\/motion\/flight-overlay\.tsx$/, priority: 2 },
  { name: 'shared', minShareCount: 3, priority: 1 },
];
