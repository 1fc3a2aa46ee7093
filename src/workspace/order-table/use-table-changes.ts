import { useState } from 'react';
import { flushSync } from 'react-dom';
import { fillText } from '../../base/text';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { connectOnOrderTable, disconnectOnOrderTable } from '../../model/order-table/connections';
import { addToOrderFolder, createOrderFolder } from '../../model/order-table/fill-folders';
import { buildOrderRows } from '../../model/order-table/order-rows';
import { freePointFor, hideFromOrderTable, placeOnOrderTable } from '../../model/order-table/placements';
import type { SlotPoint } from '../../model/order-table/slots';
import { type ElementKey, type ElementRef, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import { changeTable, withReturn } from './shared/change-table';
import type { OnTableProps } from './shared/table-props';
import { CONNECTION_TEXTS, DROP_TEXTS, ORDER_TABLE_LABELS as LABELS } from './shared/table-texts';

type Project = Pick<OnTableProps, 'getRoot' | 'onDocumentChange' | 'work'>;

export type TableChanges = ReturnType<typeof useTableChanges>;

/** The person's changes to a table. Each returns whether it was applied; the table has re-rendered by then. */
export function useTableChanges({ work, ...project }: Project) {
  const { p, locale } = useLocale();
  const [hasFailed, setHasFailed] = useState(false);

  function change<T extends BoardDocument | { root: BoardDocument }>(operation: (root: BoardDocument) => T) {
    return flushSync(() => {
      setHasFailed(false);
      return changeTable({ ...project, work }, operation, { onRefused: () => setHasFailed(true) });
    });
  }
  const titleOf = (ref: ElementRef) =>
    shownTitle(buildOrderRows(project.getRoot(), ref).rows.get(elementKey(ref))!.item.title, locale);

  return {
    hasFailed,

    /** Without a point the element gets its last place, or a free slot. */
    place(ref: ElementRef, inlet?: LibraryMaterial, point?: SlotPoint): boolean {
      const placed = change((root) =>
        placeOnOrderTable(root, ref, inlet, point ?? (inlet && freePointFor(root, ref, work)), work),
      );
      return placed !== undefined;
    },

    file(ref: ElementRef, folder: ElementRef, point?: { x: number; y: number }): boolean {
      const filed = change((root) => addToOrderFolder(root, work, folder, ref, point));
      if (!filed) return false;
      offerUndo(fillText(p(DROP_TEXTS.filed), { name: titleOf(ref), folder: titleOf(folder) }), filed.step);
      return true;
    },

    /** Creates a folder with two tiles, at the place of the second one. */
    combine(ref: ElementRef, target: ElementRef, point: SlotPoint): ElementKey | undefined {
      const title = p(LABELS.folder);
      const made = change((root) => createOrderFolder(root, work, [target, ref], title, point));
      if (!made) return undefined;
      offerUndo(p(DROP_TEXTS.combined), made.step);
      return elementKey(made.ref);
    },

    createFolder(title: string): ElementKey | undefined {
      const made = change((root) => createOrderFolder(root, work, [], title));
      return made && elementKey(made.ref);
    },

    connect(from: ElementRef, to: ElementRef): boolean {
      const connected = change((root) => connectOnOrderTable(root, from, to, work));
      if (!connected) return false;
      const text = fillText(p(CONNECTION_TEXTS.connected), { one: titleOf(from), other: titleOf(to) });
      if (connected.step) offerUndo(text, connected.step);
      return true;
    },

    disconnect(one: ElementRef, other: ElementRef): void {
      const apart = change((root) => disconnectOnOrderTable(root, one, other, work));
      if (!apart) return;
      const text = fillText(p(CONNECTION_TEXTS.disconnected), { one: titleOf(one), other: titleOf(other) });
      offerUndo(text, apart.step);
    },

    /** `onBack` is called when the person has taken it back. */
    takeOff(ref: ElementRef, onBack: () => void): boolean {
      const text = fillText(p(DROP_TEXTS.takenOff), { name: titleOf(ref) });
      const taken = change((root) => hideFromOrderTable(root, ref, work));
      if (!taken) return false;
      offerUndo(text, withReturn(taken.step, onBack));
      return true;
    },
  };
}
