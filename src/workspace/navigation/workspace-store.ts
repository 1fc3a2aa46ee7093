import { createStore } from 'zustand/vanilla';
import type { BoardDocument } from '../../model/board/types';
import { listPersonalMaplines } from '../../model/collection/personal-maps';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { isAtlasViewKey, type ViewKey } from '../../model/pages/view-keys';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../../model/records/element-ref';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { scopeOf } from '../../shell/workspace-records';
import { pageHistory } from '../../ui/overlay/history';
import type { WorkspaceState } from '../page-props';
import { firstViewOf } from './first-view';
import { type Axis, isWorkPage, nextPage, type PlaneMemory, rememberPlanes, type Step } from './plane-grid';
import { stepBack } from './step-back';
import { readHistoryState, withoutEntry, workspaceHistoryState, workspaceMapUrl } from './view-history';

export type WorkspaceStore = ReturnType<typeof createWorkspaceStore>;

/**
 * The store with the current page of the workspace, and the functions to change it. The browser's history is updated
 * with it.
 */
export function createWorkspaceStore(getRoot: () => BoardDocument) {
  const scope = scopeOf(getRoot().id);
  const personalKeys = () => listPersonalMaplines(getRoot()).map(({ key }) => key);
  const opening = firstViewOf(getRoot().id, personalKeys());
  /** Ids of works may also come from links and earlier versions. */
  const readWork = (key: string | null | undefined): ElementRef | undefined => {
    try {
      return key ? parseElementKey(followRefs(getRoot(), key)) : undefined;
    } catch {
      return undefined;
    }
  };
  const linked = new URL(pageHistory.current().url).searchParams.get('work');
  const work = readWork(linked) ?? readWork(readStoredText(`${scope}:work`));
  const layout = readStoredText(`${scope}:layout:atlas`) ?? readStoredText(`${scope}:six-layout`);
  const store = createStore<WorkspaceState>(() => ({
    view: opening.view,
    query: opening.query,
    entry: null,
    work: work && elementKey(work),
    atlasLayout: layout === 'list' ? 'list' : 'grid',
    searchRequest: 0,
  }));
  const { getState, setState } = store;
  /** Isn't stored for the next start until the person leaves it. */
  let unaskedView = opening.isUnasked ? opening.view : undefined;
  let memory: PlaneMemory = {};

  const workNow = (): ElementKey | undefined => followRefs(getRoot(), getState().work);
  const entryNow = () => readHistoryState(pageHistory.current().state, scope, personalKeys());

  function show(view: ViewKey, entry: ElementRef | null = null): void {
    const from = getState().view;
    memory = rememberPlanes(memory, from, view);
    if (view !== unaskedView) {
      unaskedView = undefined;
      writeStoredText(`${scope}:workspace-map`, view);
    }
    const before = workNow();
    const work = entry && isWorkPage(view) ? elementKey(entry) : before;
    if (work && work !== before) writeStoredText(`${scope}:work`, keepRefs(getRoot(), work));
    // Reset on other pages, so that returning to the search field doesn't open the keyboard again.
    const searchRequest = view === 'atlas' ? getState().searchRequest : 0;
    setState(keepRefs(getRoot(), { view, entry, work, searchRequest }));
  }

  /** The data that a page needs to be restored, beside its name. */
  const detailsOf = (view: ViewKey, work: ElementKey | undefined) => ({
    query: view === 'search' ? getState().query : undefined,
    work: isWorkPage(view) ? work : undefined,
  });

  /** Writes a page to the history, as a new entry or replacing the current one. */
  function enter(how: 'push' | 'replace', view: ViewKey, entry?: ElementRef): void {
    const { state, url } = pageHistory.current();
    const below = entryNow()?.pagesBelow ?? 0;
    const { query, work } = detailsOf(view, entry && elementKey(entry));
    pageHistory[how](
      {
        ...workspaceHistoryState(state, scope, view, { query, ...keepRefs(getRoot(), { entry, work }) }),
        korvoMapsBelow: how === 'push' ? below + 1 : below,
      },
      workspaceMapUrl(url, view, work, query),
    );
  }

  const goToView = (view: ViewKey, entry?: ElementRef): void =>
    pageHistory.whenKnown(() => {
      const isOtherWork = isWorkPage(view) && entry && elementKey(entry) !== workNow();
      if (view !== getState().view || isOtherWork) enter('push', view, entry);
      show(view, entry);
    });

  /** Replaces the page, so that a step back doesn't lead to it. */
  function replaceView(view: ViewKey, entry?: ElementRef): void {
    enter('replace', view, entry);
    show(view, entry);
  }

  return {
    ...store,
    goToView,
    replaceView,

    /** The page has shown the element that it opens first. What the person has opened above it meanwhile stays open. */
    forgetEntry(): void {
      const { state, url } = pageHistory.current();
      pageHistory.replace(withoutEntry(state), url);
      setState({ entry: null });
    },

    /** The next page in a direction. */
    next: (axis: Axis, step: Step) => nextPage(getState().view, axis, step, memory),

    searchAtlas(text: string): void {
      writeStoredText(`${scope}:atlas-query`, text);
      setState({ query: text, searchRequest: 0 });
      if (getState().view === 'search') pageHistory.whenKnown(() => enter('replace', 'search'));
      else goToView('search');
    },

    /** Focuses the search field, which the search results have, too. */
    askForSearch(): void {
      if (getState().view !== 'search') goToView('atlas');
      setState(({ searchRequest }) => ({ searchRequest: searchRequest + 1 }));
    },

    /** Goes back by one page; returns false if that would leave the workspace. */
    back(isCovered: boolean): boolean {
      if (pageHistory.steppingBack()) return true;
      const step = stepBack({ view: getState().view, pagesBelow: entryNow()?.pagesBelow ?? 0, isCovered });
      if (step.to === 'page-before') pageHistory.back();
      if (step.to === 'parent') replaceView(step.view);
      return step.to !== 'outside';
    },

    /** Synchronises with the browser's history. Returns a function to stop that. */
    start(): () => void {
      const { view } = getState();
      const { state, url } = pageHistory.current();
      if (entryNow()?.view !== view) {
        const details = detailsOf(view, workNow());
        const isNamed = new URL(url).searchParams.has('map');
        const address = isNamed ? workspaceMapUrl(url, view, details.work, details.query) : new URL(url);
        // A shared address also names what is open on the page: a hit, or a conversation.
        const opened = { atlasItem: isAtlasViewKey(view), connection: view === 'line-messenger' };
        for (const [name, isHere] of Object.entries(opened)) {
          const id = new URL(url).searchParams.get(name);
          if (id && isHere) address.searchParams.set(name, id);
        }
        pageHistory.replace(workspaceHistoryState(state, scope, view, details), address);
      }
      show(view);
      return pageHistory.onArrival(() => {
        const there = entryNow();
        if (!there) return;
        if (there.query !== undefined) setState({ query: there.query });
        show(there.view, there.entry ?? readWork(there.work));
      });
    },
  };
}
