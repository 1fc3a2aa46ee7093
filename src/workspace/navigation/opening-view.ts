import { PLANE_HOMES } from '../../content/vocabulary/planes';
import { normalizeViewKey, type PersonalKeys, type ViewKey } from '../../model/pages/view-keys';
import type { EntryState } from '../../ui/overlay/trail';
import { locateView } from './plane-grid';

interface Start {
  url: string;
  /** The state of the history entry at the start. */
  state: EntryState;
  scope: string;
  /** The last view of the project. */
  stored: { map: string | undefined; query: string | undefined };
  personalKeys: PersonalKeys;
}

const ENTRY_VIEWS: ReadonlyMap<string | null, ViewKey> = new Map([
  ['atlas', 'atlas'],
  ['elements', 'elements'],
  ['ruv', 'packages'],
]);

/** The page in an address. A published line that is to be taken is shown on the table. */
const linkedView = (address: URLSearchParams): string | null =>
  address.get('map') ?? address.get('atlas') ?? (address.has('foundationSource') ? 'order' : null);

/** The part of the workspace to which the front page led, until the address names a page. */
export const frontPageEntry = (address: URLSearchParams): string | null =>
  linkedView(address) === null && address.get('view') === 'web' ? address.get('entry') : null;

/** The first view of the workspace: from the address, else the last one, else the atlas. */
export function openingView({ url, state, scope, stored, personalKeys }: Start): {
  view: ViewKey;
  query: string;
  /** The view is a default and shouldn't be stored. */
  isUnasked: boolean;
} {
  const { searchParams } = new URL(url);
  const query = searchParams.get('q') ?? stored.query ?? '';
  const linked = linkedView(searchParams);
  // The list of the same name is only known by the history entry that it left.
  const isList = state.korvoMap === 'sources' && state.korvoMapScope === scope;
  const asked = linked === 'sources' && !isList ? 'source-order' : (linked ?? stored.map);

  const entered = ENTRY_VIEWS.get(frontPageEntry(searchParams));

  let view = entered ?? normalizeViewKey(asked, personalKeys);
  // The address still names a page of the previous project, so the new one shows its home on the same plane.
  const cameFromOther = state.korvoMapScope !== undefined && state.korvoMapScope !== scope;
  if (cameFromOther) view = PLANE_HOMES[locateView(view).row]!;
  if (view === 'search' && !query.trim()) view = 'atlas';
  return { view, query, isUnasked: asked === undefined || entered !== undefined };
}
