import { FOLDER_COLOURS } from '../../content/looks/shelf-motifs';
import { DEFAULT_FILL, WORK_PAPER } from '../board/create';
import { findLibraryPacket } from '../catalogue/library';
import type { ElementTreeItem } from './element-tree-item';

/** The colour that somebody has chosen for an element. New elements have one that nobody chose. */
const chosenColour = ({ authorColor }: ElementTreeItem): string | undefined =>
  authorColor === WORK_PAPER || authorColor === DEFAULT_FILL ? undefined : authorColor;

/** The background of a work's table and of its page among the elements, if it has one of its own. */
export const workPaper = (work: ElementTreeItem): string | undefined =>
  chosenColour(work) ?? findLibraryPacket(work.sourceId ?? '')?.design.mapColor;

/** The colour that somebody has chosen for a folder, or for all folders on its work's table. */
export const chosenFolderColour = (folder: ElementTreeItem, work = folder): string | undefined =>
  chosenColour(folder) ?? findLibraryPacket(work.sourceId ?? '')?.design.folderColor;

/** The same in every view. Folders for which nobody has chosen a colour have one, too. */
export const folderColour = (folder: ElementTreeItem, work = folder): string =>
  chosenFolderColour(folder, work) ?? colourOfKey(folder.key);

/** Always the same for an element, and different for neighbours more often than not. */
function colourOfKey(key: string): string {
  let hash = 0;
  for (const letter of key) hash = (Math.imul(hash, 31) + letter.codePointAt(0)!) >>> 0;
  return FOLDER_COLOURS[hash % FOLDER_COLOURS.length]!;
}
