/*
 * Lists the hidden categories in a fold, with a search over their titles and descriptions. A click
 * on a row only selects the category, while its plus button asks to show it. Both are left to the
 * parent, which then passes a new list or selection; only the query is kept here.
 */
import { type CSSProperties, useState } from 'react';
import { readQuery, searchForm } from '../../../base/search-text';
import { useLocale } from '../../../shell/language/locale';
import { SearchInput } from '../../../ui/fields/search-input';
import { IconButton } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Fold } from '../../../ui/pieces/fold';
import { Row } from '../../../ui/pieces/row';
import { ARRANGE_TEXTS } from './arrange-texts';
import type { ArrangedCategory } from './arranged-categories';
import { hasRoomBeside } from './category-selection';

interface CategoryLibraryProps {
  /** The hidden categories. */
  categories: readonly ArrangedCategory[];
  /**
   * Can name a visible category as well. Then no row here is marked.
   */
  selectedId: string;
  onSelect: (id: string) => void;
  /**
   * Gets the whole category, not just its id, because the parent needs the title for its
   * announcement.
   */
  onShow: (category: ArrangedCategory) => void;
}

/** The orders that are prepared, but hidden. */
export function CategoryLibrary({ categories, selectedId, onSelect, onShow }: CategoryLibraryProps) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  // Turns the query into a test once per drawing, which then runs over each category.
  const isFound = readQuery(query);
  // A missing description counts as empty; otherwise the word "undefined" would be part of the
  // searched text. The number beside the fold's title counts all hidden categories, whatever the
  // query finds.
  const found = categories.filter(({ title, description = '' }) => isFound(searchForm(`${title} ${description}`)));
  return (
    <Fold
      className="vx-category-library"
      title={p(ARRANGE_TEXTS.moreOrders)}
      note={`${categories.length}`}
      startsOpen={hasRoomBeside()}
    >
      <p className="k-small">{p(ARRANGE_TEXTS.moreHint)}</p>
      <SearchInput className="k-input" label={p(ARRANGE_TEXTS.find)} query={query} onQuery={setQuery} />
      {found.length === 0 && <p role="status">{p(ARRANGE_TEXTS.noMatch)}</p>}
      <ul className="k-list">
        {found.map((category) => {
          // The colour becomes the CSS variable "--ground" of the icon. The cast is needed because
          // the style type knows no custom properties.
          const { id, title, description, motif, color, fixed } = category;
          return (
            <Row
              key={id}
              title={title}
              note={description}
              start={
                <span className="k-art" data-tile-art="system" style={{ '--ground': color } as CSSProperties}>
                  <MotifIcon name={motif} />
                </span>
              }
              aria-label={`${p(ARRANGE_TEXTS.manage)} · ${title}`}
              data-hidden-category-id={id}
              data-system-category={fixed}
              data-selected={id === selectedId}
              onClick={() => onSelect(id)}
              end={
                <IconButton
                  name="plus"
                  label={`${p(ARRANGE_TEXTS.showOrder)} · ${title}`}
                  onClick={() => onShow(category)}
                />
              }
            />
          );
        })}
      </ul>
    </Fold>
  );
}
