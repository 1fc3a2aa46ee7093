import { type ReactNode, useState } from 'react';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import type { SearchEntry } from '../../../model/map/search-index';
import { useLocale } from '../../../shell/language/locale';
import { usePressHold } from '../../../ui/gestures/press-hold';
import { PRESS_LIMITS } from '../../../ui/gestures/press-limits';
import { Icon } from '../../../ui/icons/icon';
import { Choice } from '../../../ui/pieces/choice';
import { PublicSearch } from './public-search';
import { SearchField } from './search-field';
import { SearchHit } from './search-hit';
import { SEARCH_TEXTS } from './search-texts';
import { isWebAddress, type SearchProps, useSearchEntries } from './use-search-entries';
import './search.css';

interface SearchScreenProps extends SearchProps {
  onHold?(entry: SearchEntry): void;
  onImportPack?(): void;
  /** What the tab "Begriffe" shows. */
  dictionary: ReactNode;
}

const TABS = ['all', 'local', 'source', 'dictionary'] as const;
type Tab = (typeof TABS)[number];

const TAB_LABELS = {
  all: SEARCH_PANEL_TEXTS.discover,
  local: SEARCH_PANEL_TEXTS.local,
  source: SEARCH_PANEL_TEXTS.source,
  dictionary: SEARCH_PANEL_TEXTS.dictionary,
};

/** The maker's tool for element packs, where there is one. */
const PACK_TOOL: string | undefined = import.meta.env.VITE_PACK_TOOL_URL;

/** The search in full: everything of the person, the catalogue, the dictionary and the maker's server. */
export function SearchScreen(props: SearchScreenProps) {
  const { query, onQuery, onImportPack, dictionary } = props;
  const { p } = useLocale();
  // The button that leads here promises words and functions, and only this tab finds them.
  const [tab, setTab] = useState<Tab>('dictionary');
  return (
    <div className="vx-search-screen" data-query={query.trim() !== ''}>
      <Choice
        label={p(SEARCH_TEXTS.sections)}
        options={TABS.map((value) => ({ value, label: p(TAB_LABELS[value]) }))}
        value={tab}
        onChange={setTab}
      />
      {tab === 'dictionary' ? (
        dictionary
      ) : (
        <>
          <SearchField query={query} onQuery={onQuery} takesFocus />
          {query.trim() === '' ? (
            <p className="k-small">{p(SEARCH_PANEL_TEXTS.index)}</p>
          ) : (
            <Hits {...props} tab={tab} />
          )}
          <footer>
            {onImportPack && (
              <button type="button" className="k-button quiet" onClick={onImportPack}>
                {p(SEARCH_TEXTS.importPack)}
              </button>
            )}
            {PACK_TOOL && (
              <a className="k-button quiet" href={PACK_TOOL} target="_blank" rel="noopener noreferrer">
                Element Foundry <Icon name="open" size={20} />
              </a>
            )}
          </footer>
        </>
      )}
    </div>
  );
}

function Hits({ tab, ...props }: SearchScreenProps & { tab: Tab }) {
  const { root, query, onOpen, onPin, isPinned, onHold, onImport } = props;
  const { p } = useLocale();
  const isAddress = onImport !== undefined && isWebAddress(query);
  const entries = useSearchEntries(root, query);
  const shown =
    entries?.filter(({ kind }) => tab === 'all' || (tab === 'local' ? kind === 'local' : kind === 'public')) ?? [];
  const hold = usePressHold({
    ...PRESS_LIMITS.searchHit,
    disabled: !onHold,
    onHold: ({ element }) => {
      const entry = shown.find(({ id }) => id === element.dataset.entry);
      if (entry) onHold?.(entry);
    },
  });
  return (
    <>
      <ul className="k-list" aria-label={p(SEARCH_TEXTS.results)}>
        {shown.map((entry) => (
          <SearchHit
            key={entry.id}
            root={root}
            entry={entry}
            onOpen={onOpen}
            onPin={entry.systemId || entry.element ? onPin : undefined}
            isPinned={isPinned?.(entry)}
            data-entry={entry.id}
            {...hold}
          />
        ))}
      </ul>
      {entries && shown.length === 0 && !isAddress && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
      {isAddress && (
        <button type="button" className="k-button quiet" onClick={() => onImport(query.trim())}>
          {p(SEARCH_PANEL_TEXTS.import)} <Icon name="open" size={20} />
        </button>
      )}
      {location.protocol !== 'file:' && <PublicSearch key={query} query={query} />}
    </>
  );
}
