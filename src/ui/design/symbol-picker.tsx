import { useState } from 'react';
import { readQuery, searchForm } from '../../base/search-text';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { useLocale } from '../../shell/language/locale';
import { listSymbols } from '../cards/symbols';
import { PanelField } from '../fields/panel-field';
import { SearchInput } from '../fields/search-input';
import { MotifIcon } from '../icons/motif-icon';
import { Palette } from '../pieces/palette';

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
        <SearchInput query={query} onQuery={setQuery} />
      </PanelField>
      <Palette
        label={p(DESIGN_LABELS.symbols)}
        className="vx-symbol-options"
        options={found.map(({ key, name }) => ({
          value: key,
          name,
          className: 'k-tool',
          children: <MotifIcon name={key} />,
        }))}
        value={chosen}
        onChoose={onChoose}
      />
      {found.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
    </>
  );
}
