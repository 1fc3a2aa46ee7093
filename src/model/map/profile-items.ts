import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { cutText } from '../../base/text';
import { isPdfAddress } from '../../base/web-address';
import { cleanBoardForSharing } from '../board/all-boards/clean-board';
import { createBoard, createNode } from '../board/create';
import { renameFilesOfNode } from '../board/files/element-files';
import { boardBounds, overlaps, turnedBox } from '../board/geometry';
import { chosenItemIds, itemIdOf } from '../board/item-ids';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { layOutCards } from '../edit/placing/lay-out-cards';
import { placeAtEnd } from '../edit/placing/place-at-end';
import { withoutPlace } from '../files/passed-on/without-place';
import { elementPresentationOf } from '../records/element-presentation';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { isForOthersAlone, nodeForOthers } from './for-others';

/** Pictures, films and PDFs can be shown on the profile. */
export function isProfileMedia({ kind, url, assetId, elementPresentation }: BoardNode, board: BoardDocument): boolean {
  const type = elementPresentation?.studio?.type;
  if (type === 'image' || type === 'video' || kind === 'image' || kind === 'video') return true;
  if (kind === 'file') return ownValue(board.assets, assetId)?.mime === 'application/pdf';
  return kind === 'link' && isPdfAddress(url);
}

/** What can be shown on the profile. */
export const listMediaNodes = (root: BoardDocument): readonly ElementEntry[] =>
  elementEntries(root).filter((entry) => isProfileMedia(entry.node, entry.board) && isForOthersAlone(root, entry));

/** What the profile shows: the chosen media, or those on its surface as long as nobody has chosen. */
export function listProfileItems(root: BoardDocument): readonly ElementEntry[] {
  const ids = chosenItemIds(root, 'profileItems');
  const chosen = ids && new Set(ids);
  return listMediaNodes(root).filter(({ ref, node, board }) =>
    chosen
      ? chosen.has(itemIdOf(ref))
      : elementPresentationOf(node).surface === 'profile' || board.id === root.mainmap?.publicMapId,
  );
}

/** Shows an element on the profile, or takes it off. */
export const showOnProfile = onRoot((draft, ref: ElementRef, isShown: boolean) => {
  const shown = new Set(listProfileItems(draft.tree));
  const chosen = listMediaNodes(draft.tree).filter((entry) =>
    sameElementRef(entry.ref, ref) ? isShown : shown.has(entry),
  );
  draft.changeMainmap({ profileItems: chosen.map((entry) => itemIdOf(entry.ref)) });
});

/** The profile as a board of its own, which can be shared: without notes and appointments. */
export function buildProfileBoard(root: BoardDocument): BoardDocument {
  const nodes: BoardNode[] = [];
  /** The boards of the nodes that keep their places. */
  const origins = new Map<string, BoardDocument | undefined>();
  const assets: Record<string, BoardAsset> = {};
  for (const { node, board } of listProfileItems(root)) {
    const { submapId: _, operation: __, ...item } = nodeForOthers(node);
    const copy = renameFilesOfNode(item, (file) => {
      const asset = ownValue(board.assets, file);
      if (!asset) return file;
      const known = ownValue(assets, file);
      // Another board may have another file with this id.
      const id = known && known.src !== withoutPlace(asset).src ? generateId() : file;
      assets[id] = { ...withoutPlace(asset), id };
      return id;
    });
    // Copied boards repeat the ids of their elements.
    const id = origins.has(copy.id) ? generateId() : copy.id;
    // Media of another board may lie at the same place.
    const isTaken = nodes.some(
      (other) => origins.get(other.id) !== board && overlaps(turnedBox(other), turnedBox(copy)),
    );
    const givenPlace = isTaken ? placeAtEnd({ nodes }) : undefined;
    origins.set(id, isTaken ? undefined : board);
    // Without its board, a map would be refused.
    nodes.push({
      ...copy,
      id,
      kind: copy.kind === 'map' ? 'note' : copy.kind,
      ...(givenPlace && { ...givenPlace, givenPlace }),
    });
  }
  const title = cutText(root.mainmap?.profileName || 'Profil', 120);
  const board = layOutCards({ ...createBoard(title), nodes, assets });
  return cleanBoardForSharing({ ...board, nodes: [...aboutMe(root, board), ...board.nodes] });
}

/** What the person says about themselves, above their media. */
function aboutMe({ mainmap }: BoardDocument, board: BoardDocument): BoardNode[] {
  const body = mainmap?.profileBio?.trim();
  if (!body) return [];
  const { x, y } = boardBounds(board);
  const card = createNode('text', x, y, { text: board.title, body });
  return [{ ...card, y: y - card.h - 40 }];
}
