import type { ViewKey } from '../../model/pages/view-keys';
import { pageStore, readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';
import { scopeOf } from '../../shell/workspace-records';
import { pageHistory } from '../../ui/overlay/history';
import { readHistoryState } from '../navigation/view-history';

/** The last scroll position of each page. */
export interface PageOffsets {
  get(view: ViewKey): number | undefined;
  set(view: ViewKey, top: number): void;
}

/** They outlive a reload: phones reload each page that was long in the background. A new start begins at the top. */
export function pageOffsets(projectId: string): PageOffsets {
  const scope = scopeOf(projectId);
  const key = `${scope}:offsets`;
  const isReload = readHistoryState(pageHistory.current().state, scope, []) !== undefined;
  if (!isReload) removeStored(key, pageStore);
  const offsets = new Map(readStoredJson<[ViewKey, number][]>(key, [], pageStore));
  return {
    get: (view) => offsets.get(view),
    set(view, top) {
      offsets.set(view, top);
      writeStoredJson(key, [...offsets], pageStore);
    },
  };
}
