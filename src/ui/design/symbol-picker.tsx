import { useState } from 'react';
import { readQuery, searchForm } from '../../base/text';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { useLocale } from '../../shell/language/locale';
import { listSymbols } from '../cards/symbols';
import { PanelField } from '../fields/panel-field';
import { MotifIcon } from '../icons/motif-icon';

/** All symbols by name in the current language. */
export function SymbolPicker({ chosen, onChoose }: { chosen: string | undefined; onChoose: (key: string) => void }) {
  const { p } = useLocale();
  const [symbols] = useState(listSymbols);
  const [query, setQuery] = useState('');
  const isFound = readQuery(query);
  const found = symbols
    .map(({ key, title }) => ({ key, name: p(title) }))
    .filter(({ name }) => isFound(searchForm(name)));
  return (
    <>
      <PanelField label={p(DESIGN_LABELS.searchSymbols)}>
        <input type="search" value={query} onChange={({ target }) => setQuery(target.value)} />
      </PanelField>
      <div className="vx-symbol-options">
        {found.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
        {found.map(({ key, name }) => (
          <button
            key={key}
            type="button"
            className="k-tool"
            aria-label={name}
            title={name}
            aria-pressed={key === chosen}
            onClick={() => onChoose(key)}
          >
            <MotifIcon name={key} />
          </button>
        ))}
      </div>
    </>
  );
}
