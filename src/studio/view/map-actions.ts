import { memoizeWeak } from '../../base/memoize';
import { findElement } from '../../model/edit/element-index';
import { moveElementToOrder } from '../../model/edit/move-elements';
import { patchEdge } from '../../model/edit/node-patch';
import { elementsOfTile } from '../../model/map/order-frames';
import { mapEntries } from '../../model/records/map/map-references';
import { removeElement } from '../../ui/removing/remove-element';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { connectOnBoard, createNodeOfKind } from '../core/adding/additions';
import { captureMedia } from '../core/adding/capture-media';
import { acceptedTypes, pickMedia } from '../core/adding/media';
import { openSubBoard } from '../core/open-sub-board';
import { patchNodeById } from '../core/patch-node';
import type { Studio } from '../core/studio';

export type MapActions = ReturnType<typeof mapActions>;

/** The callbacks that only the main map needs. They are loaded with it, and their identity is stable. */
export const mapActions = memoizeWeak((studio: Studio) => {
  const { store, projects, files, host } = studio;
  const { getRoot, getBoard, setState, openBoard } = store;

  /** Who opens another project from the map goes on there. */
  const openOnMap = async (open: () => Promise<void>): Promise<void> => {
    const { id } = getRoot();
    await open();
    if (getRoot().id !== id) await import('../core/open-map').then((module) => module.openMap(studio));
  };

  return {
    onChange: store.changeBoard,
    setCapture: (capture) => setState({ capture }),

    onAdd: (kind, fields) => createNodeOfKind(studio, kind, fields),
    onConnect: (from, to, label, effect) => connectOnBoard(studio, from, to, label, effect),
    onFiles: (kind, cell, surface, catalogue, categoryId) =>
      pickMedia(store, { kind: 'element', surface, catalogue, categoryId }, acceptedTypes(kind), cell),
    onImageRequest: (request) => void pickMedia(store, request),
    onCapture: (device) => captureMedia(studio, device),
    onTransfer: (nodeId, boardId, surface) =>
      store.commit(moveElementToOrder(getRoot(), getBoard().id, nodeId, boardId, surface)),

    onPatch: (nodeId, changes) => patchNodeById(studio, nodeId, changes),
    onPatchEdge(edgeId, changes) {
      const board = getBoard();
      const edges = mapEntries(board.edges, (edge) => (edge.id === edgeId ? patchEdge(edge, changes) : edge));
      if (edges === board.edges) return;
      store.changeBoard({ ...board, edges }, `edge:${edgeId}${Object.keys(changes).join(',')}`);
    },
    onDelete(nodeId, onRemoved) {
      const ref = { boardId: getBoard().id, nodeId };
      removeElement(host, ref, onRemoved, elementsOfTile(getRoot(), ref));
    },

    onNavigate(index) {
      openBoard(store.getState().trail[index - 1] ?? getRoot().id);
    },
    onOpen: (node) => openSubBoard(studio, node),
    onEnterReference(boardId, nodeId, mode) {
      if (mode === 'design') {
        openBoard(boardId);
        if (getBoard().id === boardId) setState({ focusId: `@design:${nodeId}` });
        return;
      }
      // Without showing its board in between, so that a step back leads to where one was.
      const node = findElement(getRoot(), { boardId, nodeId })?.node;
      if (node) openSubBoard(studio, node, boardId);
    },
    onPublicDesign: () => void import('../core/open-map').then((module) => module.openPublicDesign(studio)),
    onPinPublic: (entry) =>
      import('../core/adding/pin-public-entry').then((module) => module.pinPublicEntry(studio, entry)),
    onSelection(selection) {
      const now = store.getState().selection;
      const isSame = now.length === selection.length && now.every((id, at) => id === selection[at]);
      if (!isSame) setState({ selection });
    },

    onSwitchWorld: (id) => void openOnMap(() => projects.switchProject(id)),
    onNewWorld: () => void openOnMap(() => projects.openNew()),
    onExport: files.exportProject,
    onShare: files.shareProject,
    onShareProfile: files.shareProfile,

    onNoteRequestHandled: () => setState({ noteRequest: undefined }),
    onFocused: () => setState({ focusId: '' }),
  } satisfies Partial<TilesViewProps>;
});
