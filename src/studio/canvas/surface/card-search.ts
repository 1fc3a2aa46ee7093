import { useMemo } from 'react';
import { useStore } from 'zustand';
import { readQuery } from '../../../base/search-text';
import { boardAtPath } from '../../../model/board/board-path';
import { boardEntries } from '../../../model/edit/element-index';
import { searchWords } from '../../../model/element/text/search-words';
import { useLocale } from '../../../shell/language/locale';
import { useCanvas, useCanvasState } from '../use-canvas';

/** The ids of the cards that the canvas's search has found. Undefined while nobody searches: then nothing is read. */
export function useFoundCards(): ReadonlySet<string> | undefined {
  const { locale } = useLocale();
  const { store } = useCanvas();
  const query = useCanvasState(({ search }) => search);
  const isSearching = query.trim() !== '';
  const root = useStore(store, (state) => (isSearching ? state.root : undefined));
  const trail = useStore(store, (state) => state.trail);
  return useMemo(() => {
    if (!root) return undefined;
    const isFound = readQuery(query);
    const found = boardEntries(root, boardAtPath(root, trail)).filter((entry) => isFound(searchWords(entry, locale)));
    return new Set(found.map(({ node }) => node.id));
  }, [root, trail, query, locale]);
}
