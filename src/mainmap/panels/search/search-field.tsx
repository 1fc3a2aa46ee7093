import { type KeyboardEvent, useEffect, useRef } from 'react';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { useLocale } from '../../../shell/language/locale';
import { clearNativeSelection } from '../../../shell/native/selection';
import { leaveField } from '../../../ui/fields/leave-field';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { SEARCH_TEXTS } from './search-texts';

interface SearchFieldProps {
  query: string;
  onQuery(text: string): void;
  takesFocus?: boolean;
  /** Shows the button that closes the search. */
  onClose?(): void;
  onKeyDown?(event: KeyboardEvent<HTMLInputElement>): void;
}

export function SearchField({ query, onQuery, takesFocus = false, onClose, onKeyDown }: SearchFieldProps) {
  const { p } = useLocale();
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (takesFocus) field.current?.focus({ preventScroll: true });
  }, [takesFocus]);

  /** The results are there already: only the keyboard goes, and with it what is marked. */
  const rest = async () => {
    await clearNativeSelection();
    const { current } = field;
    current?.setSelectionRange(current.value.length, current.value.length);
    if (current) leaveField(current);
    document.getSelection()?.removeAllRanges();
  };
  return (
    <search aria-label={p(SEARCH_PANEL_TEXTS.search)} tabIndex={-1}>
      <form
        className="vx-search-field"
        onSubmit={(event) => {
          event.preventDefault();
          void rest();
        }}
      >
        <Icon name="search" />
        <input
          ref={field}
          type="search"
          enterKeyHint="search"
          autoComplete="off"
          maxLength={200}
          dir={query ? 'auto' : undefined}
          aria-label={p(SEARCH_PANEL_TEXTS.search)}
          placeholder={p(SEARCH_PANEL_TEXTS.search)}
          value={query}
          data-autofocus={takesFocus || undefined}
          onChange={(event) => onQuery(event.target.value)}
          onKeyDown={onKeyDown}
        />
        {onClose && <IconButton name="close" label={p(SEARCH_TEXTS.close)} onClick={onClose} />}
      </form>
    </search>
  );
}
