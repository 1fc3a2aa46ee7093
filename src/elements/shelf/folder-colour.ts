import { findLibraryPacket } from '../../model/catalogue/library';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { badgeColour } from '../../model/collection/shelf-rows';
import { WORK_PAPER } from '../../model/editor/editor-element';

/** The colour that somebody has chosen for a folder, or one of its own all the same. */
export function folderColour({ authorColor, key, sourceId = '' }: ElementTreeItem): string {
  if (authorColor && authorColor !== WORK_PAPER) return authorColor;
  return findLibraryPacket(sourceId)?.design.folderColor ?? badgeColour(key);
}
