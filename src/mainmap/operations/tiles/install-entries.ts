import type { LocalizedText } from '../../../base/languages';
import { MAP_LABELS } from '../../../content/texts/map-labels';
import {
  findInstalled,
  installEntry,
  type LoadedMedia,
  listEntryMedia,
} from '../../../model/catalogue-import/install-entry';
import { keepMagazine, MAGAZINE_ITEM } from '../../../model/catalogue-import/keep-magazine';
import { type Draft, editRoot } from '../../../model/edit/edit-root';
import { moveToBoard } from '../../../model/edit/move-elements';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import type { ElementRef } from '../../../model/records/element-ref';
import { loadEntryMedia } from '../../../shell/catalogue/entry-media';
import { withSiteLineChildren } from '../../../shell/catalogue/site-line';
import { changeProject } from '../../../ui/change-project';
import type { Step } from '../../../ui/project-access';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';

/** The running request of each map; there is only one at a time. */
const requests = new WeakMap<MapHandle, AbortController>();

/** Aborts the running request when the map closes. */
export const stopInstalling = (map: MapHandle): void => requests.get(map)?.abort();

interface InstallOptions {
  /** Further changes of the same step. */
  andThen?(draft: Draft, refs: readonly ElementRef[]): void;
  /** What to say when something couldn't be loaded. */
  failure?: LocalizedText;
}

/**
 * Puts public entries with all their files onto a board, or without one where the project has room. They are loaded
 * first, since the project may change meanwhile.
 * Returns the change when the project has them now. If not, it was cancelled, or a notice has said why.
 */
export async function installEntries(
  map: MapHandle,
  items: readonly MapItem[],
  boardId: string | undefined,
  { andThen, failure = MAP_LABELS.error }: InstallOptions = {},
): Promise<{ step: Step | undefined } | undefined> {
  if (map.store.getState().collecting) return undefined;
  const request = new AbortController();
  requests.set(map, request);
  map.store.setState({ collecting: true, packLoading: true });
  try {
    const loaded: ((draft: Draft) => ElementRef)[] = [];
    for (const { id, publicElement } of items) {
      if (id === MAGAZINE_ITEM) loaded.push((draft) => moveMagazine(draft, boardId));
      else if (publicElement) loaded.push(await loadEntry(map, publicElement, boardId, request.signal));
    }
    if (request.signal.aborted) return undefined;
    const edit = (draft: Draft) => {
      const refs = loaded.map((install) => install(draft));
      andThen?.(draft, refs);
    };
    return changeProject(map.host(), (root) => editRoot(root, edit));
  } catch {
    if (!request.signal.aborted) say(failure);
    return undefined;
  } finally {
    map.store.setState({ collecting: false, packLoading: false });
  }
}

async function loadEntry(map: MapHandle, entry: CatalogueEntry, boardId: string | undefined, signal: AbortSignal) {
  let whole = entry;
  let media: LoadedMedia = new Map();
  if (!findInstalled(map.host().getRoot(), entry, boardId)) {
    whole = await withSiteLineChildren(entry, signal);
    media = await loadEntryMedia(listEntryMedia(map.host().getRoot(), whole, boardId), signal);
  }
  return (draft: Draft) => installEntry(draft, whole, media, boardId);
}

/** There is one magazine in a project. */
function moveMagazine(draft: Draft, boardId: string | undefined): ElementRef {
  const ref = keepMagazine(draft);
  return boardId === undefined || ref.boardId === boardId ? ref : moveToBoard(draft, [ref], boardId)[0]!;
}
