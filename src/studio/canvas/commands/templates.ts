import type { BoardTemplateId } from '../../../content/texts/studio-texts';
import { boardFromTemplate } from '../../../model/canvas/board-from-template';
import { copyProject } from '../../../model/convert/copy-project';
import { rowOf } from '../../../model/store/list-projects';
import { pageLocale } from '../../../shell/language/page-locale';
import { loadProject, newSaveSession, saveBoard } from '../../../shell/projects';
import { notify } from '../../core/notify';
import type { Canvas } from '../canvas';
import { tell } from './tell';

export const newProjectFromTemplate = ({ studio }: Canvas, id: BoardTemplateId): Promise<void> =>
  studio.projects.openNew(boardFromTemplate(id, pageLocale()));

/** Begins a project with a template of the person's own. */
export async function openOwnTemplate({ store, studio }: Canvas, id: string): Promise<void> {
  const template = await store.whileBusy(() => loadProject(id).catch(() => null));
  if (template) await studio.projects.openCopy(template);
  else notify('projectDamaged');
}

/** Stores a copy of the open project as a template. The project itself stays as it is. */
export const saveAsTemplate = ({ store }: Canvas): Promise<void> =>
  store.whileBusy(async () => {
    try {
      const template = { ...copyProject(store.getRoot()), isTemplate: true };
      await saveBoard(template, newSaveSession());
      store.setState(({ projects }) => ({ projects: [rowOf(template), ...projects] }));
      tell('templateSaved');
    } catch {
      notify('error');
    }
  });
