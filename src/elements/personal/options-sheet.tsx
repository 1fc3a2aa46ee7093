import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { buildCollectionTree, treeReaches } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { addCategoryMember, removeCategoryMember } from '../../model/collection/file-elements';
import { isEditorMade } from '../../model/editor/editor-element';
import { setFavorite } from '../../model/element/marks';
import { type ElementRef, parseElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Sheet } from '../../ui/overlay/sheet';
import type { ProjectAccess } from '../../ui/project-access';
import { editWork } from '../events';
import { SCOPED_LABELS } from './scoped-labels';

interface OptionsSheetProps {
  root: BoardDocument;
  project: ProjectAccess;
  item: ElementTreeItem;
  /** The element in which it's listed. */
  scope: ElementTreeItem | undefined;
  onOrder?(ref: ElementRef): void;
  onClose(): void;
}

/** What can be done with one element of a list. */
export function OptionsSheet({ root, project, item, scope, onOrder, onClose }: OptionsSheetProps) {
  const { p, locale } = useLocale();
  const { ref, key, title, favorite } = item;
  const folders = buildCollectionTree(root).all.filter((other) => other.isCategory && !treeReaches(item, other));
  const isMember = scope?.isCategory && scope.children.some((child) => child.key === key);
  const change = (operation: (now: BoardDocument) => BoardDocument) => {
    if (changeProject(project, operation)) onClose();
  };
  const leave = (go: () => void) => () => {
    onClose();
    go();
  };
  return (
    <Sheet open onClose={onClose} title={<bdi>{shownTitle(title, locale)}</bdi>} className="pes-options">
      <button
        type="button"
        lang="en"
        aria-pressed={favorite}
        onClick={() => change((now) => setFavorite(now, ref, !favorite))}
      >
        <MotifIcon name="priority" />
        {SCOPED_LABELS.favorites}
      </button>
      {isEditorMade(root, ref) && (
        <button type="button" onClick={leave(() => editWork(ref))}>
          <MotifIcon name="edit" />
          {p(EDITOR_LABELS.edit)}
        </button>
      )}
      {onOrder && (
        <button type="button" lang="en" onClick={leave(() => onOrder(ref))}>
          <MotifIcon name="order" />
          {SCOPED_LABELS.openInTable}
        </button>
      )}
      {isMember && (
        <button type="button" lang="en" onClick={() => change((now) => removeCategoryMember(now, ref, scope.ref))}>
          <MotifIcon name="remove" />
          {SCOPED_LABELS.removeFromOrder}
        </button>
      )}
      {folders.length > 0 && (
        <label className="k-field">
          <span lang="en">{SCOPED_LABELS.fileInOrder}</span>
          <select
            value=""
            onChange={({ target }) => change((now) => addCategoryMember(now, ref, parseElementKey(target.value)))}
          >
            <option value="" lang="en" disabled>
              {SCOPED_LABELS.order}
            </option>
            {folders.map((folder) => (
              <option key={folder.key} value={folder.key}>
                {shownTitle(folder.title, locale)}
              </option>
            ))}
          </select>
        </label>
      )}
    </Sheet>
  );
}
