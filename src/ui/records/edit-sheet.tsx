import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { entryToday } from '../../model/element/due';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../overlay/sheet';
import { useCloseWhenGone } from '../overlay/use-close-when-gone';
import type { ProjectAccess } from '../project-access';
import { useToday } from '../use-minute';
import { EditForm } from './entry-forms';
import { useKnownElement } from './known-element';
import { useProjectChanges } from './use-project-changes';

interface EditSheetProps extends ProjectAccess {
  root: BoardDocument;
  element: ElementRef;
  onClose(): void;
  onReopen(): void;
  /** False where the screen keeps the steps of the history itself. */
  history?: false;
}

/** A sheet with the form for an element. */
export function EditSheet({ root, element, onClose, onReopen, history, ...project }: EditSheetProps) {
  const { p } = useLocale();
  const { trouble, change } = useProjectChanges(project);
  const entry = useKnownElement(entryToday(root, element, useToday()));
  useCloseWhenGone(!entry, onClose);
  if (!entry) return null;
  return (
    <Sheet open onClose={onClose} history={history} long title={p(WORDS.edit)}>
      <EditForm
        {...{ root, entry, onClose, onReopen, project }}
        category="inbox"
        onChange={(operation, name) => change(operation, name, STANDARD_ORDER_LABELS.saved)}
        onSaved={() => {}}
        trouble={trouble}
      />
    </Sheet>
  );
}
