import { refuse } from '../../base/refuse';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { UPLOADED_TEXT } from '../../content/texts/file-notices';
import { INSTALLED_BEFORE, TAKEN_LABEL } from '../../content/texts/take-labels';
import type { BoardDocument } from '../../model/board/types';
import { parentAt } from '../../model/collection/intake-orders';
import { editRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { followRefs } from '../../model/element/kept-refs';
import { fileRefusalCode } from '../../model/files/board-asset';
import type { PreparedFile } from '../../model/files/prepare-file';
import { checkProjectRoom } from '../../model/files/project-room';
import { installElementPackage } from '../../model/packages/install-package';
import { pickFiles } from '../../shell/files/pick-files';
import { readEach } from '../../shell/files/read-each';
import { readUpload } from '../../shell/files/read-upload';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { confirmStored } from '../../ui/notices/confirm-stored';
import { showNotice } from '../../ui/notices/notices';
import { offerUndo } from '../../ui/notices/offer-undo';
import { tellOfRefused } from '../../ui/notices/refused-files';
import { whileUnsaved } from '../../ui/pending-changes';
import type { ProjectAccess } from '../../ui/project-access';
import type { Editor } from './editor-context';
import type { EditorState } from './editor-state';
import { nextFrame } from './next-frame';
import { refusalAdvice } from './package-refusal-texts';
import { ACCEPTED_TYPES, type FilePurpose, placeFiles, readPackage } from './picked-files';

interface FileActions extends Pick<Editor, 'send'>, ProjectAccess {
  /** The newest one, also after a wait. Its references are kept ones. */
  getState(): EditorState;
}

type Place = Pick<EditorState, 'work' | 'newWork' | 'tabPlane' | 'creationParent'>;

/**
 * Opens a file picker, and uses the files for the purpose. They arrive even when the editor is closed while they are
 * read; only another project doesn't get them.
 */
export function useFileActions(actions: FileActions): Editor['pick'] {
  const { getState, send, ...project } = actions;
  const { getRoot } = project;
  const { p } = useLocale();
  const isOpen = () => getState().mode !== 'closed';
  const fail = (code: string) => {
    const advice = refusalAdvice(code);
    if (isOpen()) send({ type: 'failed', code });
    else showNotice({ text: p(EDITOR_LABELS.invalid), more: advice && p(advice) });
  };

  const install = (value: unknown, { creationParent }: Place) => {
    const putInPlace = (root: BoardDocument) => {
      const { root: prepared, ref } = parentAt(root, creationParent);
      const installed = installElementPackage(prepared, value, ref);
      // Otherwise an empty folder would be left.
      return installed.reused ? { ...installed, root } : installed;
    };
    const installed = changeProject(project, putInPlace, { onRefused: fail });
    if (!installed) return;
    if (isOpen()) send({ type: 'open', work: installed.ref, mode: 'read' });
    if (installed.reused) showNotice({ text: p(INSTALLED_BEFORE) });
    else if (!isOpen()) offerUndo(p(TAKEN_LABEL), installed.step);
  };

  /** Returns whether the files have arrived. `areAll` is false when others were refused, which is told instead. */
  const place = (
    prepared: readonly PreparedFile[],
    purpose: Exclude<FilePurpose, 'import'>,
    { work, newWork, tabPlane }: Place,
    areAll: boolean,
  ): boolean => {
    const withWork = (root: BoardDocument) => newWork?.addTo(root) ?? root;
    if (work && !findElement(withWork(getRoot()), work)) return false;
    if (isOpen() && purpose === 'cover' && work && prepared[0]) {
      send({ type: 'crop', crop: { ref: work, asset: prepared[0].asset } });
      return true;
    }
    const put = (root: BoardDocument) =>
      editRoot(withWork(root), (draft) => placeFiles(draft, purpose, prepared, { work, plane: tabPlane }));
    const names = prepared.map(({ asset }) => asset.name).join(', ');
    if (isOpen()) {
      const placed = changeProject(project, put, { onRefused: fail });
      if (!placed) return false;
      send({ type: 'changed' });
      // It takes the place of another picture, and this page has no button to undo that.
      if (purpose === 'wall') offerUndo(`${p(UPLOADED_TEXT)} · ${names}`, placed.step);
      if (getState().panels.open === 'insert') send({ type: 'toggle', panel: 'insert' });
      return true;
    }
    const onSaving = confirmStored(areAll ? `${p(UPLOADED_TEXT)} · ${names}` : undefined, project);
    return changeProject(project, put, { onSaving, onRefused: fail }) !== undefined;
  };

  const take = async (files: readonly File[], purpose: FilePurpose, target: Place) => {
    const { id } = getRoot();
    const checkProject = () => {
      if (getRoot().id !== id) refuse('document-changed');
    };
    if (purpose === 'import') {
      const value = await readPackage(files[0]!);
      checkProject();
      install(value, followRefs(getRoot(), target));
      return;
    }
    checkProjectRoom(getRoot(), files);
    const { taken, refused } = await readEach(files, readUpload);
    checkProject();
    // Whoever has picked a single file knows which one it was.
    if (files.length === 1 && refused[0]) refuse(refused[0].code);
    const haveArrived =
      taken.length === 0 || place(taken, purpose, followRefs(getRoot(), target), refused.length === 0);
    if (haveArrived && refused.length > 0) tellOfRefused(refused);
  };

  return async (purpose) => {
    const files = await pickFiles({ accept: ACCEPTED_TYPES[purpose], multiple: purpose === 'media' });
    if (files.length === 0) return;
    const target = getState();
    send({ type: 'busy', busy: true });
    await nextFrame();
    await whileUnsaved(take(files, purpose, target)).catch((refusal) => fail(fileRefusalCode(refusal)));
    send({ type: 'busy', busy: false });
  };
}
