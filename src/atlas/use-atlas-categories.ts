import { useEffect, useState } from 'react';
import { moveTag, toggleTag, type WordTag } from '../model/catalogue/word-tags';
import { atlasCategoriesKey, readAtlasCategories } from '../shell/catalogue/atlas-categories';
import { deviceStore } from '../shell/stored';

export interface AtlasCategoryState {
  categories: readonly WordTag[];
  /** The last change is lost when the page closes. */
  storageFailed: boolean;
  toggleCategory(word: string): void;
  moveCategory(word: string, offset: number): void;
}

/** The atlas categories that the person has chosen in a project, shared with other tabs. */
export function useAtlasCategories(scope: string): AtlasCategoryState {
  const [chosen, setChosen] = useState(() => ({ scope, categories: readAtlasCategories(scope), storageFailed: false }));
  if (chosen.scope !== scope) setChosen({ scope, categories: readAtlasCategories(scope), storageFailed: false });

  useEffect(() => {
    const onStorage = ({ key }: StorageEvent) => {
      // Without a key the whole storage was cleared.
      if (key !== null && key !== atlasCategoriesKey(scope)) return;
      setChosen((before) => ({ ...before, categories: readAtlasCategories(scope) }));
    };
    window.addEventListener('storage', onStorage);
    return () => window.removeEventListener('storage', onStorage);
  }, [scope]);

  const change = (edit: (before: readonly WordTag[]) => readonly WordTag[]) => {
    // Another tab may have changed the stored ones, but a change that wasn't stored is only known here.
    const categories = edit(chosen.storageFailed ? chosen.categories : readAtlasCategories(scope));
    setChosen({ scope, categories, storageFailed: !store(atlasCategoriesKey(scope), categories) });
  };
  return {
    ...chosen,
    toggleCategory: (word) => change((before) => toggleTag(before, word)),
    moveCategory: (word, offset) => change((before) => moveTag(before, word, offset)),
  };
}

function store(key: string, value: unknown): boolean {
  try {
    deviceStore().setItem(key, JSON.stringify(value));
    return true;
  } catch {
    return false;
  }
}
