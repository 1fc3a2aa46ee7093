import type { StandardOrderKey } from '../content/categories/standard-order-keys';
import type { IntakeOrder } from '../content/vocabulary/element-vocabulary';
import type { BoardTreeEntry } from '../model/board/tree';
import type { BoardDocument } from '../model/board/types';
import type { ElementTreeItem } from '../model/collection/element-tree-item';
import type { ShelfGroup } from '../model/collection/work-groups';
import type { ElementKey, ElementRef } from '../model/records/element-ref';
import type { usePressHold } from '../ui/gestures/press-hold';
import type { ProjectAccess } from '../ui/project-access';
import type { TilesViewProps } from '../ui/tiles-view-props';

// The properties of this folder's screens. They are in one file because several screens show each other.

export interface ElementEditorProps
  extends ProjectAccess,
    Pick<TilesViewProps, 'rootBoard' | 'onUndo' | 'onRedo' | 'canUndo' | 'canRedo'> {
  /** Whether the editor is open, and covers the screen. */
  onCover?(isCovered: boolean): void;
}

/** With `scopeRef` or `orderId` a list of what lies there, else the shelf with everything collected. */
export interface MyElementsProps extends ProjectAccess {
  root: TilesViewProps['rootBoard'];
  /** Shows an element as the workspace does. */
  onOpen(ref: ElementRef): void;
  /** Opens the form for an element. */
  onEdit(ref: ElementRef): void;
  /** Opens the board that lies behind an element. */
  onOpenMap(boardId: string): void;
  /** Opens one of the built-in lists. */
  onList(order: StandardOrderKey): void;
  preview: boolean;
  /** All works in rows, or one of them with its material. */
  collectionView?: 'overview' | 'work';
  /** The work that is shown, or was shown last. */
  work?: ElementKey;
  /** An element that the overview brings into sight, once. */
  arrived?: ElementRef;
  onArrived?(): void;
  /** Leads from the overview to the page with the uploaded files of a kind. */
  onUploads?(kind: 'documents' | 'media'): void;
  /** A work was chosen in the overview. */
  onChooseWork?(ref: ElementRef): void;
  /** Leads from the shown work to the next one, or to another plane: +1 is to the right, or up. */
  onStep?(axis: 'X' | 'Y', step: 1 | -1): void;
  /** Leads back from the shown work. */
  onReturn?(): void;
  scopeRef?: ElementRef;
  orderId?: IntakeOrder;
  /** Shows the element on the order table. */
  onOrder?(ref: ElementRef): void;
  onTable?(): void;
}

/** The long press, the context menu and the key by which an element is removed. */
type RemovalProps = (NonNullable<ReturnType<typeof usePressHold>> & { 'data-removal': ElementKey }) | undefined;
export type BindRemoval = (item: ElementTreeItem | undefined) => RemovalProps;

export interface WorkShelfProps {
  root: BoardDocument;
  work: ElementTreeItem;
  /** Its materials, as the caller lists them. */
  items: readonly ElementTreeItem[];
  onOpen(item: ElementTreeItem, group: readonly ElementTreeItem[]): void;
  onOpenGroup?(group: ShelfGroup): void;
  /** Shows only this group. */
  groupKey?: string;
  preview?: boolean;
  /** A strip of folders, or rows of pictures. */
  variant?: 'map' | 'order';
}

export interface ChildGroupsProps {
  items: readonly ElementTreeItem[];
  onOpen(item: ElementTreeItem, group: readonly ElementTreeItem[]): void;
}

export interface PersonalReaderProps {
  root: BoardDocument;
  project: ProjectAccess;
  item: ElementTreeItem;
  /** The same element in its project. */
  entry: BoardTreeEntry;
  contents: readonly ElementTreeItem[];
  /** What one can leaf through, in order. */
  peers: readonly ElementTreeItem[];
  hold?: RemovalProps;
  onBack(): void;
  onOpen(ref: ElementRef): void;
  onChild(item: ElementTreeItem, group: readonly ElementTreeItem[]): void;
  onPeer(item: ElementTreeItem): void;
  /** A collection shows its work shelf. */
  privateOrder?: boolean;
  groupKey?: string;
}
