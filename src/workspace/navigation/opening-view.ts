import { normalizeViewKey, type ViewKey } from '../../model/pages/view-keys';
import type { EntryState } from '../../ui/overlay/trail';
import { type HasPage, planeEntry } from './existing-pages';
import { locateView } from './plane-grid';

interface Start {
  url: string;
  /** The state of the history entry at the start. */
  state: EntryState;
  scope: string;
  /** The last view of the project. */
  stored: { map: string | undefined; query: string | undefined };
  personalKeys: readonly string[];
  hasPage: HasPage;
}

const ENTRY_VIEWS: ReadonlyMap<string | null, ViewKey> = new Map([
  ['atlas', 'atlas'],
  ['elements', 'elements'],
  ['ruv', 'packages'],
]);

/** The first view of the workspace: from the address, else the last one, else the atlas. */
export function openingView({ url, state, scope, stored, personalKeys, hasPage }: Start): {
  view: ViewKey;
  query: string;
  /** The view is a default and shouldn't be stored. */
  isUnasked: boolean;
} {
  const { searchParams } = new URL(url);
  const query = searchParams.get('q') ?? stored.query ?? '';
  // A published line that is to be taken is shown on the table.
  const taken = searchParams.has('foundationSource') ? 'order' : null;
  const linked = searchParams.get('map') ?? searchParams.get('atlas') ?? taken;
  // The list of the same name is only known by the history entry that it left.
  const isList = state.korvoMap === 'sources' && state.korvoMapScope === scope;
  const asked = linked === 'sources' && !isList ? 'source-order' : (linked ?? stored.map);

  // The front page leads to one of these.
  const entry = searchParams.get('view') === 'web' ? searchParams.get('entry') : null;
  const entered = linked === null ? ENTRY_VIEWS.get(entry) : undefined;

  let view = entered ?? normalizeViewKey(asked, personalKeys);
  // The address still names a page of the previous project, so the new one shows its home on the same plane.
  const cameFromOther = state.korvoMapScope !== undefined && state.korvoMapScope !== scope;
  if (cameFromOther) view = planeEntry(locateView(view).row, hasPage) ?? 'atlas';
  if (!hasPage(view) || (view === 'search' && !query.trim())) view = 'atlas';
  return { view, query, isUnasked: asked === undefined || entered !== undefined };
}
