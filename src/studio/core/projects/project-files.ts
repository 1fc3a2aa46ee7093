import { isReadableTime } from '../../../base/dates';
import type { LocalizedText } from '../../../base/languages';
import { errorCode, refuse } from '../../../base/refuse';
import { cutText } from '../../../base/text';
import { FILE_NOTICES } from '../../../content/texts/file-notices';
import { WORDS } from '../../../content/texts/words';
import { tidyProject } from '../../../model/board/all-boards/tidy-project';
import { translatedTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { copyProject } from '../../../model/convert/copy-project';
import type { ProjectGraph } from '../../../model/graph/types';
import { buildProfileBoard } from '../../../model/map/profile-items';
import { STORED_LIMITS } from '../../../model/records/limits';
import { embedBuiltinAssets } from '../../../shell/files/embed-builtin-assets';
import { saveJson } from '../../../shell/files/save-file';
import { pageLocale } from '../../../shell/language/page-locale';
import { hasNativeBridge } from '../../../shell/native/bridge';
import { shareFileNatively } from '../../../shell/native/share-file';
import { showNotice } from '../../../ui/notices/notices';
import { showRefusal } from '../../../ui/notices/refusal';
import { shareAfterPress } from '../../../ui/notices/second-press';
import type { ExportOutcome, ShareOutcome } from '../../../ui/tiles-view-props';
import { notify } from '../notify';
import type { Autosave } from '../saving/autosave';
import type { StudioStore } from '../store';
import { type Projects, tellOpened } from './projects';

/** Longer texts aren't copied to the clipboard. */
const LONGEST_COPY = 1_000_000;

export type ProjectFiles = ReturnType<typeof createProjectFiles>;

/** Exports and imports projects as files. */
export function createProjectFiles(store: StudioStore, autosave: Autosave, projects: Projects) {
  const exportAs = (failure: LocalizedText, write: () => Promise<void>): Promise<boolean> =>
    store.whileBusy(async () => {
      try {
        await write();
        return true;
      } catch (error) {
        notify(errorCode(error) === 'limit' ? FILE_NOTICES.exportTooLarge : failure);
        return false;
      }
    });

  /** Exports the open project as a file. Resolves to false when it failed; a notice says so. */
  const exportWorld = (): Promise<boolean> =>
    exportAs(WORDS.failed, async () => {
      const root = store.getRoot();
      await saveJson(await wholeProject(root), fileName(root.title));
      autosave.noteExport(root);
    });

  return {
    exportWorld,

    /** The same for the elements and connections of the open board. */
    async exportBoard(): Promise<boolean> {
      const { orderFile } = await import('./order-file');
      return exportAs(FILE_NOTICES.ruvLimit, async () => {
        const board = store.getBoard();
        await saveJson(orderFile(store.getRoot(), board, pageLocale()), fileName(board.title));
      });
    },

    async exportProject(): Promise<ExportOutcome> {
      if (!(await exportWorld())) refuse('export-cancelled');
      const isHostAround = hasNativeBridge() || window.__KORVO_DESKTOP__;
      return { action: 'export', format: 'ruv-project', status: isHostAround ? 'saved' : 'download-requested' };
    },

    /** Opens a file as a new project; a package goes into the open one. The file may come from any source. */
    async importProjectFile(file: File): Promise<void> {
      // The project that is still loading would replace the imported one.
      await store.whenReady();
      await store.whileBusy(async () => {
        // Not below: when code can't be loaded, the file isn't damaged.
        const { isPackage, leadToCards, readProject, takePackage } = await import('./read-project');
        try {
          // The limit for stored projects also applies to files.
          if (file.size > STORED_LIMITS.bytes) refuse('limit');
          const value: unknown = JSON.parse(await file.text().catch(() => refuse('file-unread')));
          if (isPackage(value)) {
            takePackage(store, value);
            return;
          }
          const imported = await readProject(value);
          const project = copyProject(imported);
          const title = cutText(project.title, 120);
          // It's as old as it was, and so are its elements: lists that begin with the newest stay in order.
          const { createdAt } = imported;
          const updatedAt = isReadableTime(imported.updatedAt) ? imported.updatedAt : project.updatedAt;
          await projects.openImported({ ...project, title, createdAt, updatedAt }, imported.id);
          if (store.getRoot().id === project.id) tellOpened(store.getRoot(), leadToCards(store, value));
        } catch (error) {
          const { dataFaultText } = await import('../../../ui/notices/data-fault');
          const fault = dataFaultText(error, pageLocale());
          if (fault) showNotice({ text: fault });
          else if (errorCode(error) === 'file-unread') await showRefusal(error);
          else notify(errorCode(error) === 'limit' ? FILE_NOTICES.importTooLarge : FILE_NOTICES.invalid);
        }
      });
    },

    /** Rejects with "share-unavailable", "share-timeout", "limit", "storage", or the platform's error. */
    async shareProject(): Promise<ShareOutcome> {
      const root = store.getRoot();
      const text = JSON.stringify(await wholeProject(root));
      const file = jsonFile(text, 'Plexa.ruv.json');
      if (hasNativeBridge()) {
        await shareFileNatively(file, file.name);
        return { action: 'share', method: 'system-chooser', status: 'opened' };
      }
      if (await shareWithSystem(file, root.title)) return { action: 'share', method: 'system' };
      if (!navigator.clipboard || text.length > LONGEST_COPY) refuse('share-unavailable');
      await shareAfterPress(() => navigator.clipboard.writeText(text));
      return { action: 'share', method: 'clipboard' };
    },

    async shareProfile(): Promise<void> {
      const profile = buildProfileBoard(store.getRoot());
      const project = await wholeProject(profile);
      const file = jsonFile(JSON.stringify(project), 'Ruv-Profil.ruv.json');
      if (hasNativeBridge()) await shareFileNatively(file, file.name);
      else if (!(await shareWithSystem(file, profile.title))) await saveJson(project, file.name);
    },
  };
}

/**
 * The project as it would be opened anew. Includes the built-in pictures, which other programs don't have, unless there is no
 * room or connection for them. When a fault of the app keeps it from making a graph, which also keeps the project from being
 * saved, the file has the boards.
 */
async function wholeProject(project: BoardDocument): Promise<ProjectGraph | BoardDocument> {
  const root = tidyProject(project);
  const complete = await embedBuiltinAssets(root).catch(() => root);
  try {
    return boardTreeToGraph(complete);
  } catch {
    return root;
  }
}

const jsonFile = (text: string, name: string): File => new File([text], name, { type: 'application/json' });

async function shareWithSystem(file: File, title: string): Promise<boolean> {
  const shared = { files: [file], title };
  if (!navigator.canShare?.(shared)) return false;
  await shareAfterPress(() => navigator.share(shared));
  return true;
}

/** The title as a file name with letters and digits of all scripts that every system accepts. */
function fileName(title: string): string {
  const shown = translatedTitle(title, pageLocale());
  const name = cutText(shown.replace(/[^\p{L}\p{M}\p{N} _-]/gu, '').trim(), 60).trimEnd();
  return `${name || 'Plexa'}.ruv.json`;
}
