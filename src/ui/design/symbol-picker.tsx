import { useState } from 'react';
import { readQuery, searchForm } from '../../base/text';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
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
  return (
    <>
      <PanelField label={p(DESIGN_LABELS.searchSymbols)}>
        <input type="search" value={query} onChange={({ target }) => setQuery(target.value)} />
      </PanelField>
      <div className="vx-symbol-options">
        {symbols.map(({ key, title }) => {
          const name = p(title);
          return (
            isFound(searchForm(name)) && (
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
            )
          );
        })}
      </div>
    </>
  );
}
