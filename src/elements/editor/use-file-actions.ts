import { refuse } from '../../base/refuse';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { INSTALLED_BEFORE, TAKEN_LABEL } from '../../content/texts/take-labels';
import { UPLOADED_TEXT } from '../../content/texts/workspace-labels';
import type { BoardDocument } from '../../model/board/types';
import { type Draft, editRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { removeNodesEverywhere } from '../../model/edit/removing/remove-nodes';
import { fileRefusalCode } from '../../model/files/board-asset';
import type { PreparedFile } from '../../model/files/prepare-file';
import { checkProjectRoom } from '../../model/files/project-room';
import { installElementPackage } from '../../model/packages/install-package';
import type { ElementRef } from '../../model/records/element-ref';
import { pickFiles } from '../../shell/files/pick-files';
import { readUpload } from '../../shell/files/read-upload';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { confirmStored } from '../../ui/notices/confirm-stored';
import { NOTICE_TIME, showNotice } from '../../ui/notices/notices';
import { offerUndo } from '../../ui/notices/offer-undo';
import { whileUnsaved } from '../../ui/pending-changes';
import type { ProjectAccessWithUndo } from '../../ui/tiles-view-props';
import type { Editor } from './editor-context';
import type { EditorState } from './editor-state';
import { nextFrame } from './next-frame';
import { refusalAdvice } from './package-refusal-texts';
import { ACCEPTED_TYPES, type FilePurpose, placeFiles, readPackage } from './picked-files';

interface FileActions extends Pick<Editor, 'send' | 'change'>, ProjectAccessWithUndo {
  /** The newest one, also after a wait. */
  getState(): EditorState;
  /** Called when files were picked for the work, which must stay then. */
  onPicked(): void;
  /** The work that was just created, while it is still empty. An installed one takes its place. */
  emptyWork(): ElementRef | undefined;
}

type Place = Pick<EditorState, 'work' | 'tabPlane' | 'creationParent'>;

/**
 * Opens a file picker, and uses the files for the purpose. They arrive even when the editor is closed while they are
 * read; only another project doesn't get them.
 */
export function useFileActions(actions: FileActions): Editor['pick'] {
  const { getState, onPicked, emptyWork, send, change, ...project } = actions;
  const { getRoot } = project;
  const { p } = useLocale();
  const isOpen = () => getState().mode !== 'closed';
  const fail = (code: string) => {
    const advice = refusalAdvice(code);
    if (isOpen()) send({ type: 'failed', code });
    else showNotice({ text: p(EDITOR_LABELS.invalid), more: advice && p(advice), stays: NOTICE_TIME });
  };

  const install = (value: unknown, { creationParent }: Place) => {
    const empty = emptyWork();
    const putInPlace = (root: BoardDocument) =>
      installElementPackage(empty ? removeNodesEverywhere(root, [empty]) : root, value, creationParent);
    const installed = changeProject(project, putInPlace, { onRefused: fail });
    if (!installed) return;
    if (isOpen()) send({ type: 'open', work: installed.ref, mode: 'read' });
    if (installed.reused) showNotice({ text: p(INSTALLED_BEFORE), stays: NOTICE_TIME });
    else if (!isOpen()) offerUndo(p(TAKEN_LABEL), project.onUndo);
  };

  const place = (
    prepared: readonly PreparedFile[],
    purpose: Exclude<FilePurpose, 'import'>,
    { work, tabPlane }: Place,
  ) => {
    if (work && !findElement(getRoot(), work)) return;
    if (isOpen() && purpose === 'cover' && work && prepared[0]) {
      send({ type: 'crop', crop: { ref: work, asset: prepared[0].asset } });
      return;
    }
    const put = (draft: Draft) => placeFiles(draft, purpose, prepared, { work, plane: tabPlane });
    if (isOpen()) {
      if (change(put) && getState().panels.open === 'insert') send({ type: 'toggle', panel: 'insert' });
      return;
    }
    const names = prepared.map(({ asset }) => asset.name).join(', ');
    const onSaving = confirmStored(`${p(UPLOADED_TEXT)} · ${names}`, project);
    changeProject(project, (root) => editRoot(root, put), { onSaving, onRefused: fail });
  };

  const take = async (files: readonly File[], purpose: FilePurpose, target: Place) => {
    const { id } = getRoot();
    const checkProject = () => {
      if (getRoot().id !== id) refuse('document-changed');
    };
    if (purpose === 'import') {
      const value = await readPackage(files[0]!);
      checkProject();
      install(value, target);
      return;
    }
    checkProjectRoom(getRoot(), files);
    const prepared: PreparedFile[] = [];
    for (const file of files) prepared.push(await readUpload(file));
    checkProject();
    place(prepared, purpose, target);
  };

  return async (purpose) => {
    const files = await pickFiles({ accept: ACCEPTED_TYPES[purpose], multiple: purpose === 'media' });
    if (files.length === 0) return;
    if (purpose !== 'import') onPicked();
    const target = getState();
    send({ type: 'busy', busy: true });
    await nextFrame();
    await whileUnsaved(take(files, purpose, target)).catch((refusal) => fail(fileRefusalCode(refusal)));
    send({ type: 'busy', busy: false });
  };
}
