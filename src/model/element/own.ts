import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import {
  ATLAS_DERIVED_LOCATOR,
  ATLAS_VISIT_LOCATOR,
  CATALOGUE_ORDER_PREFIX,
  CATEGORY_MEMBERSHIP_SOURCE,
  EXAMPLE_BOARD_PREFIX,
  PRODUCER_ITEM_LOCATOR,
  SYSTEM_SOURCE,
} from '../../content/vocabulary/element-provenance';
import { shownFileId } from '../board/files/shown-file';
import type { BoardAsset, BoardDocument } from '../board/types';
import { OWN_SITE_ENTRY, TUTORIAL_ENTRY } from '../catalogue/own-site';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { isStorageFrame } from '../edit/storage-boards';
import { type ElementKey, elementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { FunctionalRecord } from '../records/functional-record';
import { importIdOfEntry } from '../records/import-id';
import { isExternal } from './external';
import { isStarred } from './marks';

/** Whether an element belongs to the collection: it was filed or created there, not only placed on a board. */
export function isCollected({
  node,
  record,
  categories,
}: Pick<ElementEntry, 'node' | 'record' | 'categories'>): boolean {
  const { views, personalCategory, packageParent, functionalMap } = record;
  const isFiled = categories.some((category) => !views?.[category]?.hidden);
  return (
    (isFiled || !!node.customElement || !!personalCategory || packageParent !== undefined) &&
    !functionalMap?.detached &&
    !isStorageFrame(node)
  );
}

/** Whether the collection's tree contains the element, without building the tree. */
export const isInCollection = (root: BoardDocument, entry: ElementEntry): boolean =>
  isCollected(entry) && isPersonal(root, entry);

/**
 * Whether the person made or keeps an element, wherever it lies: the search and the agenda know all of these. The
 * collection is narrower, since cards that only lie on a board aren't filed in it.
 */
export function isOwn(root: BoardDocument, entry: ElementEntry): boolean {
  const { node, record } = entry;
  if (isStorageFrame(node)) return false;
  const isPlaced = record.orderPlacements?.some(({ hidden }) => !hidden);
  // A part of the app for which the person has set a time.
  const isPlanned = !!node.moment && !isExternal(record);
  return isPersonal(root, entry) || !!isPlaced || isPlanned;
}

/** Changes by the person that are stored outside an element's record. */
interface Additions {
  file: BoardAsset | undefined;
  /** Whether it is in a category created by the person. */
  isMember: boolean;
}

/** Whether an element is the person's, and not only the app's or a catalogue's. */
function isPersonal(root: BoardDocument, element: ElementEntry): boolean {
  const additions = { file: fileOf(element), isMember: membersOfCategories(root).has(element.key) };
  if (isPartOfSystem(root, element) || (isStarter(element) && isUntouched(element, additions))) return false;
  return isTouched(element, additions) || !isFromCatalogue(element);
}

export const fileOf = ({ node, board }: ElementEntry): BoardAsset | undefined =>
  node.assetId ? ownValue(board.assets, shownFileId(node, board)) : undefined;

let latestMembers: ReadonlySet<ElementKey> = new Set();

/** Members of the categories created by the person. The set stays the same until an element joins or leaves one. */
export const membersOfCategories = memoizeWeak((root: BoardDocument): ReadonlySet<ElementKey> => {
  const members = new Set<ElementKey>();
  for (const { record } of elementEntries(root)) {
    if (record.element?.relations) for (const key of membersOf(record)) members.add(key);
  }
  const isSame = members.size === latestMembers.size && [...members].every((key) => latestMembers.has(key));
  if (!isSame) latestMembers = members;
  return latestMembers;
});

/** The members of a category created by the person. */
export const membersOf = memoizeWeak(({ element }: FunctionalRecord): readonly ElementKey[] =>
  (element?.relations ?? []).flatMap((relation) =>
    isMembership(relation) && relation.target ? elementKey(relation.target) : [],
  ),
);

/** The relation from a personal category to a member. */
export const isMembership = ({ type, confirmed, source }: ElementRelation): boolean =>
  type === 'collection' && confirmed && source === CATEGORY_MEMBERSHIP_SOURCE;

function isPartOfSystem(root: BoardDocument, { node, board, record }: ElementEntry): boolean {
  const { profileElementId, centerId } = root.mainmap ?? {};
  return (
    (board === root && (node.id === profileElementId || node.id === centerId)) ||
    !!record.functionalMap ||
    node.source.startsWith(CATALOGUE_ORDER_PREFIX) ||
    node.source.startsWith('korvo-system:') ||
    !!node.submapId?.startsWith(EXAMPLE_BOARD_PREFIX)
  );
}

/** The two default entries of a new project. */
const isStarter = ({ node, record }: ElementEntry): boolean =>
  !node.body &&
  [OWN_SITE_ENTRY, TUTORIAL_ENTRY].some(
    ({ id, title }) => node.text === title && record.element?.importId === importIdOfEntry(id),
  );

const isUntouched = ({ node, record, standard }: ElementEntry, { file, isMember }: Additions): boolean =>
  !record.collectionState &&
  !record.atlasOrders &&
  !isStarred({ record, standard }) &&
  !record.packageParent &&
  !isMember &&
  !file &&
  !node.elementPresentation &&
  !node.tags &&
  !record.element?.relations?.length &&
  !record.orderPlacements?.length;

const isTouched = ({ record, standard }: ElementEntry, { file, isMember }: Additions): boolean =>
  !!record.atlasOrders ||
  isStarred({ record, standard }) ||
  record.packageParent !== undefined ||
  !!record.personalCategory ||
  isMember ||
  !!file;

const CATALOGUE_IDS = ['catalogue:', 'manifest:', 'atlas-visit:'];
const CATALOGUE_LOCATORS = [PRODUCER_ITEM_LOCATOR, ATLAS_DERIVED_LOCATOR, ATLAS_VISIT_LOCATOR];

function isFromCatalogue({ node, board, record }: ElementEntry): boolean {
  const { importId, sourceLocator } = record.element ?? {};
  return (
    board.id.startsWith(EXAMPLE_BOARD_PREFIX) ||
    CATALOGUE_IDS.some((prefix) => importId?.startsWith(prefix)) ||
    CATALOGUE_LOCATORS.some((prefix) => sourceLocator?.startsWith(prefix)) ||
    node.source.startsWith(SYSTEM_SOURCE)
  );
}
