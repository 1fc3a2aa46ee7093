import { type ReactNode, useEffect, useState } from 'react';
import { buildFullElementTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { collectionRemovalMode } from '../../model/edit/collection-state';
import { uninstallKeepableFiles } from '../../model/packages/uninstall-plan';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { type HoldTarget, usePressHold } from '../../ui/gestures/press-hold';
import { PRESS_LIMITS } from '../../ui/gestures/press-limits';
import type { ProjectAccess } from '../../ui/project-access';
import type { BindRemoval } from '../screen-props';
import { type Removal, UninstallDialog } from './uninstall-dialog';

interface Uninstalling {
  /** Properties for the component that shows an element. A long press on it, or the key, opens the dialog. */
  bindings: BindRemoval;
  /** Opens the dialog, for a button that says so. */
  askAbout(item: ElementTreeItem): void;
  /** To be drawn anywhere in the screen. */
  overlay: ReactNode;
  isOpen: boolean;
}

/** Lets people remove elements from their collection. `onRemoved` is called afterwards. */
export function useUninstallDialog(project: ProjectAccess, isEnabled: boolean, onRemoved?: () => void): Uninstalling {
  const [removal, setRemoval] = useState<Removal>();
  const askAbout = (item: ElementTreeItem) => {
    const root = project.getRoot();
    const mode = collectionRemovalMode(functionalRecordOf(root, item.ref));
    setRemoval({ item, mode, keepable: mode === 'uninstall' ? uninstallKeepableFiles(root, item.ref) : [] });
  };
  const ask = ({ element }: HoldTarget) => {
    // The element is being dragged onto the clock.
    if (document.documentElement.classList.contains('korvo-clock-scheduling')) return;
    const item = treeItems(buildFullElementTree(project.getRoot())).get(element.dataset.removal ?? '');
    if (item) askAbout(item);
  };
  const handlers = usePressHold({ ...PRESS_LIMITS.ownElement, onHold: ask, disabled: !isEnabled });
  const close = () => setRemoval(undefined);

  useEffect(() => {
    if (!isEnabled) setRemoval(undefined);
  }, [isEnabled]);

  return {
    bindings: (item) => (item && handlers ? { ...handlers, 'data-removal': item.key } : undefined),
    askAbout,
    overlay: removal && (
      // With a prefix, since the page of the element has the same key.
      <UninstallDialog
        key={`removal:${removal.item.key}`}
        {...project}
        removal={removal}
        onClose={close}
        onRemoved={onRemoved}
      />
    ),
    isOpen: removal !== undefined,
  };
}
