import { isReadableTime, localDateOf } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import {
  MY_ELEMENTS_SORT_SCOPE,
  type StandardOrderKey,
  standardScopeKey,
} from '../../content/categories/standard-order-keys';
import { MAGAZINE_PDF_PATH, MAGAZINE_SOURCE } from '../../content/library/magazine';
import { isFurtherCard } from '../board/order-cards';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardAsset, BoardDocument, NodeKind } from '../board/types';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { portalNodeOfPath } from '../edit/naming';
import { isStorageFrame, storageBoardIds } from '../edit/storage-boards';
import { isCalledOff } from '../element/archived-orders';
import { isPlanned } from '../element/due';
import { LISTS_WITH_FACTS, type ListWithFacts, listsThatKnow, listWithFacts } from '../element/list-facts';
import { isArchived } from '../element/marks';
import { isTask } from '../element/task';
import { type ElementKey, elementKey } from '../records/element-ref';
import { isRecognizedRecord } from '../records/functional-record';
import type { PriorityScope } from '../records/map/mainmap-document';
import type { StandardRecord } from '../records/standard-record';

/** An element with the data that the rules of the orders use. */
interface Candidate extends BoardTreeEntry {
  root: BoardDocument;
  record: StandardRecord;
  file?: BoardAsset;
  /** A payment or event that was recognised in a file: the file stands for it among what one has collected or written. */
  isRecognized: boolean;
  isTask: boolean;
  /** The person has chosen a time for something that keeps its own date. */
  isPlanned: boolean;
  /** Keys of the scopes that contain the element. */
  scopes: readonly string[];
}

type Scopes = Readonly<Record<string, PriorityScope>>;

const NO_SCOPES: Scopes = {};
const IN_NO_SCOPE: readonly string[] = [];

const scopesOfElements = memoizeWeak((scopes: Scopes): ReadonlyMap<ElementKey, readonly string[]> => {
  const found = new Map<ElementKey, string[]>();
  for (const [scope, { refs }] of Object.entries(scopes)) {
    for (const key of refs.map(elementKey)) {
      const known = found.get(key);
      if (known) known.push(scope);
      else found.set(key, [scope]);
    }
  }
  return found;
});

const isOfKind =
  (...kinds: readonly NodeKind[]) =>
  ({ node }: Candidate): boolean =>
    kinds.includes(node.kind);

const isText = isOfKind('note', 'text', 'quote', 'list');
const isMedium = isOfKind('image', 'video', 'audio');

/** A web site from the catalogue is kept with its pages, as a map. */
const isWebsite = ({ node }: Candidate): boolean => node.url !== '' && (node.kind === 'link' || node.kind === 'map');

type Rule = (candidate: Candidate) => boolean;

/** Lists with facts of their own hold the elements that have some. */
const BY_FACTS = Object.fromEntries(
  LISTS_WITH_FACTS.map(({ list, part }): [string, Rule] => [list, ({ record }) => !!record[part]]),
) as Record<ListWithFacts['list'], Rule>;

/** The rules by which elements belong to an order without being chosen. */
const RULES: Readonly<Record<StandardOrderKey, Rule>> = {
  ...BY_FACTS,
  inbox: isUnfiled,
  notes: (candidate) =>
    isText(candidate) &&
    !candidate.isRecognized &&
    !candidate.node.operation &&
    !candidate.node.bib &&
    !/sittra/i.test(candidate.node.source) &&
    listsThatKnow(candidate.record).length === 0,
  tasks: (candidate) => candidate.isTask,
  calendar: ({ node, isPlanned }) => isPlanned || isReadableTime(node.moment) || isReadableTime(node.start),
  projects: ({ record }) => !!record.goal || !!record.milestones?.length,
  collections: () => false,
  knowledge: ({ node }) =>
    !!node.bib ||
    node.source === MAGAZINE_SOURCE ||
    node.source === 'korvo:sittra' ||
    node.url.includes(MAGAZINE_PDF_PATH) ||
    node.elementPresentation?.motif === 'knowledge',
  files: ({ node, file }) => node.kind === 'file' || !!file,
  media: (candidate) => isMedium(candidate) || /^(image|video|audio)\//.test(candidate.file?.mime ?? ''),
  links: (candidate) =>
    isWebsite(candidate) && !isOfDevice(candidate) && !candidate.record.categories?.includes('apps'),
  apps: (candidate) =>
    isOfDevice(candidate) || candidate.node.elementPresentation?.role === 'tool' || !!candidate.node.operation,
};

/** The change of a record that takes an element out of orders: with their fields it would stay in them. */
export const withoutFieldsOf = (orders: readonly StandardOrderKey[]): Partial<StandardRecord> => ({
  ...(orders.includes('projects') && { goal: undefined, milestones: undefined }),
  ...Object.fromEntries(orders.flatMap((key) => listWithFacts(key) ?? []).map(({ part }) => [part, undefined])),
});

function isOfDevice({ node }: Candidate): boolean {
  return !!node.elementPresentation?.devicePackage || !!node.elementPresentation?.nativeFunction;
}

/** On the root board, and neither filed nor chosen anywhere. */
function isUnfiled({ root, node, board, record, scopes, isRecognized }: Candidate): boolean {
  const isOnRoot = board.id === root.id || storageBoardIds(root).has(board.id);
  const isFrame = !!node.elementPresentation?.frame && !!node.submapId;
  const saysNothing = [root.id, standardScopeKey('inbox'), MY_ELEMENTS_SORT_SCOPE];
  return (
    isOnRoot &&
    !isFrame &&
    !isRecognized &&
    !record.categories?.some((key) => key !== 'inbox') &&
    scopes.every((scope) => saysNothing.includes(scope))
  );
}

/** Orders that list things for what they are, not for what is known about them. */
const BY_KIND: readonly StandardOrderKey[] = ['notes', 'files', 'media', 'links'];

/**
 * Whether an element came with the one in which it lies: the parts of a tool's result, and the pages and pictures of an entry
 * from the catalogue. Whoever has kept five of them would look for their own notes among fifty others.
 */
function cameAlong(root: BoardDocument, { node, path, record }: ElementEntry): boolean {
  const holder = portalNodeOfPath(root, path);
  if (!holder?.source) return false;
  const isOfResult = holder.source.startsWith('korvo:') && record.packageParent?.nodeId === holder.id;
  return (
    isOfResult || (!node.customElement && node.source.startsWith('https://') && holder.source.startsWith('https://'))
  );
}

/** Elements that are only in an order when chosen. */
export function isExcludedFromStandardOrders(entry: ElementEntry): boolean {
  const { node, board, record } = entry;
  const { profileElementId, centerId } = board.mainmap ?? {};
  // The map of a folder has its name, and the folder is listed already.
  const isOfFolder = !!record.functionalMap?.context;
  const isOfApp = node.id === profileElementId || node.id === centerId || isStorageFrame(node);
  return !!node.noteFor || isOfApp || isOfFolder || isFurtherCard(entry);
}

/** Whether an element belongs to an order, by choice or by rule. */
export const isInStandardOrder = (root: BoardDocument, order: StandardOrderKey, entry: ElementEntry): boolean =>
  !!entry.standard.categories?.includes(order) ||
  scopesOf(root, entry).includes(standardScopeKey(order)) ||
  belongsByRule(root, order, entry);

const scopesOf = ({ mainmap }: BoardDocument, { key }: ElementEntry): readonly string[] =>
  scopesOfElements(mainmap?.priorityScopes ?? NO_SCOPES).get(key) ?? IN_NO_SCOPE;

/** Whether an element belongs to an order because of what it is. */
export function belongsByRule(root: BoardDocument, order: StandardOrderKey, entry: ElementEntry): boolean {
  if (isExcludedFromStandardOrders(entry)) return false;
  const { node, board, path, standard: record } = entry;
  const scopes = scopesOf(root, entry);
  const file = ownValue(board.assets, node.assetId);
  const known = {
    isRecognized: isRecognizedRecord(entry.record),
    isTask: isTask(entry),
    isPlanned: isPlanned(entry),
  };
  const isMeant = RULES[order]({ root, node, board, path, record, scopes, file, ...known });
  return isMeant && !(BY_KIND.includes(order) && cameAlong(root, entry));
}

/** Orders that list what one has to see to. */
const OF_DUE_THINGS: readonly StandardOrderKey[] = ['tasks', 'calendar'];

/** The elements of an order, in tree order. */
export function membersOfStandardOrder(
  root: BoardDocument,
  order: StandardOrderKey,
  includeArchived = false,
  today = localDateOf(Date.now()),
): readonly ElementEntry[] {
  const members = shownEntries(root, includeArchived).filter((entry) => isInStandardOrder(root, order, entry));
  return OF_DUE_THINGS.includes(order) && !includeArchived
    ? members.filter((entry) => !isCalledOff(root, entry, today))
    : members;
}

/** All elements that can be in an order. */
export function standardCandidates(root: BoardDocument, includeArchived = false): readonly ElementEntry[] {
  return shownEntries(root, includeArchived).filter((entry) => !isExcludedFromStandardOrders(entry));
}

function shownEntries(root: BoardDocument, includeArchived: boolean): readonly ElementEntry[] {
  const entries = elementEntries(root);
  return includeArchived ? entries : entries.filter((entry) => !isArchived(entry));
}
