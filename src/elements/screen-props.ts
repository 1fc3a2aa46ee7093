import type { RefObject } from 'react';
import type { IntakeOrder } from '../content/vocabulary/element-vocabulary';
import type { ElementTreeItem } from '../model/collection/element-tree-item';
import type { ShelfGroup } from '../model/collection/work-groups';
import type { ElementKey, ElementRef } from '../model/records/element-ref';
import type { usePressHold } from '../ui/gestures/press-hold';
import type { BackActionSlot } from '../ui/overlay/back-action';
import type { TilesViewProps } from '../ui/tiles-view-props';

// What the screens of this room are given, in one place: several of them show each other.

/** How a screen changes the project. */
export type ProjectProps = Pick<TilesViewProps, 'getRoot' | 'onDocumentChange' | 'onUndo'>;

export interface ElementEditorProps
  extends ProjectProps,
    Pick<TilesViewProps, 'rootBoard' | 'onRedo' | 'canUndo' | 'canRedo'> {}

/** Takes one step to a neighbouring work; answers whether there was one. */
export type StepWork = (offset: 1 | -1) => boolean;

/** With `scopeRef` or `orderId` a list of what lies there, else the shelf with everything collected. */
export interface MyElementsProps extends ProjectProps {
  root: TilesViewProps['rootBoard'];
  /** Shows an element as the workspace does. */
  onOpen(ref: ElementRef): void;
  preview: boolean;
  backActionRef?: BackActionSlot;
  /** What the page opens or selects when it opens. */
  initialRef: ElementRef | null;
  /** All works in rows, or one of them with its material. */
  collectionView?: 'overview' | 'work';
  /** A work was chosen in the overview. */
  onChooseWork?(ref: ElementRef): void;
  /** Hears which work the shelf shows. */
  onSelectionChange?(ref: ElementRef | null): void;
  stepRef?: RefObject<StepWork | null>;
  /** Was asked for the work before the first. */
  onShelfStart?(): void;
  onShelfLevel?(step: 1 | -1): void;
  onReturnFromJuvra?(): void;
  scopeRef?: ElementRef;
  orderId?: IntakeOrder;
  /** Shows the element on the order table. */
  onOrder?(ref: ElementRef): void;
  onTable?(): void;
}

/** The long press, the context menu and the key by which an element is removed. */
export type RemovalProps = (NonNullable<ReturnType<typeof usePressHold>> & { 'data-removal': ElementKey }) | undefined;
export type BindRemoval = (item: ElementTreeItem | undefined) => RemovalProps;

export interface CollectionShelfProps {
  collectionView: 'overview' | 'work';
  /** The top level, in order. */
  items: readonly ElementTreeItem[];
  selected: ElementTreeItem | undefined;
  /** The material of the selected work. */
  contents: readonly ElementTreeItem[];
  childrenFor(item: ElementTreeItem): readonly ElementTreeItem[];
  visible: boolean;
  preview: boolean;
  modalOpen: boolean;
  onChooseWork(item: ElementTreeItem): void;
  onSelect(item: ElementTreeItem): void;
  onOpen(item: ElementTreeItem, peers: readonly ElementTreeItem[]): void;
  onOpenGroup(group: ShelfGroup): void;
  /** Answers whether the order changed. */
  onMoveWork?(item: ElementTreeItem, offset: 1 | -1): boolean;
  bindings: BindRemoval;
  stepRef?: RefObject<StepWork | null>;
  onShelfStart?(): void;
  onShelfLevel?(step: 1 | -1): void;
  homepageKey?: ElementKey;
  onReturnFromJuvra?(): void;
}

export interface WorkShelfProps {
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
  item: ElementTreeItem;
  children: readonly ElementTreeItem[];
  /** What one can leaf through, in order. */
  peers: readonly ElementTreeItem[];
  visible: boolean;
  initialPage?: number;
  hold?: RemovalProps;
  onBack(): void;
  onChild(item: ElementTreeItem, group: readonly ElementTreeItem[]): void;
  onPeer(item: ElementTreeItem): void;
  onOriginal(): void;
  /** A collection shows its work shelf. */
  privateOrder?: boolean;
  groupKey?: string;
}
