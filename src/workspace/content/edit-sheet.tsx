import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { WORDS } from '../../content/texts/words';
import { entryToday } from '../../model/element/due';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import { EditForm } from '../../ui/records/entry-forms';
import { useKnownElement } from '../../ui/records/known-element';
import { useProjectChanges } from '../../ui/records/use-project-changes';
import { useToday } from '../../ui/use-minute';
import type { WorkspacePageProps } from '../page-props';

interface EditSheetProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onUndo'> {
  element: ElementRef;
  onClose(): void;
  onReopen(): void;
}

/** A sheet with the form for an element. */
export function EditSheet({ root, element, onClose, onReopen, ...project }: EditSheetProps) {
  const { p } = useLocale();
  const { trouble, change } = useProjectChanges(project);
  const entry = useKnownElement(entryToday(root, element, useToday()));
  useCloseWhenGone(!entry, onClose);
  if (!entry) return null;
  return (
    <Sheet open onClose={onClose} history={false} long title={p(WORDS.edit)}>
      <EditForm
        {...{ root, entry, onClose, onReopen }}
        category="inbox"
        onChange={(operation, name) => change(operation, name, STANDARD_ORDER_LABELS.saved)}
        onSaved={() => {}}
        trouble={trouble}
      />
    </Sheet>
  );
}
