import { useEffect } from 'react';
import type { BoardDocument } from '../../model/board/types';
import type { OrderBoardView } from '../../model/order-table/order-board';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';
import type { Layer } from '../../ui/overlay/layers';
import { useOpenerFocus } from '../../ui/overlay/use-opener-focus';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { type OverlayStack, useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import { readTableOverlay, type TableOverlay, tableStackKey } from './table-overlay';

interface TableOverlaysOptions {
  root: BoardDocument;
  work: ElementRef | null;
  board: OrderBoardView;
  isFolder(key: ElementKey): boolean;
  preview: boolean;
  /** Another overlay covers the table. */
  isCovered: boolean;
}

interface TableOverlays extends Omit<OverlayStack<TableOverlay>, 'values'> {
  layer: Layer;
}

/** The table's overlays, stored in the history. */
export function useTableOverlays({
  root,
  work,
  board,
  isFolder,
  preview,
  isCovered,
}: TableOverlaysOptions): TableOverlays {
  const stackKey = tableStackKey(root, work);
  const { values, active: stored, open, openAlone, close } = useOverlayStack<TableOverlay>(root, stackKey, !preview);
  const active = stored && readTableOverlay(stored, board, isFolder);
  const isLost = stored !== undefined && active === undefined;
  useEffect(() => {
    if (isLost && !preview) close();
  }, [isLost, preview, close]);

  const layer = useOverlay({
    open: (active !== undefined || isCovered) && !preview,
    onClose: close,
    source: `korvo:order-${stackKey}`,
    history: false,
  });
  const rememberOpener = useOpenerFocus(values.length);
  return {
    active: preview ? undefined : active,
    open(value, replaceTop) {
      if (!replaceTop) rememberOpener();
      open(value, replaceTop);
    },
    openAlone,
    close,
    layer,
  };
}
