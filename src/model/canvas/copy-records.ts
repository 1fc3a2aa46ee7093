import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { PRODUCER_ITEM_LOCATOR } from '../../content/vocabulary/element-provenance';
import {
  type ElementKey,
  type ElementRef,
  elementItemId,
  elementKey,
  parseElementKey,
  parseElementRefId,
} from '../records/element-ref';
import { type FunctionalRecord, isRecognizedRecord, remapFunctionalRecord } from '../records/functional-record';
import { boardOfScope, type MainmapDocument, type PriorityScope } from '../records/map/mainmap-document';
import { mapEntries } from '../records/map/map-references';
import { remapOrderFolderViews } from '../records/map/order-folder';
import { STANDARD_RECORD_LIMIT } from '../records/standard-orders';

/** Maps old ids to new ones. */
export interface Copies {
  /** Elements whose copies lie beside them, by board. */
  nodes: ReadonlyMap<string, ReadonlyMap<string, string>>;
  /** Elements on copied boards keep their ids. */
  boards: ReadonlyMap<string, string>;
}

export function copyOf({ boardId, nodeId }: ElementRef, { nodes, boards }: Copies): ElementRef | undefined {
  const copiedBoard = boards.get(boardId);
  if (copiedBoard) return { boardId: copiedBoard, nodeId };
  const copiedNode = nodes.get(boardId)?.get(nodeId);
  return copiedNode ? { boardId, nodeId: copiedNode } : undefined;
}

/** Copies the records of copied elements. */
export function copyRecords(mainmap: MainmapDocument, copies: Copies): MainmapDocument {
  const { standardOrders, functionalWorkspace, priorityScopes } = mainmap;
  const at = new Date().toISOString();
  const toCopy = (ref: ElementRef) => copyOf(ref, copies) ?? ref;
  const withCopies = <T>(table: Readonly<Record<ElementKey, T>>, copy: (record: T) => T) =>
    extended(table, (key, record) => {
      const ref = copyOf(parseElementKey(key), copies);
      return ref && [elementKey(ref), copy(record)];
    });
  const standardRecords =
    standardOrders && withCopies(standardOrders.records, (record) => ({ ...record, createdAt: at, updatedAt: at }));
  if (standardRecords && Object.keys(standardRecords).length > STANDARD_RECORD_LIMIT) refuse('limit');
  return patched(mainmap, {
    standardOrders: standardOrders && patched(standardOrders, { records: standardRecords }),
    functionalWorkspace:
      functionalWorkspace &&
      patched(functionalWorkspace, {
        assignments: withCopies(functionalWorkspace.assignments, (categories) => categories),
        records: withCopies(functionalWorkspace.records, (record) =>
          remapFunctionalRecord(ownRecord(record, copies), toCopy),
        ),
      }),
    priorityScopes:
      priorityScopes &&
      extended(priorityScopes, (key, scope) => {
        const board = boardOfScope(key);
        const copy = copies.boards.get(board);
        return copy ? [copy + key.slice(board.length), copyScope(scope, toCopy)] : undefined;
      }),
  });
}

/** What a copy doesn't share with its original. */
const ownRecord = (record: FunctionalRecord, copies: Copies): FunctionalRecord =>
  withoutPlaces(withoutFolder(withoutOrigin(record, copies), copies), copies);

/** Without its folder, the copy of a map of the reading desk is a card: it would be a second map of the original folder. */
function withoutFolder(record: FunctionalRecord, copies: Copies): FunctionalRecord {
  const context = record.functionalMap?.context;
  return context && !copyOf(context, copies) ? patched(record, { functionalMap: undefined }) : record;
}

/**
 * What was recognised in a file is paid and refreshed with it, and what a tool has made stays as long as the tool lists it.
 * A copy without its file or tool is the person's own.
 */
function withoutOrigin(record: FunctionalRecord, copies: Copies): FunctionalRecord {
  const { element } = record;
  if (!element) return record;
  const { sourceRef, sourceLocator, relations = [] } = element;
  if (isRecognizedRecord(record) && !copyOf(sourceRef!, copies)) {
    return { ...record, uncertain: false, element: patched(element, { importId: undefined }) };
  }
  const tool = relations.find(({ type, target }) => type === 'part-of' && target)?.target;
  const isAlone = sourceLocator?.startsWith(PRODUCER_ITEM_LOCATOR) && tool && !copyOf(tool, copies);
  return isAlone ? { ...record, element: patched(element, { sourceLocator: undefined }) } : record;
}

/** A copy only has the places and contents on order tables that were copied with it: a tile lies in one folder. */
function withoutPlaces(record: FunctionalRecord, copies: Copies): FunctionalRecord {
  const { orderPlacements, orderFolderViews } = record;
  const placements = orderPlacements?.filter(({ parent }) => parent && copyOf(parent, copies));
  const ifCopied = (ref: ElementRef) => (copyOf(ref, copies) ? ref : null);
  return patched(record, {
    orderPlacements: placements?.length ? placements : undefined,
    orderFolderViews: orderFolderViews && remapOrderFolderViews(orderFolderViews, ifCopied),
  });
}

function copyScope({ refs, ids }: PriorityScope, toCopy: (ref: ElementRef) => ElementRef): PriorityScope {
  const copyItem = (id: string) => {
    const ref = parseElementRefId(id);
    return ref ? elementItemId(toCopy(ref)) : id;
  };
  return { refs: refs.map(toCopy), ids: mapEntries(ids, copyItem) };
}

/** Adds an entry for each copied element to a table. */
function extended<T>(
  table: Readonly<Record<string, T>>,
  copy: (key: string, entry: T) => readonly [string, T] | undefined,
): Readonly<Record<string, T>> {
  const copied = Object.keys(table).flatMap((key) => {
    const entry = copy(key, table[key]!);
    return entry ? [entry] : [];
  });
  return copied.length > 0 ? { ...table, ...Object.fromEntries(copied) } : table;
}
