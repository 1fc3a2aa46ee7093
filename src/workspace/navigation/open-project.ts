import { readStoredText } from '../../shell/stored';
import { pageHistory } from '../../ui/overlay/history';
import type { HasPage } from './existing-pages';
import { openingView } from './opening-view';

/** Begins all that is remembered of a project's pages. */
export const scopeOf = (projectId: string): string => `korvo_functional_view:${projectId}`;

/** What a project shows first. Its own orders can only be found again once it is there. */
export function openProject(projectId: string, hasPage: HasPage, personalKeys: readonly string[] = []) {
  const scope = scopeOf(projectId);
  const read = (name: string) => readStoredText(`${scope}:${name}`);
  const stored = { map: read('workspace-map') ?? read('six-map'), query: read('atlas-query') };
  return openingView({ ...pageHistory.current(), scope, stored, personalKeys, hasPage });
}
