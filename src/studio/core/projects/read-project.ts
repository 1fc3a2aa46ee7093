import { isPlainObject } from '../../../base/json';
import { textForLocale } from '../../../base/languages';
import { errorCode, refuse } from '../../../base/refuse';
import { isolated } from '../../../base/text';
import { SHOW_ON_CANVAS } from '../../../content/texts/open-map-labels';
import { INSTALLED_BEFORE, TAKEN_LABEL } from '../../../content/texts/take-labels';
import type { BoardDocument } from '../../../model/board/types';
import { validateBoardTree } from '../../../model/board/validate-tree';
import { newCards } from '../../../model/canvas/new-cards';
import { graphToBoardTree } from '../../../model/convert/graph-to-board-tree';
import { findElement } from '../../../model/edit/element-index';
import type { ProjectGraph } from '../../../model/graph/types';
import { validateGraph } from '../../../model/graph/validate-graph';
import { installElementPackage } from '../../../model/packages/install-package';
import { separateNewCards } from '../../../model/script/free-places';
import { placeAdded } from '../../../model/script/place-added';
import { addPortals } from '../../../model/script/portals';
import { pageLocale } from '../../../shell/language/page-locale';
import { type NoticeAction, showNotice } from '../../../ui/notices/notices';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { showRefusal } from '../../../ui/notices/refusal';
import { showOnCanvas } from '../show-on-canvas';
import type { StudioStore } from '../store';

/** Reads our own boards and graphs, and packs from the maker's tool. */
export async function readProject(value: unknown): Promise<BoardDocument> {
  try {
    return await readBoards(value);
  } catch (error) {
    const isFull = ['limit', 'element-capacity', 'board-capacity'].includes(errorCode(error));
    if (isFull) refuse('Maximal 200 Elemente pro Ordnung und 64 Ordnungen pro Projekt.');
    throw error;
  }
}

async function readBoards(value: unknown): Promise<BoardDocument> {
  if (isPlainObject(value) && value.format === 'plexa') return validateBoardTree(value);
  if (isPlainObject(value) && value.schemaVersion && Array.isArray(value.elements)) {
    const { boardFromElementPack } = await import('../../../model/packages/studio-pack');
    return boardFromElementPack(value);
  }
  if (isLaidOut(value)) {
    // So that an old export can be told from today's project.
    const { updatedAt } = (value as ProjectGraph).project!.canvas!;
    return { ...graphToBoardTree(value), updatedAt };
  }
  const graph = validateGraph(value);
  const root = graphToBoardTree(placeAdded({ ...graph, nodes: [] }, graph));
  const empty = { ...root, nodes: [], maps: [] };
  // People open an order through its portal.
  return separateNewCards(addPortals(root, empty), empty);
}

/** Whether a file contains the boards on which the app has laid its elements, and not only the elements. */
const isLaidOut = (value: unknown): boolean =>
  isPlainObject(value) && (value.format === 'plexa' || (isPlainObject(value.project) && !!value.project.canvas));

/** A button that leads to the elements of a file which the app hasn't laid out: nothing on the first page shows them. */
export function leadToCards(store: StudioStore, value: unknown): NoticeAction | undefined {
  const root = store.getRoot();
  const cards = isLaidOut(value) ? undefined : newCards({ ...root, nodes: [], maps: [] }, root);
  return cards && { label: textForLocale(SHOW_ON_CANVAS, pageLocale()), run: () => showOnCanvas(store, cards) };
}

export const isPackage = (value: unknown): boolean => isPlainObject(value) && value.format === 'korvo-element';

/** Installs a package that was picked where one opens projects. */
export function takePackage(store: StudioStore, value: unknown): void {
  const before = store.getRoot();
  try {
    const { root, ref, reused } = installElementPackage(before, value);
    if (reused) {
      showNotice({ text: textForLocale(INSTALLED_BEFORE, pageLocale()) });
      return;
    }
    const step = store.commit(root);
    const name = isolated(findElement(root, ref)!.node.text);
    offerUndo(`${textForLocale(TAKEN_LABEL, pageLocale())} · ${name}`, step);
  } catch (refusal) {
    showRefusal(refusal, before);
  }
}
