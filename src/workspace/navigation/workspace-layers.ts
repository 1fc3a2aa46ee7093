import type { BoardDocument } from '../../model/board/types';
import { openInStack } from '../../ui/overlay/use-overlay-stack';
import type { WorkspaceLayer } from '../page-props';

/** The history key for the overlays above the pages. */
export const layersKey = (rootId: string): string => `workspace:${rootId}`;

/** Opens the list of the person's files. The workspace may not be rendered yet. */
export function openFiles(root: BoardDocument): void {
  const files: WorkspaceLayer = { kind: 'files' };
  openInStack(root, layersKey(root.id), files);
}
