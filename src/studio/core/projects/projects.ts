import { errorCode, refuse } from '../../../base/refuse';
import { freeName } from '../../../base/text';
import { studioLabel } from '../../../content/texts/studio-labels';
import { createBoard } from '../../../model/board/create';
import { shownTitle, translatedTitle } from '../../../model/board/shown-title';
import { findTwins } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { copyProject } from '../../../model/convert/copy-project';
import { rowOf } from '../../../model/store/list-projects';
import { recordBehind } from '../../../model/store/open-record';
import type { ProjectRow } from '../../../model/store/types';
import { copyDrafts } from '../../../shell/drafts';
import { pageLocale } from '../../../shell/language/page-locale';
import { listProjects, loadProject, projectWithWork } from '../../../shell/projects';
import { pageStore, readStoredText, writeStoredText } from '../../../shell/stored';
import { copyPlaneColours, copyProjectRecords, homepageKey } from '../../../shell/workspace-records';
import { renameFormerForms } from '../../../ui/fields/use-kept-state';
import { type NoticeAction, showNotice } from '../../../ui/notices/notices';
import { pageHistory } from '../../../ui/overlay/history';
import { notify } from '../notify';
import { runningTutorial } from '../running-tutorial';
import type { Autosave } from '../saving/autosave';
import { loadTellStep, type StudioStore } from '../store';
import { withViewsOf } from '../with-views';
import { activeProject, loadActive, setActiveProject } from './active-project';
import { addToolOutputs } from './add-tool-outputs';
import { tidied } from './tidied';

/** Storage key of the first project, which this tab has created. */
const FIRST_KEY = 'korvo_plexa_first';

export type Projects = ReturnType<typeof createProjects>;

/**
 * Lists, opens, creates and closes projects. Only the open project is in memory. `onLost` is called when the browser has
 * deleted the person's work, `onUnsaved` when the open project can't be left because it isn't saved.
 */
export function createProjects(store: StudioStore, autosave: Autosave, onLost: () => void, onUnsaved: () => void) {
  const { getRoot, setState } = store;
  let isLoading = false;
  let isLeaving = false;

  const open = (root: BoardDocument, isStored: boolean): void => {
    autosave.expect(root, isStored);
    // First, since forms ask to which project they belong.
    setActiveProject(root.id);
    renameFormerForms(root);
    store.setRoot(root);
  };

  /** Replaces the open project by what another window has saved. That is no step: undo leaves it. */
  const show = (newer: BoardDocument, { takeBack }: Awaited<ReturnType<typeof loadTellStep>>): void => {
    const root = withViewsOf(getRoot(), newer);
    autosave.expect(root, true);
    store.takeVersion(root, '', takeBack);
  };

  /** `former` is the id that the project had in its file. */
  const openInstead = (project: BoardDocument, isStored: boolean, former?: string): void => {
    if (!isStored) {
      // Otherwise its pages would be bright for people who have chosen dark ones.
      copyPlaneColours(getRoot().id, project.id);
      // A copy or an imported project isn't new.
      if (project.ruvCore) {
        writeStoredText(homepageKey(project.id), '1');
        // The device may have several versions. That of the file is the nearest one, if it's still there.
        for (const id of [haveSameElements(getRoot(), project) && getRoot().id, former]) {
          if (!id) continue;
          copyProjectRecords(id, project.id);
          copyDrafts(id, project.id);
        }
      }
    }
    open(project, isStored);
    const { state, url } = pageHistory.current();
    const address = new URL(url);
    address.searchParams.delete('board');
    pageHistory.replace(state, address);
  };

  const list = async (open?: BoardDocument): Promise<readonly ProjectRow[]> => {
    // Before the list, since another tab may save a new project meanwhile.
    const withWork = projectWithWork();
    // When the stored record is damaged, an old copy opens, and the list must tell it.
    const { projects, broken } = await listProjects(open && recordBehind(open) && rowOf(open));
    // Projects that were closed while the list was loading are newer than in the list.
    setState(({ projects: known }) => ({ projects: known.reduceRight(withFirst, projects) }));
    if (broken.length > 0) void import('./offer-broken').then(({ offerBroken }) => offerBroken(broken));
    else if (withWork && !projects.some(({ id }) => id === withWork)) onLost();
    return projects;
  };

  /** Ends when the projects are listed. */
  let listing: Promise<unknown> = Promise.resolve();

  const listLater = (open: BoardDocument): Promise<unknown> => {
    listing = list(open).catch(() => {
      const locale = pageLocale();
      const action = { label: studioLabel('retry', locale), run: () => void listLater(open) };
      showNotice({ text: studioLabel('listFailed', locale), action });
    });
    return listing;
  };

  const findActive = async (): Promise<BoardDocument | null> => {
    const wanted = activeProject();
    const project = await loadActive();
    if (project && !project.isTemplate) {
      // Listing the other projects is slow, so it starts after the first render.
      listing = new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))).then(() =>
        listLater(project),
      );
      return project;
    }
    const projects = (await list()).filter(({ isTemplate }) => !isTemplate);
    const row = projects.find(({ id }) => id === wanted) ?? projects[0];
    return row ? loadProject(row.id) : null;
  };

  /** The id of a project that was new, a copy or from a file when it opened, so that the person had nothing only there. */
  let spareId: string | undefined;
  /** What the app adds by itself is no step that one can undo. */
  const isSpare = () => getRoot().id === spareId && store.getState().history.past.length === 0;

  /** Whether nothing of the open project would be lost with it. */
  const canLeave = async (): Promise<boolean> => {
    const isSafe = (await autosave.saveAll()) || isSpare();
    if (!isSafe) onUnsaved();
    return isSafe;
  };

  /** Opens another project, unless the current one could not be saved and something would be lost with it. */
  const leaveFor = async (
    next: () => Promise<BoardDocument | null>,
    isStored: boolean,
    former?: string,
  ): Promise<void> => {
    if (isLeaving) return;
    isLeaving = true;
    try {
      await store.whileBusy(async () => {
        if (!(await canLeave())) return;
        const project = (await next()) ?? refuse('gone');
        const opened = await prepared(project);
        // What the app does by itself may have changed the project meanwhile.
        if (!(await canLeave())) return;
        const left = rowOf(getRoot());
        const isSaved = autosave.isSaved();
        if (isSaved) setState(({ projects }) => ({ projects: withFirst(projects, left) }));
        openInstead(opened, isStored, former);
        // An earlier version of it may be stored.
        if (!isSaved) void listLater(opened);
      });
    } finally {
      isLeaving = false;
    }
  };

  /** Gives a copy or an imported project a name by which it can be told from the others. */
  const withFreeName = (project: BoardDocument): BoardDocument => {
    const others = [rowOf(getRoot()), ...store.getState().projects].filter(({ isTemplate }) => !isTemplate);
    // A project without a name is called after the language of the device on which it was made.
    const nameOf = ({ title }: Pick<ProjectRow, 'title'>) => translatedTitle(title, pageLocale());
    const name = nameOf(project);
    const free = freeName(name, others.map(nameOf));
    return free === name ? project : { ...project, title: free };
  };

  /** The same when the other projects may not be listed yet. */
  const withFreeNameSoon = async (project: BoardDocument): Promise<BoardDocument> => {
    await listing;
    return withFreeName(project);
  };

  /** On a full device it can't be saved, but one can leave it as long as nothing was changed. */
  const openSpare = async (next: () => Promise<BoardDocument>, former?: string): Promise<void> => {
    const { id } = getRoot();
    await leaveFor(next, false, former);
    if (getRoot().id !== id) spareId = getRoot().id;
  };

  const openCopy = async (board: BoardDocument): Promise<void> => {
    const { id } = getRoot();
    await openSpare(async () => withFreeNameSoon(copyProject(board))).catch(() => notify('copyFailed'));
    if (getRoot().id !== id) tellOpened(getRoot());
  };

  return {
    /** Opens the last project. When that fails, nothing is written, and it can be tried again. */
    async load(): Promise<void> {
      // In development React mounts components twice.
      if (isLoading || store.getState().phase === 'ready') return;
      isLoading = true;
      setState({ phase: 'loading' });
      try {
        const project = await findActive();
        // Without a last project, the page already shows an empty one. What is typed there stays with its id.
        const shown = activeProject() ? undefined : getRoot().id;
        open(project ? await prepared(project) : await firstProject(shown), project !== null);
        setState({ phase: 'ready', hasCanvasTutorial: runningTutorial(getRoot().id) !== undefined });
      } catch {
        setState({ phase: 'failed' });
      } finally {
        isLoading = false;
      }
    },

    async switchProject(id: string): Promise<void> {
      if (id === getRoot().id) return;
      await leaveFor(() => loadProject(id), true).catch((failure) =>
        notify(errorCode(failure) === 'gone' ? 'projectGone' : 'projectDamaged'),
      );
    },

    /** Whether this tab has created the project because there was none. */
    isFirst: (id: string): boolean => readStoredText(FIRST_KEY, pageStore) === id,

    openNew: (project = untitledProject()): Promise<void> => openSpare(async () => project),

    openImported: (project: BoardDocument, former: string): Promise<void> =>
      openSpare(() => withFreeNameSoon(project), former),

    /** Opens a copy of what is stored. */
    openCopy,

    canLeave,

    /** After a conflict: saves the person's version as a separate project. */
    async keepAsCopy(): Promise<void> {
      openInstead(withFreeName(copyProject(getRoot())), false);
      tellOpened(getRoot());
      void listLater(getRoot());
    },

    /** Shows what another tab has saved. Unsaved changes are kept: then saving them reports the conflict. */
    async followOtherTab(): Promise<void> {
      const root = getRoot();
      if (!autosave.isSaved()) return;
      const [newer, undo] = await Promise.all([loadVersion(root.id), loadTellStep()]).catch(() => []);
      if (!newer || !store.hasSameContent(getRoot(), root) || revisionOf(newer) <= revisionOf(root)) return;
      show(newer, undo);
    },

    /** After a conflict: loads the newer version. The person's own one can still be kept, as a separate project. */
    async loadNewer(): Promise<void> {
      const { id } = getRoot();
      const [newer, undo] = await store.whileBusy(() => Promise.all([loadVersion(id), loadTellStep()]));
      const own = getRoot();
      if (!newer || own.id !== id) return;
      // A step back to what both had, so that undo brings the own changes into the newer version.
      store.takeVersion(autosave.getSaved() ?? own);
      show(newer, undo);
      const { tellNewerLoaded } = await import('../saving/save-notices');
      const keepOwn = async () => {
        await openCopy(own);
        // Nothing else has this version.
        spareId = undefined;
      };
      tellNewerLoaded(() => void keepOwn());
    },
  };
}

/** For copies and imports: the start page may look like the previous one, so a notice names the project. */
export function tellOpened({ title }: BoardDocument, action?: NoticeAction): void {
  const locale = pageLocale();
  showNotice({ text: `${studioLabel('openProject', locale)} · ${shownTitle(title, locale)}`, action });
}

/** A project as it opens. What that changes is stored with the next change, since opening shouldn't write anything. */
const prepared = async (project: BoardDocument): Promise<BoardDocument> => tidied(await addToolOutputs(project));

/** The stored version of a project that is open. */
async function loadVersion(id: string): Promise<BoardDocument | null> {
  const project = await loadProject(id);
  return project && tidied(project);
}

const revisionOf = ({ ruvCore }: BoardDocument): number => ruvCore?.project?.revision ?? 0;

const untitledProject = (): BoardDocument => createBoard(studioLabel('untitled', pageLocale()));

/**
 * A new project for an empty store. After a reload before its first save it has the same id again, since the entries of
 * the browser's history refer to that. `shown` is the id of the empty project that the page already shows.
 */
async function firstProject(shown?: string): Promise<BoardDocument> {
  const project = untitledProject();
  const former = readStoredText(FIRST_KEY, pageStore);
  // Damaged records and patterns keep their ids for themselves.
  const isFree = former && (await loadProject(former).catch(() => 'damaged')) === null;
  const id = isFree ? former : (shown ?? project.id);
  writeStoredText(FIRST_KEY, id, pageStore);
  return { ...project, id };
}

/** Whether a project is a version or a part of another one: copies keep the ids of their elements, also on other devices. */
const haveSameElements = (one: BoardDocument, other: BoardDocument): boolean =>
  other.nodes.some(({ id }) => findTwins(one, id).length > 0);

const withFirst = (rows: readonly ProjectRow[], first: ProjectRow): readonly ProjectRow[] => [
  first,
  ...rows.filter(({ id }) => id !== first.id),
];
