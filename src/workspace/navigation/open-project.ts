import { readStoredText } from '../../shell/stored';
import { pageHistory } from '../../ui/overlay/history';
import type { HasPage } from './existing-pages';
import { openingView } from './opening-view';

/** Prefix of the storage keys for a project's pages. */
export const scopeOf = (projectId: string): string => `korvo_functional_view:${projectId}`;

/** The first view of a project. Its personal orders are only known when it has loaded. */
export function openProject(projectId: string, hasPage: HasPage, personalKeys: readonly string[] = []) {
  const scope = scopeOf(projectId);
  const read = (name: string) => readStoredText(`${scope}:${name}`);
  const stored = { map: read('workspace-map') ?? read('six-map'), query: read('atlas-query') };
  return openingView({ ...pageHistory.current(), scope, stored, personalKeys, hasPage });
}
