/*
 * Draws the search field of the atlas and passes a trimmed, non-empty query to onSearch when the
 * form is submitted. The typed text is local state, seeded from initial and replaced when initial
 * changes, while onType gets each edit untrimmed.
 */
import { useEffect, useRef, useState } from 'react';
import { SEARCH_ATLAS_LABEL } from '../content/texts/workspace-labels';
import { useLocale } from '../shell/language/locale';
import { leaveField } from '../ui/fields/leave-field';
import { Icon } from '../ui/icons/icon';
import './atlas.css';

interface AtlasSearchFormProps {
  onSearch(text: string): void;
  /** The previous query. */
  initial?: string;
  /** Called whenever the person has written something. */
  onType?(text: string): void;
  /** Focuses the field whenever the number changes. */
  focus?: number;
}

export function AtlasSearchForm({ onSearch, initial = '', onType, focus = 0 }: AtlasSearchFormProps) {
  const { p } = useLocale();
  const field = useRef<HTMLInputElement>(null);
  const [text, setText] = useState(initial);
  const [searched, setSearched] = useState(initial);
  // Setting state during rendering makes React render again before the old text is shown.
  // Comparing with the last seen initial ends the loop after one round and lets typed text survive
  // renders in which initial stays the same.
  if (searched !== initial) {
    setSearched(initial);
    setText(initial);
  }

  useEffect(() => {
    // Zero, the default, takes no focus, so each request needs a new non-zero number.
    if (focus) field.current?.focus();
  }, [focus]);

  return (
    <search>
      <form
        className="atlas-search"
        onSubmit={(event) => {
          event.preventDefault();
          // A query of spaces alone counts as empty: the field gets the focus back and onSearch
          // isn't called.
          const query = text.trim();
          if (query) {
            leaveField(field.current!);
            onSearch(query);
          } else field.current?.focus();
        }}
      >
        <input
          ref={field}
          className="k-input"
          type="search"
          enterKeyHint="search"
          maxLength={1000}
          placeholder={p(SEARCH_ATLAS_LABEL)}
          aria-label={p(SEARCH_ATLAS_LABEL)}
          value={text}
          onChange={({ target }) => {
            setText(target.value);
            onType?.(target.value);
          }}
        />
        <button type="submit" className="k-tool" aria-label={p(SEARCH_ATLAS_LABEL)}>
          <Icon name="search" />
        </button>
      </form>
    </search>
  );
}
