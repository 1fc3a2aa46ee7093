import { type FormEvent, useState } from 'react';
import { joinParts } from '../../base/text';
import {
  cardOnDesk,
  changeDeskFrame,
  growDeskFrame,
  joinDeskFrame,
  leaveDeskFrame,
  removeDeskFrame,
} from '../../model/desk/desk-drop';
import { cleanLabel } from '../../model/edit/naming';
import type { DeskNote, DeskState } from '../../model/records/desk-state';
import type { ElementRef } from '../../model/records/element-ref';
import { FormFoot } from '../../ui/fields/form-foot';
import { forgetForm, useKeptForm, valuesOf } from '../../ui/fields/use-kept-form';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { offerUndo } from '../../ui/notices/offer-undo';
import { Sheet } from '../../ui/overlay/sheet';
import type { ProjectAccess, Step } from '../../ui/project-access';
import { GoneElement } from '../../ui/records/known-element';
import { LockNote } from '../../ui/records/lock-note';
import type { DeskChanges } from './use-desk-changes';
import { useDeskLabels } from './use-desk-labels';

interface DeskDialogProps {
  desk: DeskState;
  change: DeskChanges['change'];
  onClose(): void;
}

interface OptionsSheetProps extends DeskDialogProps {
  /** The book, note or frame. */
  id: string;
  /** The text of the note, or the name of the frame. */
  text: string;
  onEdit(id: string): void;
  /** A note was taken off the desk. Its element stays. */
  onTakenOff(note: DeskNote, step: Step | undefined): void;
}

/** What can be done with an item of the desk. Every choice closes the sheet. */
export function OptionsSheet({ desk, id, text, change, onEdit, onTakenOff, onClose }: OptionsSheetProps) {
  const t = useDeskLabels();
  const frame = desk.frames.find((other) => other.id === id);
  const card = cardOnDesk(desk, id);
  const note = desk.notes.find((other) => other.id === id);
  const choice = (
    icon: string,
    label: string,
    update: (desk: DeskState) => DeskState,
    onRemoved?: (step: Step | undefined) => void,
  ) => (
    <button
      type="button"
      className={onRemoved ? 'k-button danger' : 'k-button'}
      onClick={() => {
        const changed = change(update);
        onClose();
        if (changed) onRemoved?.(changed.step);
      }}
    >
      <MotifIcon name={icon} />
      <bdi>{label}</bdi>
    </button>
  );
  const edit = (label: string) => (
    <button type="button" className="k-button" onClick={() => onEdit(id)}>
      <MotifIcon name="edit" />
      {label}
    </button>
  );
  return (
    <Sheet open onClose={onClose} history={false} title={t('Optionen')} className="desk-options">
      <div>
        {card &&
          desk.frames.map(({ id: target, name }) => (
            <div key={target}>{choice('receive', name, (newest) => joinDeskFrame(newest, id, target))}</div>
          ))}
        {card?.frame !== undefined && choice('return', t('Aus Rahmen lösen'), (newest) => leaveDeskFrame(newest, id))}
        {note && edit(t('Bearbeiten'))}
        {note &&
          choice(
            'remove',
            t('Notiz entfernen'),
            (newest) => ({ ...newest, notes: newest.notes.filter((other) => other.id !== id) }),
            (step) => onTakenOff(note, step),
          )}
        {frame && choice('grid', t('Rastergröße'), (newest) => changeDeskFrame(newest, id, growDeskFrame))}
        {frame && edit(t('Umbenennen'))}
        {frame &&
          choice(
            'remove',
            t('Rahmen entfernen'),
            (newest) => removeDeskFrame(newest, id),
            (step) => offerUndo(joinParts(t('Rahmen entfernt'), cleanLabel(text)), step),
          )}
      </div>
    </Sheet>
  );
}

export interface DeskEdit {
  kind: 'note' | 'frame';
  /** The edited note or frame; without it, a new one is added. */
  id?: string;
}

/** The name under which the typed text is kept. The desks of copied folders have notes with the same ids. */
export const deskFormOf = ({ kind, id = '' }: DeskEdit, scopeKey: string): string => `desk-${kind}:${scopeKey}${id}`;

interface EditorSheetProps extends DeskEdit {
  /** The key of the folder to which the desk belongs; empty for the project's own desk. */
  scopeKey: string;
  text: string;
  /** Whether another window has removed the note or frame. */
  isGone: boolean;
  /** The element of a note that one has locked on the free canvas. */
  locked?: ElementRef;
  project: ProjectAccess;
  /** Returns whether the text was saved. */
  onSave(text: string): boolean;
  onClose(): void;
  onReopen(): void;
}

/** A form for the text of a note or the name of a frame. */
export function EditorSheet(props: EditorSheetProps) {
  const { kind, id, scopeKey, text, isGone, locked, project, onSave, onClose, onReopen } = props;
  const t = useDeskLabels();
  const form = deskFormOf({ kind, id }, scopeKey);
  const { keptValue, keepForm, changesIn } = useKeptForm(form, { text });
  const [hasFailed, setFailed] = useState(false);
  const label = t(kind === 'note' ? 'Gedanke' : 'Rahmenname');
  /** Nothing of what was typed is needed any more. */
  const close = () => {
    forgetForm(form);
    onClose();
  };
  const save = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const { currentTarget } = event;
    // What another window has deleted is made anew, as it was.
    const typed = (isGone ? valuesOf(currentTarget) : changesIn(currentTarget)).text;
    if (!typed?.trim() || onSave(typed)) close();
    else setFailed(true);
  };
  return (
    <Sheet open onClose={onClose} history={false} title={label}>
      <form className="k-form" onSubmit={save} onChange={({ currentTarget }) => keepForm(currentTarget)}>
        {locked && <LockNote root={project.getRoot()} element={locked} project={project} />}
        <textarea
          readOnly={locked !== undefined}
          className="k-input k-read"
          data-autofocus
          name="text"
          aria-label={label}
          dir="auto"
          rows={kind === 'note' ? 5 : 2}
          maxLength={kind === 'note' ? 10_000 : 240}
          defaultValue={keptValue('text') ?? text}
        />
        {isGone && <GoneElement />}
        <FormFoot
          save={t('Speichern')}
          onBack={close}
          again={{ form, open: onReopen }}
          trouble={hasFailed ? t('Tisch konnte nicht gespeichert werden.') : undefined}
        />
      </form>
    </Sheet>
  );
}

/** The state with the edited text, except for new notes, which also need a place. */
export function withText(desk: DeskState, { kind, id }: DeskEdit & { id: string }, text: string): DeskState {
  if (kind === 'frame') return changeDeskFrame(desk, id, (frame) => ({ ...frame, name: text }));
  return { ...desk, notes: desk.notes.map((note) => (note.id === id ? { ...note, text } : note)) };
}
