import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import type { ElementRef } from '../../../model/records/element-ref';
import type { WorkspacePageProps } from '../../page-props';

/** Properties for all overlays of the table. */
export type OnTableProps = Omit<WorkspacePageProps, 'backActionRef'> & {
  /** The work whose table it is; null for the main table. */
  work: ElementRef | null;
};

export interface OrderTableProps extends WorkspacePageProps {
  /** The work whose table is shown; without one, the main table. */
  workRef?: ElementRef | null;
  /** The element that is focused when the table opens. */
  initialRef?: ElementRef | null;
  onImportFiles?(material: LibraryMaterial, dropped?: readonly File[]): void;
  /** Opens the topics, events and facts of the sources. */
  onEditSources?(): void;
  /** A vertical swipe on the empty table: +1 is up, towards the atlas. */
  onLevel?(step: 1 | -1): void;
  /** Closes the table of a work. */
  onReturn?(): void;
}
