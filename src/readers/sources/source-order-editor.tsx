import { type FormEvent, useEffect, useRef, useState } from 'react';
import { dateOfNode } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { REFUSAL_TEXTS } from '../../content/texts/refusal-texts';
import { storedDates } from '../../model/board/stored-dates';
import { storedTexts } from '../../model/board/stored-texts';
import type { BoardDocument } from '../../model/board/types';
import { editRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { followRefs, keepRefs, lastingKey } from '../../model/element/kept-refs';
import { fileRefusalCode } from '../../model/files/board-asset';
import type { PreparedFile } from '../../model/files/prepare-file';
import { checkProjectRoom } from '../../model/files/project-room';
import { takeInFile } from '../../model/intake/take-in-files';
import { type ElementRef, elementKey, parseElementKey } from '../../model/records/element-ref';
import type { SourceMedium, SourceOrder } from '../../model/records/source-order';
import { saveSource, takeOriginal } from '../../model/sources/save-source-order';
import { type SourceOrderEntry, sourceOrderAt } from '../../model/sources/source-orders';
import { readUpload } from '../../shell/files/read-upload';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { FormFoot } from '../../ui/fields/form-foot';
import { type FormValues, forgetForm, useKeptForm } from '../../ui/fields/use-kept-form';
import { makeRoomAction } from '../../ui/make-room';
import { confirmStored } from '../../ui/notices/confirm-stored';
import { showRefusal } from '../../ui/notices/refusal';
import { whileUnsaved } from '../../ui/pending-changes';
import type { ProjectAccess } from '../../ui/project-access';
import { GoneElement } from '../../ui/records/known-element';
import { LockNote } from '../../ui/records/lock-note';
import { EventFields, FactFields, type OriginalMode, SourceTextField } from './source-fields';
import { SOURCE_ORDER_LABELS as LABELS } from './source-order-labels';

interface SourceOrderEditorProps {
  root: BoardDocument;
  project: ProjectAccess;
  kind: SourceOrder['kind'];
  /** The entry being changed; without it, a new one is added. */
  edited: SourceOrderEntry | undefined;
  /** The entry in which a new one lies. */
  parent: ElementRef | undefined;
  isBusy: boolean;
  onBusy(isBusy: boolean): void;
  onSaved(ref: ElementRef): void;
  onCancel(): void;
  onReopen(): void;
}

/** A form for a topic, an event or a fact. */
export function SourceOrderEditor(props: SourceOrderEditorProps) {
  const { root, project, kind, edited, parent, isBusy, onBusy, onSaved, onCancel, onReopen } = props;
  const { p } = useLocale();
  const [failure, setFailure] = useState<string>();
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const isGone = edited !== undefined && !findElement(root, edited.ref);
  const place = edited?.ref ?? parent;
  const name = `source:${kind}:${place ? lastingKey(root, place) : ''}`;
  const stored = fieldsOf(edited);
  const { keptValue, keepForm, changesIn } = useKeptForm(name, stored);
  const initial = (field: string): string => keptValue(field) ?? stored[field] ?? '';

  const save = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isBusy) return;
    const changes = changesIn(event.currentTarget);
    const chosen = new FormData(event.currentTarget).get('file');
    const file = chosen instanceof File && chosen.size > 0 ? chosen : undefined;
    const places = keepRefs(project.getRoot(), { edited: edited?.ref, parent: edited ? edited.parent : parent });
    setFailure(undefined);
    let refused = '';
    onBusy(true);
    try {
      if (file) checkProjectRoom(project.getRoot(), [file]);
      // The slow part, during which the project may change.
      const prepared = file ? await whileUnsaved(readUpload(file)) : undefined;
      if (!isOpen.current) return;
      const saved = changeProject(
        project,
        (newest) => {
          const { root: next, value: ref } = editRoot(newest, (draft) => {
            const now = followRefs(newest, places);
            const known = now.edited && sourceOrderAt(draft, now.edited);
            const form = { ...fieldsOf(known ?? edited), ...changes };
            const original = kind === 'fact' ? originalOf(draft, form, prepared) : undefined;
            const input = { ...inputOf(kind, form), parent: now.parent, original };
            return saveSource(draft, input, known?.ref);
          });
          return { root: next, ref };
        },
        {
          onRefused(code) {
            refused = code;
          },
          onSaving: confirmStored(undefined, project),
        },
      );
      if (saved) {
        forgetForm(name);
        onSaved(saved.ref);
      } else setFailure(refused);
    } catch (refusal) {
      const code = fileRefusalCode(refusal);
      if (makeRoomAction(code)) showRefusal(refusal);
      else setFailure(code);
    } finally {
      onBusy(false);
    }
  };

  return (
    <form
      data-vx-control
      onSubmit={(event) => void save(event)}
      onChange={({ currentTarget }) => keepForm(currentTarget)}
    >
      {edited && <LockNote {...{ root, project }} element={edited.ref} />}
      <fieldset className="k-form" disabled={isBusy}>
        <SourceTextField
          name="title"
          label={kind === 'fact' ? 'claim' : 'title'}
          limit={120}
          initial={initial}
          isRequired
          isFocused
        />
        {kind === 'event' && <EventFields initial={initial} />}
        {kind === 'fact' && <FactFields {...{ root, initial }} original={edited?.original} />}
        {isGone && <GoneElement />}
        <FormFoot
          save={isBusy ? '…' : p(LABELS.save)}
          onBack={() => {
            forgetForm(name);
            onCancel();
          }}
          again={{ form: name, open: onReopen }}
          trouble={failure === undefined ? undefined : p(ownValue(REFUSAL_TEXTS, failure) ?? LABELS.error)}
        />
      </fieldset>
    </form>
  );
}

/** What the fields show of an entry. */
function fieldsOf(entry: SourceOrderEntry | undefined): FormValues {
  if (!entry) return {};
  const { node, data, original } = entry;
  const fields = { title: node.text, action: storedTexts(node).body, start: dateOfNode(storedDates(node)) };
  if (data.kind === 'event') return { ...data, ...fields };
  if (data.kind === 'topic') return fields;
  const source: FormValues = original ? { mode: 'shelf', original: elementKey(original) } : { mode: 'url' };
  return { review: 'unchecked', ...data, ...fields, ...source };
}

const textIn = (form: FormValues, name: string): string => form[name]?.trim() ?? '';

function inputOf(kind: SourceOrder['kind'], form: FormValues) {
  const read = (name: string) => textIn(form, name);
  const fields = (...names: string[]) => Object.fromEntries(names.map((name) => [name, read(name)]));
  const data = {
    topic: { kind },
    event: { kind, ...fields('end', 'participant', 'context', 'level', 'direction', 'effect') },
    fact: { kind, ...fields('review', 'issuer', 'locator', 'sourceDate', 'medium') },
  }[kind];
  return { title: read('title'), body: read('action'), start: read('start'), data: data as SourceOrder };
}

function originalOf(
  draft: Parameters<typeof takeOriginal>[0],
  form: FormValues,
  prepared: PreparedFile | undefined,
): ElementRef | undefined {
  switch (textIn(form, 'mode') as OriginalMode) {
    case 'url':
      return takeOriginal(draft, textIn(form, 'url'), textIn(form, 'issuer'), textIn(form, 'medium') as SourceMedium)
        .ref;
    case 'file':
      return prepared && takeInFile(draft, prepared).ref;
    case 'shelf':
      return parseElementKey(textIn(form, 'original'));
  }
}
