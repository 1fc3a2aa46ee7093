import { useState } from 'react';
import { readQuery, searchForm } from '../../base/search-text';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SearchInput } from '../../ui/fields/search-input';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Row } from '../../ui/pieces/row';
import { moveTargets, transferItem } from '../operations/tiles/transfer';
import { useMap, useMapState } from '../state/map-context';

/** Asks for the order into which an element moves. */
export function MovePanel() {
  const map = useMap();
  const { p } = useLocale();
  const nodeId = useMapState(({ panelNodeId }) => panelNodeId);
  const [query, setQuery] = useState('');
  const isFound = readQuery(query);
  const targets = nodeId === null ? [] : moveTargets(map, nodeId);
  const shown = targets.filter(({ name }) => isFound(searchForm(name)));
  return (
    <>
      <PanelField label={p(SEARCH_PANEL_TEXTS.destination)}>
        <SearchInput data-autofocus query={query} onQuery={setQuery} />
      </PanelField>
      {shown.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
      <ul className="k-list">
        {shown.map(({ key, name, motif }) => (
          <Row
            key={key}
            title={name}
            start={<MotifIcon name={motif} />}
            onClick={() => nodeId !== null && transferItem(map, nodeId, key)}
          />
        ))}
      </ul>
    </>
  );
}
