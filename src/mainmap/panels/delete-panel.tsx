import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { nodesById } from '../../model/board/board-path';
import { shownName } from '../../model/edit/naming';
import { useLocale } from '../../shell/language/locale';
import { deleteNode } from '../operations/tiles/transfer';
import { useMap, useMapState } from '../state/map-context';
import { PanelFooter } from './panel-footer';

/** Asks before an element is deleted. */
export function DeletePanel() {
  const map = useMap();
  const { p, locale } = useLocale();
  const board = useMapState((_state, host) => host.board);
  const node = useMapState(({ panelNodeId }) => nodesById(board.nodes).get(panelNodeId ?? ''));
  if (!node) return null;
  return (
    <>
      <p>{p(SEARCH_PANEL_TEXTS.confirmDelete)}</p>
      <b dir="auto">{shownName(node, board, locale)}</b>
      <PanelFooter>
        <button type="button" className="k-button" onClick={() => map.store.setState({ toolPanel: null })}>
          {p(SEARCH_PANEL_TEXTS.close)}
        </button>
        <button type="button" className="k-button quiet danger" onClick={() => deleteNode(map, node.id)}>
          {p(SEARCH_PANEL_TEXTS.delete)}
        </button>
      </PanelFooter>
    </>
  );
}
