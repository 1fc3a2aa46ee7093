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
import { STANDARD_RECORD_LIMIT } from '../records/standard-orders';

/** Maps old ids to new ones for copied elements of one board and their sub-boards. */
export interface Copies {
  board: string;
  nodes: ReadonlyMap<string, string>;
  /** Elements on copied boards keep their ids. */
  boards: ReadonlyMap<string, string>;
}

export function copyOf({ boardId, nodeId }: ElementRef, { board, nodes, boards }: Copies): ElementRef | undefined {
  const copiedBoard = boards.get(boardId);
  if (copiedBoard) return { boardId: copiedBoard, nodeId };
  const copiedNode = boardId === board ? nodes.get(nodeId) : undefined;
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
          remapFunctionalRecord(withFreePlaces(withoutOrigin(record, copies), copies), toCopy),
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

/** On a table on which its original lies, a copy gets a free place: otherwise it would hide it. */
function withFreePlaces(record: FunctionalRecord, copies: Copies): FunctionalRecord {
  const orderPlacements =
    record.orderPlacements &&
    mapEntries(record.orderPlacements, (placement) =>
      placement.parent && copyOf(placement.parent, copies)
        ? placement
        : patched(placement, { x: undefined, y: undefined, page: undefined }),
    );
  return patched(record, { orderPlacements });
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
