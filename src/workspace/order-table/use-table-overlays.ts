import { useEffect } from 'react';
import type { OrderBoardView } from '../../model/order-table/order-board';
import type { ElementKey } from '../../model/records/element-ref';
import type { Layer } from '../../ui/overlay/layers';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { type OverlayStack, useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import { readTableOverlay, type TableOverlay, tableStackKey } from './table-overlay';

interface TableOverlays extends Omit<OverlayStack<TableOverlay>, 'values'> {
  layer: Layer;
  isOpen(kind: TableOverlay['kind']): boolean;
}

/** The table's overlays, stored in the history. */
export function useTableOverlays(
  rootId: string,
  work: ElementKey,
  preview: boolean,
  view: OrderBoardView,
  isFolder: (key: ElementKey) => boolean,
  /** Another overlay covers the table. */
  isCovered: boolean,
): TableOverlays {
  const {
    active: stored,
    open,
    openAlone,
    close,
  } = useOverlayStack<TableOverlay>(tableStackKey(rootId, work), !preview);
  const active = stored && readTableOverlay(stored, view, isFolder);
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
  return {
    active: preview ? undefined : active,
    open,
    openAlone,
    close,
    layer,
    isOpen: (kind) => active?.kind === kind,
  };
}
