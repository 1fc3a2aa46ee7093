import { type ReactNode, useMemo } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardDocument } from '../../model/board/types';
import type { CategoryItem } from '../../model/collection/category-items';
import type { DeskScope } from '../../model/desk/desk-store';
import type { ElementRef } from '../../model/records/element-ref';
import type { ProjectAccess } from '../../ui/project-access';
import './desk.css';
import { isPaper } from './desk-book';
import { DeskMiniature } from './desk-miniature';
import { ReadingDesk } from './reading-desk';

export interface ReadingDeskProps extends ProjectAccess {
  root: BoardDocument;
  /** The elements on the desk, including hidden ones. */
  items: readonly CategoryItem[];
  onOpen(ref: ElementRef): void;
  /** Opens the desk of a folder, by its map. Without it, `onOpen` opens the folder's element. */
  onOpenFunctionalMap?(mapRef: ElementRef): void;
  /** Opens a built-in list, in which something is that was taken off the desk. */
  onOrder(order: StandardOrderKey): void;
  /** The map of the folder; without it, the desk is the project's own. */
  scopeRef?: DeskScope;
  /** A button on the empty desk. */
  upload?: ReactNode;
}

interface ReadingDeskViewProps extends ReadingDeskProps {
  /** A small picture of the desk, without any controls. */
  preview?: boolean;
  /** Shows only documents, the magazine, saved pages and folders. */
  papersOnly?: boolean;
}

/** A free surface with the works that a person reads. */
export function ReadingDeskView({ preview = false, papersOnly = false, items, ...desk }: ReadingDeskViewProps) {
  const shown = useMemo(() => (papersOnly ? items.filter(isPaper) : items), [papersOnly, items]);
  return preview ? <DeskMiniature {...desk} items={shown} /> : <ReadingDesk {...desk} items={shown} />;
}
