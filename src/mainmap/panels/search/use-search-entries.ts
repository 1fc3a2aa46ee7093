import { useDeferredValue, useEffect, useMemo } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import { buildSearchIndex, catalogueEntries, type SearchEntry } from '../../../model/map/search-index';
import { useLocale } from '../../../shell/language/locale';
import { useToday } from '../../../ui/use-minute';
import { whenIdle } from '../../../ui/when-idle';

/** What every view of the search gets. */
export interface SearchProps {
  root: BoardDocument;
  query: string;
  onQuery(text: string): void;
  onOpen(entry: SearchEntry): void;
  onPin?(entry: SearchEntry): void;
  isPinned?(entry: SearchEntry): boolean;
  /** Makes an element of a web address. */
  onImport?(address: string): void;
}

export const isWebAddress = (query: string): boolean => /^https?:\/\//i.test(query.trim());

/** What the query finds, undefined until that is known. The field stays ahead of the list while one types. */
export function useSearchEntries(root: BoardDocument, query: string): readonly SearchEntry[] | undefined {
  const { locale } = useLocale();
  // The first letter then only has to read the elements.
  useEffect(() => whenIdle(catalogueEntries), []);
  const typed = useDeferredValue(query.trim());
  const today = useToday();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is over by another day comes later
  return useMemo(() => (typed ? buildSearchIndex(root, typed, locale) : undefined), [root, typed, locale, today]);
}
