import type { BoardNode, NodeKind } from '../../../model/board/types';
import { dictionaryWordFields, ownWordFields } from '../../../model/tool-records/word-tiles';
import { findItem } from '../../items/find-item';
import { openItemLine } from '../../operations/places/open-line';
import {
  addFiles,
  addMapNode,
  createBlockNode,
  createConceptNode,
  openCreatedNode,
} from '../../operations/tiles/add-node';
import { addThought } from '../../operations/tiles/add-thought';
import { useMap, useMapState } from '../../state/map-context';
import { CaptureSearch } from './capture-search';

/** The capture search for the board on show, as the line and the search panel have it. */
export function MapCapture({ takesFocus }: { takesFocus?: boolean }) {
  const map = useMap();
  const root = useMapState((_state, host) => host.rootBoard);
  const board = useMapState((_state, host) => host.board);
  const query = useMapState((_state, { capture }) => capture);
  /** What is new opens its line, in place of the panel. A word that has become an element isn't searched any longer. */
  const leave = (create: () => void) => {
    const before = map.host().getRoot();
    map.store.setState({ toolPanel: null });
    create();
    if (map.host().getRoot() !== before) map.host().setCapture('');
  };
  const add = (kind: NodeKind, fields: Partial<BoardNode>) =>
    leave(() => openCreatedNode(map, addMapNode(map, kind, fields)));
  return (
    <CaptureSearch
      takesFocus={takesFocus}
      root={root}
      board={board}
      query={query}
      onQuery={(text) => map.host().setCapture(text)}
      onFunction={(id) => leave(() => createBlockNode(map, id))}
      onCatalog={(id) => leave(() => createConceptNode(map, id))}
      onWord={(word) => add('note', dictionaryWordFields(word))}
      onOwn={(text) => add('note', ownWordFields(text))}
      onLink={(url) => add('link', { text: url, url })}
      onNote={(anchorId, text) => addThought(map, anchorId, text)}
      onFiles={(kind) => addFiles(map, kind)}
      onFocus={(id) => {
        const item = findItem(map.store.getState(), map.host(), id);
        if (item) leave(() => openItemLine(map, item, true));
      }}
    />
  );
}
