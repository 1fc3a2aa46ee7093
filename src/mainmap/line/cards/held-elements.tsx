import type { BoardDocument } from '../../../model/board/types';
import { findElement } from '../../../model/edit/element-index';
import { folderMembers } from '../../../model/order-table/folders';
import { type ElementRef, elementKey, sameElementRef } from '../../../model/records/element-ref';
import { isRecognizedRecord } from '../../../model/records/functional-record';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import { listSourceOrders, sourceEventsOf, sourceFactsOf } from '../../../model/sources/source-orders';
import { Row } from '../../../ui/pieces/row';
import { nodeItem } from '../../items/node-item';
import { openItemLine } from '../../operations/places/open-line';
import { useMap, useMapState } from '../../state/map-context';

/** What lies in a folder of the order table or in a source, and the file in which a payment or date was read. */
function heldElements(root: BoardDocument, ref: ElementRef): readonly ElementRef[] {
  const record = functionalRecordOf(root, ref);
  const { element, orderFolder, sourceOrder } = record;
  if (element?.sourceRef && isRecognizedRecord(record)) return [element.sourceRef];
  if (orderFolder) return folderMembers(root, orderFolder.work, ref).map((item) => item.ref);
  if (!sourceOrder) return [];
  const sources = listSourceOrders(root);
  const original = sources.find((source) => sameElementRef(source.ref, ref))?.original;
  const below = [...sourceEventsOf(sources, ref), ...sourceFactsOf(sources, ref)];
  return original ? [original] : below.map((source) => source.ref);
}

/** Elements that one expects behind another one. Each opens its own line, which leads back. */
export function HeldElements({ element }: { element: ElementRef }) {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  const shownId = useMapState((_, host) => host.board.id);
  const items = heldElements(root, element).flatMap((ref) => {
    const found = findElement(root, ref);
    return found ? [{ key: elementKey(ref), item: nodeItem(found.node, found.board, shownId) }] : [];
  });
  if (items.length === 0) return null;
  return (
    <ul className="k-list" data-vx-control>
      {items.map(({ key, item }) => (
        <Row
          key={key}
          title={item.title}
          onClick={() => openItemLine(map, item, true, map.store.getState().openItemId)}
        />
      ))}
    </ul>
  );
}
