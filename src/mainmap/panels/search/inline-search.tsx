import { type KeyboardEvent, type ReactNode, useRef } from 'react';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import type { SearchEntry } from '../../../model/map/search-index';
import { useLocale } from '../../../shell/language/locale';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { Row } from '../../../ui/pieces/row';
import { SearchField } from './search-field';
import { SearchHit } from './search-hit';
import { SEARCH_TEXTS } from './search-texts';
import { isWebAddress, type SearchProps, useSearchEntries } from './use-search-entries';
import './search.css';

interface InlineSearchProps extends SearchProps {
  /** Without it the search stays, and can only be emptied. */
  onClose?(): void;
  takesFocus?: boolean;
  /** Rows for other things that the query finds, before the entries. */
  offers?: readonly ReactNode[];
  /** The same after the entries. */
  lastOffers?: readonly ReactNode[];
  /** Whether one of the offers leads to the same as the entry. */
  isOffered?(entry: SearchEntry): boolean;
}

const MOST_SHOWN = 30;

/** A search field with what it finds below it. */
export function InlineSearch(props: InlineSearchProps) {
  const { root, query, onOpen, onPin, isPinned, onImport, onClose, takesFocus } = props;
  const { offers = [], lastOffers = [], isOffered } = props;
  const { p } = useLocale();
  const found = useSearchEntries(root, query);
  const entries = found?.filter((entry) => !isOffered?.(entry)) ?? [];
  const isAsked = query.trim() !== '';
  const isAddress = entries.length === 0 && onImport !== undefined && isWebAddress(query);
  const hits = useRef<HTMLUListElement>(null);
  const onQuery = (text: string) => {
    // Other hits begin with the best one, not where the last ones were scrolled to.
    if (hits.current) hits.current.scrollTop = 0;
    props.onQuery(text);
  };
  const close = () => {
    onQuery('');
    onClose?.();
  };
  const answerKey = (event: KeyboardEvent<HTMLInputElement>) => {
    if (event.key === 'Escape' && !isAsked) event.currentTarget.blur();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: arrow keys move between the controls inside
    <div
      className="vx-inline-search"
      data-inline-search
      data-submitted={isAsked}
      data-vx-control
      onKeyDown={(event) => moveFocus(event)}
    >
      <SearchField
        query={query}
        onQuery={onQuery}
        takesFocus={takesFocus}
        onClose={query !== '' || onClose ? close : undefined}
        onKeyDown={answerKey}
      />
      {isAsked && (
        <ul ref={hits} className="k-list vx-search-hits" aria-label={p(SEARCH_TEXTS.results)}>
          {offers}
          {entries.slice(0, MOST_SHOWN).map((entry) => (
            <SearchHit key={entry.id} {...{ root, entry, onOpen, onPin }} isPinned={isPinned?.(entry)} />
          ))}
          {lastOffers}
          {found && entries.length + offers.length + lastOffers.length === 0 && !isAddress && (
            <li className="k-small">
              <span role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</span>
            </li>
          )}
          {isAddress && <AddressHit address={query.trim()} onImport={onImport} />}
        </ul>
      )}
    </div>
  );
}

function AddressHit({ address, onImport }: { address: string; onImport(address: string): void }) {
  const { p } = useLocale();
  return (
    <Row
      className="what vx-inline-result-open"
      title={address}
      note={p(SEARCH_TEXTS.address)}
      start={
        <span className="k-art vx-hit-letter" data-tile-art="system">
          <Icon name="open" />
        </span>
      }
      onClick={() => onImport(address)}
      end={<IconButton name="plus" label={p(SEARCH_TEXTS.pin) + address} onClick={() => onImport(address)} />}
    />
  );
}

/** From the field to the hits and back, one by one. */
function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  const places = [...event.currentTarget.querySelectorAll<HTMLElement>('input, .vx-inline-result-open')];
  const next = places[places.indexOf(event.target as HTMLElement) + step];
  // The map turns its pages with the same keys.
  event.stopPropagation();
  event.preventDefault();
  next?.focus();
}
