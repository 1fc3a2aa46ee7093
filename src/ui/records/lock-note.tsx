import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { isStorageFrame } from '../../model/edit/storage-boards';
import { editStandardElement } from '../../model/element/edit-element';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../change-project';
import { Icon } from '../icons/icon';
import type { ProjectAccess } from '../project-access';
import './lock-note.css';

interface LockNoteProps {
  root: BoardDocument;
  element: ElementRef;
  project: ProjectAccess;
}

/** Says that an opened element is locked, beside the button that unlocks it. Nothing for all others. */
export function LockNote({ root, element, project }: LockNoteProps) {
  const { p } = useLocale();
  const node = findElement(root, element)?.node;
  if (!node?.locked || isStorageFrame(node)) return null;
  const unlock = () => changeProject(project, (newest) => editStandardElement(newest, element, { locked: false }));
  return (
    <p className="k-lock-note" data-vx-control>
      <Icon name="lock" />
      {p(WORDS.locked)}
      <button type="button" onClick={unlock}>
        {p(WORDS.unlock)}
      </button>
    </p>
  );
}
