import { useEffect } from 'react';
import type { OrderBoardView } from '../../model/order-table/order-board';
import type { ElementKey } from '../../model/records/element-ref';
import type { Layer } from '../../ui/overlay/layers';
import { useOpenerFocus } from '../../ui/overlay/use-opener-focus';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { type OverlayStack, useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import { readTableOverlay, type TableOverlay, tableStackKey } from './table-overlay';

interface TableOverlaysOptions {
  rootId: string;
  work: ElementKey;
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
  rootId,
  work,
  board,
  isFolder,
  preview,
  isCovered,
}: TableOverlaysOptions): TableOverlays {
  const {
    values,
    active: stored,
    open,
    openAlone,
    close,
  } = useOverlayStack<TableOverlay>(tableStackKey(rootId, work), !preview);
  const active = stored && readTableOverlay(stored, board, isFolder);
  const isLost = stored !== undefined && active === undefined;
  useEffect(() => {
    if (isLost && !preview) close();
  }, [isLost, preview, close]);

  const layer = useOverlay({
    open: (active !== undefined || isCovered) && !preview,
    onClose: close,
    source: `korvo:order-table:${rootId}:${work}`,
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
