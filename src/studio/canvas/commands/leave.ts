import { SITE_ORIGIN } from '../../../content/settings';
import { loadableUrl } from '../../../shell/files/assets';
import { pageLocale } from '../../../shell/language/page-locale';
import { notify } from '../../core/notify';
import type { Canvas } from '../canvas';
import { tell } from './tell';

/** Back to the tiles of the same board. */
export function showTiles({ store, state }: Canvas): void {
  state.setState({ openPanel: undefined, presenting: false, connectionStart: undefined });
  store.setState({ viewMode: 'tiles', selection: [], selectedEdge: undefined });
}

/** Saves, and leaves for the maker's web site. */
export async function leaveStudio({ store, state, studio }: Canvas): Promise<void> {
  if (document.fullscreenElement) {
    try {
      await document.exitFullscreen();
    } catch {
      notify('error');
      return;
    }
  }
  state.setState({ openPanel: undefined, presenting: false });
  if (await store.whileBusy(studio.projects.canLeave)) {
    location.assign(loadableUrl(`${SITE_ORIGIN}/?lang=${pageLocale()}`));
  }
}

/** Hands the project to the maker's other program: the desktop host opens it there, elsewhere it takes a file. */
export async function openInSystems({ store, studio }: Canvas): Promise<void> {
  // The autosave reports what went wrong.
  const isSaved = await store.whileBusy(() =>
    studio.autosave.saveNow().then(
      () => true,
      () => false,
    ),
  );
  if (!isSaved) return;
  if (window.__KORVO_DESKTOP__) {
    const query = new URLSearchParams({ document: store.getRoot().id, lang: pageLocale() });
    location.assign(`./index.html?${query}`);
  } else if (await studio.files.exportWorld()) tell('sameDevice');
}
