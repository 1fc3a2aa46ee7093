import {
  ATLAS_DERIVED_LOCATOR,
  ATLAS_VISIT_LOCATOR,
  CATALOGUE_ORDER_SOURCE,
  EXAMPLE_BOARD_PREFIX,
  PRODUCER_ITEM_LOCATOR,
  SYSTEM_SOURCE,
} from '../../content/vocabulary/element-provenance';
import type { BoardAsset, BoardDocument } from '../board/types';
import { OWN_SITE_ENTRY, TUTORIAL_ENTRY } from '../catalogue/own-site';
import type { ElementEntry } from '../edit/element-index';
import { isStorageFrame } from '../edit/storage-boards';
import { importIdOfEntry } from '../records/import-id';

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

/** Changes by the person that are stored outside an element's record. */
interface Additions {
  file: BoardAsset | undefined;
  /** Whether it is in a category created by the person. */
  isMember: boolean;
}

/** Whether the person sees an element in the collection: not if only the app or a catalogue refers to it. */
export function isPersonal(root: BoardDocument, element: ElementEntry, additions: Additions): boolean {
  if (isPartOfSystem(root, element) || (isStarter(element) && isUntouched(element, additions))) return false;
  return isTouched(element, additions) || !isFromCatalogue(element);
}

function isPartOfSystem(root: BoardDocument, { node, board, record }: ElementEntry): boolean {
  const { profileElementId, centerId } = root.mainmap ?? {};
  return (
    (board === root && (node.id === profileElementId || node.id === centerId)) ||
    !!record.functionalMap ||
    node.source.startsWith(CATALOGUE_ORDER_SOURCE) ||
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

const isUntouched = ({ node, record }: ElementEntry, { file, isMember }: Additions): boolean =>
  !record.collectionState &&
  !record.atlasOrders &&
  !record.favorite &&
  !record.packageParent &&
  !isMember &&
  !file &&
  !node.elementPresentation &&
  !node.tags &&
  !record.element?.relations?.length &&
  !record.orderPlacements?.length;

const isTouched = ({ record }: ElementEntry, { file, isMember }: Additions): boolean =>
  !!record.atlasOrders ||
  !!record.favorite ||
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
