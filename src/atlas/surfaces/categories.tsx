import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { searchForm } from '../../base/search-text';
import type { AtlasPackages } from '../../model/catalogue/atlas-packages';
import { sameTag, wordViewKey } from '../../model/catalogue/word-tags';
import { folderMotifForName } from '../../model/collection/element-art';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { Empty } from '../../ui/pieces/empty';
import { Row } from '../../ui/pieces/row';
import { ATLAS_LABELS } from '../atlas-labels';
import type { AtlasScreenProps } from '../screen-props';
import type { AtlasCategoryState } from '../use-atlas-categories';

interface CategoriesProps extends Pick<AtlasScreenProps, 'preview' | 'onNavigate'> {
  index: AtlasPackages;
  categories: AtlasCategoryState;
}

/** The words that the person has chosen. While adding, all words of the packages. */
export function Categories({ index, categories, preview, onNavigate }: CategoriesProps) {
  const { locale, p } = useLocale();
  const [isAdding, setIsAdding] = useState(false);
  const toggle = useRef<HTMLButtonElement>(null);
  useOverlay({ open: isAdding && !preview, onClose: () => setIsAdding(false) });

  const isChosen = (word: string) => categories.categories.some((tag) => sameTag(tag.word, word));
  const { compare } = new Intl.Collator(locale);
  const words = isAdding
    ? [...index.grouped.values()].map(({ word }) => word).sort(compare)
    : categories.categories.flatMap(({ word }) => index.grouped.get(searchForm(word))?.word ?? []);
  /** The pressed button goes with the empty page. */
  const begin = () => {
    flushSync(() => setIsAdding(true));
    toggle.current?.focus();
  };
  return (
    <>
      <header>
        <h2 className="k-hidden">{p(ATLAS_LABELS.categories)}</h2>
        {words.length > 0 && (
          <IconButton
            ref={toggle}
            name={isAdding ? 'return' : 'plus'}
            label={p(ATLAS_LABELS.add)}
            aria-expanded={isAdding}
            onClick={() => setIsAdding(!isAdding)}
          />
        )}
      </header>
      {words.length === 0 && (
        <>
          <Empty motif="categories">{p(ATLAS_LABELS.noCategories)}</Empty>
          <button type="button" className="k-button main" onClick={begin}>
            <Icon name="plus" />
            {p(ATLAS_LABELS.add)}
          </button>
        </>
      )}
      <ul className="k-list">
        {words.map((word) => (
          <Row
            key={word}
            lang="de"
            title={word}
            start={
              <span className="k-art" data-tile-art="system">
                <MotifIcon name={folderMotifForName(word)} />
              </span>
            }
            aria-pressed={isAdding ? isChosen(word) : undefined}
            onClick={() => (isAdding ? categories.toggleCategory(word) : onNavigate(wordViewKey(word)))}
          />
        ))}
      </ul>
    </>
  );
}

interface CategoryToggleProps extends AtlasCategoryState {
  word: string;
}

/** Adds a word to the person's categories, or removes it. */
export function CategoryToggle({ word, categories, toggleCategory }: CategoryToggleProps) {
  const { p } = useLocale();
  const isChosen = categories.some((tag) => sameTag(tag.word, word));
  return (
    <IconButton
      name={isChosen ? 'check' : 'plus'}
      label={`${p(isChosen ? ATLAS_LABELS.remove : ATLAS_LABELS.add)} · ${word}`}
      active={isChosen}
      onClick={() => toggleCategory(word)}
    />
  );
}
