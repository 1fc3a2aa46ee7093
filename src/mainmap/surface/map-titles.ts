import { textForLocale } from '../../base/languages';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { translatedTitle } from '../../model/board/shown-title';
import { storageBoardIds } from '../../model/edit/storage-boards';
import { buildFolderRegistry } from '../../model/map/folder-registry';
import { entryTitle } from '../../model/public-map/editorial';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { pageLocale } from '../../shell/language/page-locale';
import { currentCategory, isOnHomePages, isPaired } from '../camera/current-view';
import { COLLECT, ORGANIZE } from '../panels/home/plane-words';
import type { Selector } from '../state/selector';

/** What the plane on show is called. */
export const viewTitle: Selector<string> = (state, host) => {
  if (isPaired(state, host)) {
    const plane = textForLocale(state.level === 0 ? ORGANIZE : COLLECT, pageLocale());
    return `${currentCategory(state, host).title} · ${plane}`;
  }
  if (state.level === 0) return 'Plexa';
  return isOnHomePages(state, host) ? 'Korvo Home' : 'ElementsMap';
};

export const facetTitle: Selector<string> = (state, host) => {
  if (state.facet === 0) return viewTitle(state, host);
  return textForLocale(state.facet === 1 ? MAP_LABELS.plans : MAP_LABELS.reminders, pageLocale());
};

/** The way from the top of the plane to what is on show. Boards that only store elements are no part of it. */
export const pathTitle: Selector<string> = (state, host) => {
  const { level, publicPath, folderPath } = state;
  if (publicPath.length > 0) {
    const entries = publicPath.flatMap((id) => findPublicEntry(id) ?? []);
    return ['Elements', ...entries.map((entry) => entryTitle(entry, pageLocale()))].join(' › ');
  }
  const storage = storageBoardIds(host.rootBoard);
  const boards = host.trail.slice(1).filter(({ id }) => !storage.has(id));
  const folders = folderPath.map((id) => buildFolderRegistry().get(id)!.title);
  return [
    viewTitle(state, host),
    ...(level === 0 ? boards.map(({ title }) => translatedTitle(title, pageLocale())) : []),
    ...folders.map((title) => textForLocale(title, pageLocale())),
  ].join(' › ');
};
