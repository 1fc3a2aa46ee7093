import { localizedText } from '../../base/languages';
import { errorCode } from '../../base/refuse';
import type { BoardAsset } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { readFileAsset } from '../../model/files/board-asset';
import { installElementPackage } from '../../model/packages/install-package';
import { pickFiles } from '../../shell/files/pick-files';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { NOTICE_TIME, showNotice } from '../../ui/notices';
import type { ProjectAccess } from '../../ui/tiles-view-props';
import type { Editor } from './editor-context';
import type { EditorState } from './editor-state';
import { nextFrame } from './next-frame';
import { ACCEPTED_TYPES, type FilePurpose, placeAssets, readPackage } from './picked-files';

const INSTALLED_BEFORE = localizedText(
  'Dieses Paket ist schon installiert.',
  'This package is installed already.',
  'Ce paquet est déjà installé.',
  'هذه الحزمة مثبتة بالفعل.',
  'Bu paket zaten kurulu.',
  'Este paquete ya está instalado.',
);

interface FileActions extends Pick<Editor, 'send' | 'change'>, ProjectAccess {
  /** The newest one, also after a wait. */
  getState(): EditorState;
}

/** Opens a file picker, and uses the files for the purpose. The project may change in the meantime. */
export function useFileActions({ getRoot, onDocumentChange, getState, send, change }: FileActions): Editor['pick'] {
  const { p } = useLocale();

  const install = async (file: File, isStillHere: () => boolean) => {
    const value = await readPackage(file);
    if (!isStillHere()) return;
    const { creationParent } = getState();
    const installed = changeProject(
      { getRoot, onDocumentChange },
      (root) => installElementPackage(root, value, creationParent),
      { onRefused: (code) => send({ type: 'failed', code }) },
    );
    if (!installed) return;
    send({ type: 'open', work: installed.ref, mode: 'read' });
    if (installed.reused) showNotice({ text: p(INSTALLED_BEFORE), stays: NOTICE_TIME });
  };

  const place = async (files: readonly File[], purpose: Exclude<FilePurpose, 'import'>, isStillHere: () => boolean) => {
    const { work, tabPlane } = getState();
    const assets: BoardAsset[] = [];
    for (const file of files) assets.push(await readFileAsset(file));
    if (!isStillHere() || (work && !findElement(getRoot(), work))) return;
    if (purpose !== 'cover') {
      const isDone = change((draft) => placeAssets(draft, purpose, assets, { work, plane: tabPlane }));
      if (isDone && getState().panels.open === 'insert') send({ type: 'toggle', panel: 'insert' });
    } else if (work && assets[0]) {
      send({ type: 'crop', crop: { ref: work, asset: assets[0] } });
    }
  };

  return async (purpose) => {
    const files = await pickFiles({ accept: ACCEPTED_TYPES[purpose], multiple: purpose === 'media' });
    const [first] = files;
    if (!first) return;
    const project = getRoot().id;
    // The files are dropped if the editor was closed, or another project opened, in the meantime.
    const isStillHere = () => getRoot().id === project && getState().mode !== 'closed';
    send({ type: 'busy', busy: true });
    await nextFrame();
    try {
      await (purpose === 'import' ? install(first, isStillHere) : place(files, purpose, isStillHere));
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
    send({ type: 'busy', busy: false });
  };
}
