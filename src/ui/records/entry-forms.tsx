import {
  type KeyboardEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { cutText, joinParts } from '../../base/text';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_DEFINITIONS, standardOrderDefinition } from '../../content/categories/standard-orders';
import { storedTexts } from '../../model/board/stored-texts';
import type { BoardDocument } from '../../model/board/types';
import { type Draft, onRoot } from '../../model/edit/edit-root';
import { findElement } from '../../model/edit/element-index';
import { formName } from '../../model/edit/naming';
import { repeatDone } from '../../model/element/done';
import { type DatedEntry, entryToday } from '../../model/element/due';
import { editElement } from '../../model/element/edit-element';
import { lastingKey } from '../../model/element/kept-refs';
import { LISTS_WITH_FACTS, listWithFacts } from '../../model/element/list-facts';
import { recurrenceOf } from '../../model/element/standard-record';
import { formText, hasFixedText, hasOwnNotes, ownNotes } from '../../model/element/text/element-text';
import { LONGEST_BODY } from '../../model/records/limits';
import { assignmentsOf, assignOrders } from '../../model/standard-orders/assign-orders';
import { createInOrder, createStandardElement } from '../../model/standard-orders/standard-elements';
import { useLocale } from '../../shell/language/locale';
import { FormFoot } from '../fields/form-foot';
import { inOneLine } from '../fields/one-line';
import { type FormValues, forgetForm, useKeptFields, valuesOf } from '../fields/use-kept-form';
import { useOverlay } from '../overlay/use-overlay';
import type { ProjectAccess } from '../project-access';
import { addressInTitle } from './address-in-title';
import {
  CalendarDateFields,
  EntryField,
  FieldFault,
  hasDateField,
  StandardCategoryFields,
  TickField,
} from './category-fields';
import { EarlierDatesInForm } from './earlier-dates';
import { GoneElement } from './known-element';
import { LockNote } from './lock-note';
import { lossText } from './lost-facts';
import './records.css';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { WORDS } from '../../content/texts/words';
import { standardCategoryOf } from '../../model/standard-orders/standard-category';
import { hasFacts, recordFieldsFromForm, writtenTexts } from './record-fields';
import { capturedElement, checkedCategories, editedNode } from './record-form';
import type { FormTrouble } from './use-project-changes';

interface EntryFormProps {
  /**
   * Returns whether the project took the change; then the form closes. What wasn't changed in it may have been changed
   * elsewhere since it opened.
   */
  onSave: (form: FormValues, changes: FormValues) => boolean;
  onSaved: (form: FormValues) => void;
  onClose: () => void;
  /** Opens the form again. */
  onReopen: () => void;
  /** Why it wasn't saved. */
  trouble?: FormTrouble;
  /** Under this name it keeps what was typed. */
  name: string;
  /** What is stored in its texts by now. */
  stored?: FormValues;
  /** A step back closes the form, and not the page around it. Without this it does so once something was typed. */
  isStep?: boolean;
  /** The element was deleted elsewhere. The form only stays when something was typed. */
  isGone?: boolean;
  /** What the form is for, unless the sheet around it says so. */
  heading?: string;
  children: ReactNode;
}

function EntryForm(props: EntryFormProps) {
  const {
    onSave,
    onSaved,
    onClose,
    onReopen,
    trouble,
    name,
    stored,
    isStep = false,
    isGone = false,
    heading,
    children,
  } = props;
  const { p } = useLocale();
  const form = useRef<HTMLFormElement>(null);
  const { isChanged, changes, keepFields } = useKeptFields(name, form, stored);
  const faultOf = (field: string) => (trouble?.field === field ? trouble.text : undefined);
  useEffect(() => {
    if (trouble?.field) form.current!.querySelector<HTMLElement>(`[name="${trouble.field}"]`)?.focus();
  }, [trouble]);
  const close = () => {
    forgetForm(name);
    onClose();
  };
  const closeUnchanged = useEffectEvent(() => {
    if (!isChanged) close();
  });
  useEffect(() => {
    if (isGone) closeUnchanged();
  }, [isGone]);
  useOverlay({ open: isStep || isChanged, onClose, inPage: true });
  /** Closes the form, not the order around it. */
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    onClose();
  };
  return (
    <form
      ref={form}
      className="entry-form k-form"
      // Browsers would offer the person's own name and address for those of others.
      autoComplete="off"
      onKeyDown={onKeyDown}
      onSubmit={(event) => {
        event.preventDefault();
        const written = valuesOf(event.currentTarget);
        if (!onSave(written, changes())) return;
        onSaved(written);
        close();
      }}
      onInput={keepFields}
      {...addressInTitle}
    >
      {heading && <h2>{heading}</h2>}
      <FieldFault value={faultOf}>{children}</FieldFault>
      {isGone && <GoneElement />}
      <FormFoot
        save={p(STANDARD_ORDER_LABELS.save)}
        onBack={close}
        again={{ form: name, open: onReopen }}
        trouble={trouble?.field ? undefined : trouble?.text}
        help={trouble?.help}
      />
    </form>
  );
}

const LONGEST_TITLE = 120;

interface TitleFieldProps {
  category: StandardOrderKey;
  value?: string;
  isFocused?: boolean;
  readOnly?: boolean;
}

function TitleField({ category, value = '', isFocused, readOnly }: TitleFieldProps) {
  const { p } = useLocale();
  return (
    <EntryField name="title" label={p(listWithFacts(category)?.isNamed ? WORDS.name : STANDARD_ORDER_LABELS.title)}>
      <input
        name="title"
        required
        readOnly={readOnly}
        // Cards of the free canvas may have more, which one must be able to correct.
        maxLength={Math.max(LONGEST_TITLE, value.length)}
        defaultValue={inOneLine(value)}
        dir="auto"
        // biome-ignore lint/a11y/noAutofocus: whoever opens a form wants to write in it
        autoFocus={isFocused}
        data-autofocus={isFocused || undefined}
      />
    </EntryField>
  );
}

const TEXT_LABELS = { body: STANDARD_ORDER_LABELS.body, personalNotes: WORDS.ownWords } as const;

interface TextFieldProps {
  name: keyof typeof TEXT_LABELS;
  value?: string;
  readOnly?: boolean;
}

function TextField({ name, value, readOnly }: TextFieldProps) {
  const { p } = useLocale();
  return (
    <EntryField name={name} label={p(TEXT_LABELS[name])}>
      <textarea name={name} rows={3} maxLength={LONGEST_BODY} defaultValue={value} dir="auto" readOnly={readOnly} />
    </EntryField>
  );
}

/** Gets the title too, to say what was saved. */
type Change = (operation: (root: BoardDocument) => BoardDocument, title: string) => boolean;

const titleIn = ({ title = '' }: FormValues): string => title.trim();

interface CaptureFormProps {
  category: StandardOrderKey;
  day: string;
  /** The person asked for the form, and writes at once. */
  isFocused: boolean;
  onChange: Change;
  onSaved: (form: FormValues) => void;
  onClose: () => void;
  onReopen: () => void;
  trouble?: FormTrouble;
}

/** A new element of an order. */
export function CaptureForm({ category, day, isFocused, onChange, ...form }: CaptureFormProps) {
  const { locale } = useLocale();
  return (
    <EntryForm
      {...form}
      heading={standardOrderDefinition(category, locale)!.newEntry}
      onSave={(written) =>
        onChange(
          (root) => createStandardElement(root, category, capturedElement(written, category)).root,
          titleIn(written),
        )
      }
      name={`standard:${category}`}
      isStep={isFocused}
    >
      <TitleField category={category} isFocused={isFocused} />
      <TextField name="body" />
      <StandardCategoryFields category={category} day={day} />
    </EntryForm>
  );
}

interface EditFormProps {
  root: BoardDocument;
  entry: DatedEntry;
  category: StandardOrderKey;
  onChange: Change;
  onSaved: (form: FormValues) => void;
  onClose: () => void;
  onReopen: () => void;
  trouble?: FormTrouble;
  heading?: string;
  project: ProjectAccess;
}

/** The orders whose fields an element has beside those of its own order, while it is in them. */
const WITH_FACTS = ['calendar' as const, ...LISTS_WITH_FACTS.map(({ list }) => list)];

/** An element is in the inbox as long as it is in no other order. */
const ASSIGNABLE = STANDARD_ORDER_DEFINITIONS.filter(({ key }) => key !== 'inbox');

/** Scrolls to the fields that came with an order: to the first, and as many of the others as there is room for. */
function showFields(form: HTMLElement, order: string): void {
  const fields = form.querySelectorAll(`[data-order="${order}"]:enabled :is(input, select)`);
  for (const field of [...fields].reverse()) field.scrollIntoView({ block: 'nearest' });
}

/** Everything about an element that its order knows. */
export function EditForm({ root, entry, category, onChange, project, ...form }: EditFormProps) {
  const { p, locale } = useLocale();
  const [name] = useState(() => `element:${lastingKey(root, entry.ref)}`);
  // The form shows the element as it was when it opened.
  const [opened] = useState(entry);
  const { node } = opened;
  const isLocked = entry.node.locked;
  const record = { ...opened.standard, recurrence: recurrenceOf(opened) };
  const [assignments] = useState(() => assignmentsOf(root, entry));
  const { listed, bound } = assignments;
  const shown = standardCategoryOf(category, opened);
  // The photo of a bill is among the media, and has a sum once it is in the finances.
  const others = WITH_FACTS.filter((key) => key !== shown && !(key === 'calendar' && hasDateField(shown)));
  const isGone = !findElement(root, entry.ref);
  const boxes = useRef<HTMLDetailsElement>(null);
  const [ticked, setTicked] = useState<readonly string[]>(listed);
  const readBoxes = () =>
    setTicked(Array.from(boxes.current!.querySelectorAll<HTMLInputElement>(':checked'), ({ value }) => value));
  // The form has filled in by now what was kept of it.
  useLayoutEffect(readBoxes, []);
  const left = listed.filter((key) => !ticked.includes(key));
  // What goes with its order can't lack anything. A task keeps its date.
  const losesFields = shown !== 'tasks' && left.includes(shown);
  /** The element as it was, to be edited again. */
  const restore = (draft: Draft, form: FormValues) => {
    const { body, url, moment, start } = storedTexts(entry.node);
    const text = cutText(titleIn(form), LONGEST_TITLE);
    return createInOrder(draft, shown, { text, body, url, moment, start, record: entry.standard });
  };
  const stored = {
    title: formName(entry.node, locale),
    body: formText(entry.node, locale),
    personalNotes: ownNotes(entry.node),
    ...writtenTexts([shown, ...others], entry.standard),
  };
  const save = (form: FormValues, changes: FormValues) =>
    Object.keys(changes).length === 0 ||
    onChange(
      onRoot((draft) => {
        const ref = draft.find(entry.ref) ? entry.ref : restore(draft, form);
        // An order that was only ticked adds nothing: its currency alone would make a payment of a photo.
        const told = others.filter((key) => listed.includes(key) || hasFacts(changes, key));
        const fields = recordFieldsFromForm(changes, [shown, ...told], draft.standardRecords.get(ref));
        editElement(draft, ref, editedNode(changes, entryToday(draft.root, ref)!.node), fields);
        if (fields.recurrence) repeatDone(draft, ref);
        if (changes.category !== undefined) assignOrders(draft, ref, assignments, checkedCategories(changes));
      }),
      joinParts(titleIn(form), lossText(left, entry, locale, true)),
    );
  const fieldsOf = (key: (typeof WITH_FACTS)[number]) => (
    <fieldset key={key} data-order={key} hidden={!ticked.includes(key)} disabled={!ticked.includes(key)}>
      {key === 'calendar' ? (
        <CalendarDateFields {...{ node, isLocked }} />
      ) : (
        <StandardCategoryFields category={key} record={record} isOptional />
      )}
    </fieldset>
  );
  return (
    <EntryForm onSave={save} {...form} name={name} stored={stored} isStep isGone={isGone}>
      <LockNote {...{ root, project }} element={entry.ref} />
      <TitleField category={shown} value={formName(node, locale)} isFocused={!isLocked} readOnly={isLocked} />
      {hasFixedText(node) ? (
        <p className="structured" dir="auto" data-standard-structured-body>
          {formText(node, locale)}
        </p>
      ) : (
        <TextField name="body" value={formText(node, locale)} readOnly={isLocked} />
      )}
      {hasOwnNotes(node) && <TextField name="personalNotes" value={ownNotes(node)} readOnly={isLocked} />}
      <fieldset disabled={losesFields}>
        <StandardCategoryFields category={shown} {...{ record, node, isLocked }} />
      </fieldset>
      {others.filter((key) => listed.includes(key)).map(fieldsOf)}
      <EarlierDatesInForm entry={opened} />
      <TickField
        name="priority"
        label={p(STANDARD_ORDER_LABELS.priority)}
        isTicked={!!node.priority}
        isFixed={isLocked}
      />
      {/* Its boxes belong to the form, also while it is closed. */}
      <details
        ref={boxes}
        className="k-fold"
        onChange={({ target, currentTarget }) => {
          readBoxes();
          const { value } = target as Element as HTMLInputElement;
          requestAnimationFrame(() => showFields(currentTarget.parentElement!, value));
        }}
      >
        <summary>{p(STANDARD_ORDER_LABELS.assignments)}</summary>
        <div className="ticks">
          {ASSIGNABLE.map(({ key, title }) => (
            <TickField
              key={key}
              name="category"
              value={key}
              label={p(title)}
              isTicked={listed.includes(key)}
              isFixed={bound.includes(key)}
              note={left.includes(key) ? lossText([key], entry, locale) : ''}
            />
          ))}
        </div>
        {bound.length > 0 && <p className="k-small">{p(STANDARD_ORDER_LABELS.fixedAssignments)}</p>}
      </details>
      {/* Below the boxes, so that these stay where they are while somebody ticks them. */}
      {others.filter((key) => !listed.includes(key)).map(fieldsOf)}
    </EntryForm>
  );
}
