import { createStore } from 'zustand/vanilla';
import type { BoardDocument } from '../../model/board/types';
import { listPersonalMaplines } from '../../model/operations/personal-maps';
import type { ElementRef } from '../../model/records/element-ref';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { pageHistory } from '../../ui/overlay/history';
import type { WorkspaceState } from '../page-props';
import { type HasPage, nextPage } from './existing-pages';
import { openingView } from './opening-view';
import { type Axis, type PlaneMemory, rememberPlanes, type Step } from './plane-grid';
import { stepBack } from './step-back';
import { readHistoryState, workspaceHistoryState, workspaceMapUrl } from './view-history';
import type { ViewKey } from './view-keys';

export type WorkspaceStore = ReturnType<typeof createWorkspaceStore>;

/** Where in the workspace one is, and how one gets on. The browser's history follows, and leads back. */
export function createWorkspaceStore(getRoot: () => BoardDocument, hasPage: HasPage) {
  const scope = `korvo_functional_view:${getRoot().id}`;
  const MAP = `${scope}:workspace-map`;
  const QUERY = `${scope}:atlas-query`;
  const personalKeys = () => listPersonalMaplines(getRoot()).map(({ key }) => key);

  const opening = openingView({
    ...pageHistory.current(),
    scope,
    stored: { map: readStoredText(MAP) ?? readStoredText(`${scope}:six-map`), query: readStoredText(QUERY) },
    personalKeys: personalKeys(),
    hasPage,
  });
  const store = createStore<WorkspaceState>(() => ({
    view: opening.view,
    query: opening.query,
    entry: null,
    searchRequest: 0,
  }));
  const { getState, setState } = store;
  /** Stays unknown to the next start as long as one doesn't leave it. */
  let unaskedView = opening.isUnasked ? opening.view : undefined;
  let memory: PlaneMemory = {};

  const entryNow = () => readHistoryState(pageHistory.current().state, scope, personalKeys());

  function show(view: ViewKey, details: Partial<WorkspaceState>): void {
    const from = getState().view;
    memory = rememberPlanes(memory, from, view);
    if (view !== unaskedView) {
      unaskedView = undefined;
      writeStoredText(MAP, view);
    }
    setState({ entry: null, ...details, view });
  }

  /** Writes a page into the history, as the next entry or in place of the current one. */
  function enter(how: 'push' | 'replace', view: ViewKey, entry?: ElementRef): void {
    const { state, url } = pageHistory.current();
    const below = entryNow()?.pagesBelow ?? 0;
    const query = view === 'search' ? getState().query : undefined;
    pageHistory[how](
      {
        ...workspaceHistoryState(state, scope, view, { entry, query }),
        korvoMapsBelow: how === 'push' ? below + 1 : below,
      },
      workspaceMapUrl(url, view, undefined, query),
    );
  }

  const goToView = (view: ViewKey, entry?: ElementRef): void =>
    pageHistory.whenKnown(() => {
      if (!hasPage(view)) return;
      if (view !== getState().view) enter('push', view, entry);
      show(view, { entry: entry ?? null });
    });

  return {
    ...store,
    goToView,

    /** The page that lies next in a direction. */
    next: (axis: Axis, step: Step) => nextPage(getState().view, axis, step, hasPage, memory),

    searchAtlas(text: string): void {
      writeStoredText(QUERY, text);
      setState({ query: text });
      if (getState().view === 'search') pageHistory.whenKnown(() => enter('replace', 'search'));
      else goToView('search');
    },

    /** Leads to the search field. */
    askForSearch(): void {
      goToView('atlas');
      setState(({ searchRequest }) => ({ searchRequest: searchRequest + 1 }));
    },

    /** One page back; answers false when that would lead out of the workspace. */
    back(isCovered: boolean): boolean {
      if (pageHistory.steppingBack()) return true;
      const step = stepBack({ view: getState().view, pagesBelow: entryNow()?.pagesBelow ?? 0, isCovered }, hasPage);
      if (step.to === 'page-before') pageHistory.back();
      if (step.to === 'parent') {
        enter('replace', step.view);
        show(step.view, {});
      }
      return step.to !== 'outside';
    },

    /** Takes its place in the history and follows it, until the answer is called. */
    start(): () => void {
      const { view } = getState();
      const { state, url } = pageHistory.current();
      if (entryNow()?.view !== view) {
        const address = new URL(url).searchParams.has('map') ? workspaceMapUrl(url, view) : url;
        pageHistory.replace(workspaceHistoryState(state, scope, view), address);
      }
      show(view, {});
      return pageHistory.onArrival(() => {
        const there = entryNow();
        if (!there || !hasPage(there.view)) return;
        const { entry = null, query = getState().query } = there;
        show(there.view, { entry, query });
      });
    },
  };
}
