import { useState } from 'react';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { followRefs } from '../../model/element/kept-refs';
import { changeCollection, type RemovalMode } from '../../model/packages/remove-package';
import type { ElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { CheckField } from '../../ui/fields/check-field';
import { offerUndo } from '../../ui/notices/offer-undo';
import { Modal } from '../../ui/overlay/modal';
import type { ProjectAccess } from '../../ui/project-access';
import { UNINSTALL_LABELS } from './uninstall-labels';
import './uninstall.css';

export interface Removal {
  item: ElementTreeItem;
  /** The person's own elements are only hidden from the list. */
  mode: RemovalMode;
  /** PDFs that may stay. */
  keepable: readonly ElementTreeItem[];
}

interface UninstallDialogProps extends ProjectAccess {
  removal: Removal;
  onClose(): void;
  onRemoved?(): void;
}

/** Explains what will be deleted, before an element is removed from the collection. */
export function UninstallDialog({ removal, onClose, onRemoved, ...project }: UninstallDialogProps) {
  const { item, mode, keepable } = removal;
  const { p, locale } = useLocale();
  const [kept, setKept] = useState<readonly ElementKey[]>([]);
  const [isRefused, setRefused] = useState(false);
  const isUninstall = mode === 'uninstall';
  const action = p(isUninstall ? UNINSTALL_LABELS.remove : UNINSTALL_LABELS.unlist);

  const remove = () => {
    // Another window may have moved them since the dialog was opened.
    const change = (root: BoardDocument) =>
      changeCollection(root, followRefs(root, item.ref), mode, followRefs(root, kept));
    const removed = changeProject(project, change, { onRefused: () => setRefused(true) });
    if (!removed) return;
    onClose();
    onRemoved?.();
    const done = p(isUninstall ? UNINSTALL_LABELS.removed : UNINSTALL_LABELS.unlisted);
    offerUndo(`${done} · ${shownTitle(item.title, locale)}`, removed.step);
  };

  return (
    <Modal open onClose={onClose} history="korvoCollectionUninstall" className="k-dialog" label={action}>
      <div data-collection-uninstall={item.key}>
        <h2 className="k-h">
          <bdi>{item.title}</bdi>
        </h2>
        <p>{p(isUninstall ? UNINSTALL_LABELS.confirm : UNINSTALL_LABELS.unlistConfirm)}</p>
        {keepable.length > 0 && (
          <fieldset className="keepable">
            <legend>{p(UNINSTALL_LABELS.keep)}</legend>
            {keepable.map(({ key, title }) => (
              <CheckField
                key={key}
                label={title}
                checked={kept.includes(key)}
                onChange={(keeps) => setKept(keeps ? [...kept, key] : kept.filter((other) => other !== key))}
              />
            ))}
          </fieldset>
        )}
        {isRefused && <p role="alert">{p(UNINSTALL_LABELS.failure)}</p>}
      </div>
      <footer>
        <button type="button" className="k-button quiet" onClick={onClose}>
          {p(UNINSTALL_LABELS.cancel)}
        </button>
        <button type="button" className={isUninstall ? 'k-button danger' : 'k-button main'} onClick={remove}>
          {action}
        </button>
      </footer>
    </Modal>
  );
}
