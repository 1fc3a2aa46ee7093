import { DEFAULT_FILL, WORK_PAPER } from '../board/create';
import { findLibraryPacket } from '../catalogue/library';
import type { ElementTreeItem } from './element-tree-item';
import { badgeColour } from './shelf-rows';

/** The colour that somebody has chosen for an element. New elements have one that nobody chose. */
const chosenColour = ({ authorColor }: ElementTreeItem): string | undefined =>
  authorColor === WORK_PAPER || authorColor === DEFAULT_FILL ? undefined : authorColor;

/** The background of a work's page among the elements, if it has one of its own. */
export const workPageColour = (work: ElementTreeItem): string | undefined =>
  chosenColour(work) ?? findLibraryPacket(work.sourceId ?? '')?.design.mapColor;

/** The colour that somebody has chosen for a folder, or one of its own all the same. */
export function folderColour(item: ElementTreeItem): string {
  const { key, sourceId = '' } = item;
  return chosenColour(item) ?? findLibraryPacket(sourceId)?.design.folderColor ?? badgeColour(key);
}
