import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { isInstalledCollection } from '../../model/edit/collection-state';
import { elementEntry } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { isEditorMade } from '../../model/editor/editor-element';
import { toggleDone } from '../../model/element/done';
import { awaitsTick, entryToday } from '../../model/element/due';
import { isDone, isPaid, setPaid } from '../../model/element/marks';
import { isOwn } from '../../model/element/own';
import { canBePaid, priceOf } from '../../model/element/price';
import { uploadedFile } from '../../model/files/uploaded-file';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../change-project';
import { offerUndo } from '../notices/offer-undo';
import type { ProjectAccess } from '../project-access';
import { removeElement } from '../removing/remove-element';
import { SendButton } from './send-button';

/** Whether the person may edit and delete an element where they see it. What was installed is uninstalled instead. */
export function isChangeable(root: BoardDocument, ref: ElementRef): boolean {
  const entry = elementEntry(root, ref);
  return !!entry && isOwn(root, entry) && !isInstalledCollection(entry.record);
}

/** Whether an element is edited in the editor. A file that lies in a work is changed by the form, as any other file. */
function isWork(root: BoardDocument, ref: ElementRef): boolean {
  const entry = elementEntry(root, ref);
  return isEditorMade(root, ref) && !(entry && uploadedFile(entry, entry.record));
}

interface EditButtonProps {
  element: ElementRef;
  project: ProjectAccess;
  /** Opens the form for an element, or the editor for what was written in it. */
  onEdit(ref: ElementRef, isWork: boolean): void;
}

export function EditButton({ element, project, onEdit }: EditButtonProps) {
  const { p } = useLocale();
  return (
    <button
      type="button"
      className="k-button quiet"
      onClick={() => onEdit(element, isWork(project.getRoot(), element))}
    >
      {p(WORDS.edit)}
    </button>
  );
}

interface TickButtonProps {
  root: BoardDocument;
  element: ElementRef;
  project: ProjectAccess;
}

/** Ticks off what waits for it or has to be paid, or takes that back. */
function TickButton({ root, element, project }: TickButtonProps) {
  const { p, locale } = useLocale();
  const entry = elementEntry(root, element);
  const isBill = !!entry && !awaitsTick(entry) && canBePaid(priceOf(entry));
  if (!entry || !(isBill || awaitsTick(entry))) return null;
  const isTicked = isBill ? isPaid(entry) : isDone(entry.node);
  const toggle = () => {
    const tick = (newest: BoardDocument) =>
      isBill ? setPaid(newest, element, !isTicked) : toggleDone(newest, element);
    const changed = changeProject(project, tick);
    if (!changed || isTicked) return;
    // What repeats is open again at once, on its next day.
    const name = shownName(entry.node, entry.board, locale);
    offerUndo(`${p(isBill ? STANDARD_ORDER_LABELS.paid : STUDIO_LABELS.done)} · ${name}`, changed.step);
  };
  const [label, labelBack] = isBill ? (['markPaid', 'markUnpaid'] as const) : (['complete', 'reopen'] as const);
  return (
    <button
      type="button"
      className={isTicked || isBill ? 'k-button quiet' : 'k-button main'}
      data-once
      onClick={toggle}
    >
      {p(STANDARD_ORDER_LABELS[isTicked ? labelBack : label])}
    </button>
  );
}

interface OwnActionsProps extends EditButtonProps {
  root: BoardDocument;
  /** For screens that don't close by themselves when their element is gone. */
  onRemoved?(): void;
}

/**
 * The buttons with which a person ticks off, sends, corrects or deletes an element of theirs. The form of a locked one still
 * files it, and notes what has been paid.
 */
export function OwnActions({ root, element, project, onEdit, onRemoved }: OwnActionsProps) {
  const { p } = useLocale();
  const entry = entryToday(root, element);
  const isLocked = entry?.node.locked;
  // Works have a sheet for that, and what waits for its tick is nothing to send.
  const isText = entry && !isWork(root, element) && !awaitsTick(entry) && !entry.node.assetId;
  return (
    <>
      {!isLocked && <TickButton {...{ root, element, project }} />}
      {isText && <SendButton entry={entry} />}
      <EditButton {...{ element, project, onEdit }} />
      {!isLocked && (
        <button type="button" className="k-button danger" onClick={() => removeElement(project, element, onRemoved)}>
          {p(WORDS.remove)}
        </button>
      )}
    </>
  );
}
