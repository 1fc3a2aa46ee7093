import { pageStore, readStoredJson, removeStored, writeStoredJson } from '../../shell/stored';
import { scopeOf } from '../../shell/workspace-records';
import { pageHistory } from '../../ui/overlay/history';
import { readHistoryState } from '../navigation/view-history';

/** The last scroll position of each page, and of each search. */
export interface PageOffsets {
  get(page: string): number | undefined;
  set(page: string, top: number): void;
}

/** They outlive a reload: phones reload each page that was long in the background. A new start begins at the top. */
export function pageOffsets(projectId: string): PageOffsets {
  const scope = scopeOf(projectId);
  const key = `${scope}:offsets`;
  const isReload = readHistoryState(pageHistory.current().state, scope, []) !== undefined;
  if (!isReload) removeStored(key, pageStore);
  const offsets = new Map(readStoredJson<[string, number][]>(key, [], pageStore));
  return {
    get: (page) => offsets.get(page),
    set(page, top) {
      offsets.set(page, top);
      writeStoredJson(key, [...offsets], pageStore);
    },
  };
}
