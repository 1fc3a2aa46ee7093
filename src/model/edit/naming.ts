import type { Locale } from '../../base/languages';
import { cutText } from '../../base/text';
import { ELEMENT_KIND_LABELS } from '../../content/texts/kinds/element-kind-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { type BoardPath, boardAtPath } from '../board/board-path';
import { isDefinitionBound } from '../board/node-definition';
import { shownTitle, translatedTitle, writtenTitle } from '../board/shown-title';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import { isLabelKey, type MainmapDocument, MOST_LABELS, patchMainmap } from '../records/map/mainmap-document';

/** Converts a text to one line that is short enough for a tile. */
export function cleanLabel(text: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is replaced
  return cutText(text.replace(/[\0-\x1f\x7f]/g, ' ').trim(), 120);
}

const nameInMap = (board: BoardDocument, changes: Partial<MainmapDocument>): MainmapDocument =>
  patchMainmap(board.mainmap, changes, 'black');

/** New notes and tasks are called this until they get a name. */
const NO_NAMES: ReadonlySet<string> = new Set(['', ...STUDIO_LABELS.note, ...ELEMENT_KIND_LABELS.task]);

/**
 * The title of an element. One without a name is called by the beginning of its text, so that it can be told from others.
 * Screens show it with `shownTitle`.
 */
export function elementTitle(node: Parameters<typeof writtenTitle>[0] & Pick<BoardNode, 'body'>): string {
  const { text, body } = storedTexts(node);
  // Tools store their data in the text.
  if (!NO_NAMES.has(text) || isDefinitionBound(node) || body.trimStart().startsWith('{')) return writtenTitle(node);
  const [beginning = ''] = body.trim().split('\n', 1);
  return cleanLabel(beginning.replace(/^\[[ x]\] /, '')) || text;
}

/** The visible name of an element: that of its sub-board, its own, or its title. */
export function elementDisplayName(node: BoardNode, board: BoardDocument): string {
  const opened = node.submapId ? board.maps?.find(({ id }) => id === node.submapId) : undefined;
  return opened?.mainmap?.ownerName || node.elementPresentation?.name || elementTitle(node);
}

/** What stands for an element in sentences and lists: some have neither a name nor a text. */
export const shownName = (node: BoardNode, board: BoardDocument, locale: Locale): string =>
  shownTitle(elementDisplayName(node, board), locale);

/** The name as a form offers it to be changed. It may be empty. */
export const formName = (node: BoardNode, locale: Locale): string => translatedTitle(writtenTitle(node), locale);

/** The text on a card of the free canvas. It may be empty. */
export function cardText(node: BoardNode, locale: Locale): string {
  const title = writtenTitle(node);
  return node.assetId && title ? shownTitle(title, locale) : translatedTitle(title, locale);
}

/** Renames a board. Its portal shows the new name. A blank name or a locked portal leaves everything unchanged. */
export function renameBoardOwner(board: BoardDocument, portal: BoardNode, typed: string): BoardDocument {
  const name = cleanLabel(typed);
  return name && !portal.locked ? withOwner(board, portal, name) : board;
}

/** A board with the name that its portal shows. */
function withOwner(board: BoardDocument, portal: BoardNode, name: string): BoardDocument {
  const title = isDefinitionBound(portal) ? board.title : name;
  return { ...board, title, mainmap: nameInMap(board, { ownerName: name }) };
}

/** Sets the name of a system item of the map, such as "@profile". */
export function setMainmapLabel(board: BoardDocument, key: string, typed: string): BoardDocument {
  const label = cleanLabel(typed);
  const labels = { ...board.mainmap?.labels, [key]: label };
  if (!label || !isLabelKey(key) || Object.keys(labels).length > MOST_LABELS) return board;
  const changes = key === '@profile' ? { labels, profileName: label } : { labels };
  return { ...board, mainmap: nameInMap(board, changes) };
}

/** The id of an element's sub-board, if that exists. */
export const boardBehind = ({ node, board }: { node: BoardNode; board: BoardDocument }): string | undefined =>
  board.maps?.find(({ id }) => id === node.submapId)?.id;

/** The portal of the last board in the path. */
export function portalNodeOfPath(root: BoardDocument, path: BoardPath): BoardNode | undefined {
  if (path.length === 0) return undefined;
  return boardAtPath(root, path.slice(0, -1)).nodes.find(({ submapId }) => submapId === path.at(-1));
}
