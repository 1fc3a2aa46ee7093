import { normalizeViewKey, type ViewKey } from '../../model/pages/view-keys';
import type { EntryState } from '../../ui/overlay/trail';
import { type HasPage, planeEntry } from './existing-pages';
import { locateView } from './plane-grid';

interface Start {
  url: string;
  /** The state of the history entry on which the page starts. */
  state: EntryState;
  scope: string;
  /** What the project remembers from the last time. */
  stored: { map: string | undefined; query: string | undefined };
  personalKeys: readonly string[];
  hasPage: HasPage;
}

/** Decides what the workspace shows first: the page of the address, else the last one, else the atlas. */
export function openingView({ url, state, scope, stored, personalKeys, hasPage }: Start): {
  view: ViewKey;
  query: string;
  /** Nobody asked for this page, so it isn't worth remembering. */
  isUnasked: boolean;
} {
  const { searchParams } = new URL(url);
  const query = searchParams.get('q') ?? stored.query ?? '';
  const linked = searchParams.get('map') ?? searchParams.get('atlas');
  const asked = linked === 'sources' ? 'source-order' : (linked ?? stored.map);

  let view = normalizeViewKey(asked, personalKeys);
  // The address still names a page of the project from which one comes. The other one shows its home on the same plane.
  const cameFromOther = state.korvoMapScope !== undefined && state.korvoMapScope !== scope;
  if (cameFromOther) view = planeEntry(locateView(view).row, hasPage) ?? 'atlas';
  if (!hasPage(view) || (view === 'search' && !query.trim())) view = 'atlas';
  return { view, query, isUnasked: asked === undefined };
}
