import { useMemo } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { ensureMagazineElement } from '../../model/catalogue-import/keep-magazine';
import { findMagazineElement } from '../../model/collection/magazine-element';
import { entryRef } from '../../model/edit/element-index';
import { keepTilesInPlace } from '../../model/order-table/keep-tiles';
import { placeOnOrderTable } from '../../model/order-table/placements';
import { planMagazine } from '../../model/time/plan-magazine';
import { MagazineReader } from '../../readers';
import { changeProject } from '../../ui/change-project';
import { placeOnTable } from '../order-table/show-on-table';
import type { WorkspacePageProps } from '../page-props';

interface MagazineLayerProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'> {
  onClose(): void;
}

/** The magazine, read above the pages. Its element is made when it's first kept. */
export function MagazineLayer({ root, onClose, ...project }: MagazineLayerProps) {
  const collected = useMemo(() => liesOnTable(root), [root]);
  const change = (operation: (root: BoardDocument) => BoardDocument) => {
    // The reader reports the error as well.
    if (!changeProject(project, operation)) throw new Error('refused');
  };
  return (
    <MagazineReader
      history={false}
      onClose={onClose}
      collected={collected}
      onOrder={() => change(layOntoTable)}
      onHome={() => change((newest) => ensureMagazineElement(newest, true, newest.id))}
      onSchedule={(moment) => change((newest) => planMagazine(newest, moment, newest.id))}
    />
  );
}

function liesOnTable(root: BoardDocument): boolean {
  const magazine = findMagazineElement(root);
  return magazine !== undefined && placeOnTable(root, entryRef(magazine)).isOnTable;
}

function layOntoTable(root: BoardDocument): BoardDocument {
  if (liesOnTable(root)) return root;
  const kept = ensureMagazineElement(root, false, root.id);
  return keepTilesInPlace(root, placeOnOrderTable(kept, entryRef(findMagazineElement(kept)!)));
}
