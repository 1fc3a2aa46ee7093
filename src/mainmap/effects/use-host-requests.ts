/*
 * Carries out what the host asks through changing values: an element to reveal, an element to
 * focus, or a note to write. Each request has its own effect, which acts through the map's
 * operations and then or beforehand tells the host that it is done with it. The hook also tidies
 * up when the root board changes, and stores the apps of the device.
 */
import { useEffect } from 'react';
import { nodesById } from '../../model/board/board-path';
import { elementPresentationOf } from '../../model/records/element-presentation';
import { showElement } from '../camera/move-camera';
import { openItem } from '../items/find-item';
import { levelItems } from '../items/level-items';
import { nodeItem } from '../items/node-item';
import { endStaleOffer } from '../operations/local-undo';
import { closeLostLine, openSmallLine } from '../operations/places/open-line';
import { setLevel } from '../operations/places/planes';
import { openCreateForm } from '../operations/tiles/line-create';
import { openElementDesign } from '../operations/tiles/open-element';
import { useMap, useMapState } from '../state/map-context';
import { select, selectNewest } from '../state/selector';
import { useDeviceApps } from './use-device-apps';

/** Does what the studio asks of the map: to show an element, or to write a note. */
export function useHostRequests(): void {
  const map = useMap();
  const board = useMapState((_state, host) => host.board);
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const revealId = useMapState((_state, host) => host.revealId);
  const focusId = useMapState((_state, host) => host.focusId);
  const noteRequest = useMapState((_state, host) => host.noteRequest);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever the project has changed
  useEffect(() => {
    endStaleOffer(map);
    closeLostLine(map);
  }, [map, root]);

  useEffect(() => {
    const node = nodesById(board.nodes).get(revealId);
    // The request stays open while the board lacks the node. As the board is a dependency, the
    // effect tries again when another one arrives.
    if (!node) return;
    openSmallLine(map, nodeItem(node, board));
    map.host().onRevealed();
  }, [map, board, revealId]);

  useEffect(() => {
    const node = nodesById(board.nodes).get(focusId.replace(/^@design:/, ''));
    if (!node) return;
    const isDesign = focusId.startsWith('@design:');
    // A standard order lists its new files by itself.
    if (!isDesign && select(map, openItem)?.standardOrderKey) {
      map.host().onFocused();
      return;
    }
    // What was added on the plane of the elements shows there.
    const isHere = selectNewest(map, levelItems).some((item) => item.node?.id === node.id);
    // A design request sets the level even if the element is already on show. Elements with the
    // surface "profile" belong to level 2, the others to level 0.
    if (!isHere || isDesign) setLevel(map, elementPresentationOf(node).surface === 'profile' ? 2 : 0);
    showElement(map, node.id);
    if (isDesign) openElementDesign(map, node.id);
    else openSmallLine(map, nodeItem(node, board));
    map.host().onFocused();
  }, [map, board, focusId]);

  useEffect(() => {
    if (!noteRequest) return;
    // Reported before the form opens. The text still comes from the request that this effect was
    // created with, even if the host drops it now.
    map.host().onNoteRequestHandled();
    openCreateForm(map, noteRequest.text);
  }, [map, noteRequest]);

  useDeviceApps((deviceApps) => map.store.setState({ deviceApps }));
}
