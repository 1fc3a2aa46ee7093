/*
 * A controlled search field: the caller holds the query and gets each edit through onQuery.
 */
import { WORDS } from '../../../content/texts/words';
import { useLocale } from '../../../shell/language/locale';
import { leaveField } from '../../../ui/fields/leave-field';

interface SearchInputProps {
  query: string;
  onQuery(query: string): void;
}

export function SearchInput({ query, onQuery }: SearchInputProps) {
  const { p } = useLocale();
  // The direction follows the text once there is some. An empty field with "auto" would count as
  // left-to-right, even on a right-to-left page, so it inherits instead.
  return (
    <input
      className="k-input"
      type="search"
      enterKeyHint="search"
      autoComplete="off"
      maxLength={200}
      dir={query ? 'auto' : undefined}
      aria-label={p(WORDS.search)}
      placeholder={p(WORDS.search)}
      value={query}
      onChange={({ target }) => onQuery(target.value)}
      // The hits are there already: only the keyboard of a phone goes.
      onKeyDown={({ key, currentTarget }) => key === 'Enter' && leaveField(currentTarget)}
    />
  );
}
