import type { ComponentProps } from 'react';
import { leaveField } from './leave-field';

interface SearchInputProps extends ComponentProps<'input'> {
  /** Missing where a visible label names the field. */
  label?: string;
  query: string;
  onQuery(query: string): void;
}

/** A field that filters a list while the person types. */
export const SearchInput = ({ label, query, onQuery, ...attributes }: SearchInputProps) => (
  <input
    type="search"
    enterKeyHint="search"
    autoComplete="off"
    maxLength={200}
    dir={query ? 'auto' : undefined}
    aria-label={label}
    placeholder={label}
    value={query}
    onChange={({ target }) => onQuery(target.value)}
    onKeyDown={(event) => {
      if (event.key !== 'Enter') return;
      // A form around it isn't ready to be sent.
      event.preventDefault();
      // The hits are there already: only the keyboard of a phone goes.
      leaveField(event.currentTarget);
    }}
    {...attributes}
  />
);
