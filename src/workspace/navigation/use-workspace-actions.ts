/*
 * Gathers what pages may ask of the workspace into one object: opening elements, changing pages,
 * overlays and files. The calls end in the store or in callbacks passed in. Opening an element,
 * and going to the order page with an entry, load further code on demand and fall back to a
 * simpler way if that fails.
 */
import { useEffect } from 'react';
import type { Plane } from '../../content/vocabulary/planes';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { loadAhead } from '../../ui/load-ahead';
import type { ProjectAccess } from '../../ui/project-access';
import { useStableCallbacks } from '../../ui/use-stable-callbacks';
import { useFileIntake } from '../intake/use-file-intake';
import type { WorkspaceActions } from '../page-props';
import type { WorkspaceStore } from './workspace-store';

interface WorkspaceActionsOptions
  extends ProjectAccess,
    Pick<WorkspaceActions, 'stepView' | 'openWorkspaceLayer' | 'openEntryGate'> {
  store: WorkspaceStore;
  /** The plane of the current page. */
  plane: Plane;
}

const loadOpening = () => import('./open-element');

/** What pages and bars can do with the workspace. The identity of the callbacks is stable. */
export function useWorkspaceActions({ store, plane, ...options }: WorkspaceActionsOptions) {
  const { getRoot, onDocumentChange, stepView, openWorkspaceLayer, openEntryGate } = options;
  const { locale } = useLocale();
  // Safari only opens a web site right after the press.
  useEffect(() => void loadAhead(loadOpening).catch(() => {}), []);

  const { isImporting, pickFiles, takeFiles } = useFileIntake({ getRoot, onDocumentChange });
  // The order page with an entry hands the page change to showOnTable as a callback. The second
  // handler of then covers only a failed import: an error inside showOnTable rejects the call
  // instead of running go again.
  const goToView = async (next: ViewKey, entry?: ElementRef | null) => {
    const go = () => store.goToView(next, entry ?? undefined);
    if (next !== 'order' || !entry) return go();
    await import('../order-table/show-on-table').then(
      ({ showOnTable }) => showOnTable({ getRoot, onDocumentChange }, entry, go),
      go,
    );
  };
  const openElement = async (ref: ElementRef) => {
    const ways = { getRoot, onDocumentChange, locale, plane, goToView, openWorkspaceLayer, openEntryGate };
    const opening = loadOpening().then((module) => module.openElement(ref, ways));
    // Catches a failed import as well as a failure while opening; in both cases the element opens
    // in a layer.
    await opening.catch(() => openWorkspaceLayer({ kind: 'element', ref }));
  };
  const actions = useStableCallbacks({
    onOpen: openElement,
    goToView,
    // Leaves out the store's second parameter, so this action replaces the page without an entry.
    replaceView: (next: ViewKey) => store.replaceView(next),
    forgetEntry: store.forgetEntry,
    searchAtlas: store.searchAtlas,
    stepView,
    openWorkspaceLayer,
    openEntryGate,
    pickFiles,
    takeFiles,
  });
  return { actions, isImporting };
}
