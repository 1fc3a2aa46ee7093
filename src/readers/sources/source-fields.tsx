import { type ChangeEvent, useState } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { buildCollectionTree } from '../../model/collection/element-tree';
import { describeElement } from '../../model/edit/describe-element';
import { findElement } from '../../model/edit/element-index';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import {
  SOURCE_EVENT_DIRECTIONS,
  SOURCE_MEDIA,
  SOURCE_REVIEW_STATES,
  type SourceMedium,
} from '../../model/records/source-order';
import { useLocale } from '../../shell/language/locale';
import { inOneLine } from '../../ui/fields/one-line';
import { PanelField } from '../../ui/fields/panel-field';
import { useElementState } from '../../ui/use-element-state';
import { mediumOfType } from './medium-of-type';
import { SOURCE_ORDER_LABELS as LABELS } from './source-order-labels';

/** Where the original of a fact comes from. */
export type OriginalMode = 'url' | 'shelf' | 'file';

/** The value of a field when the form opens. */
type InitialValue = (name: string) => string;

interface FieldsProps {
  initial: InitialValue;
}

interface SourceTextFieldProps extends FieldsProps {
  name: string;
  /** Defaults to the label of the same name. */
  label?: keyof typeof LABELS;
  limit: number;
  isRequired?: boolean;
  isFocused?: boolean;
  /** The number of lines; one without it. */
  rows?: number;
  hint?: string;
}

export function SourceTextField({
  name,
  label,
  limit,
  initial,
  isRequired,
  isFocused,
  rows,
  hint,
}: SourceTextFieldProps) {
  const { p } = useLocale();
  const text = initial(name);
  const attributes = {
    name,
    dir: 'auto',
    // Cards of the free canvas may have more, which one must be able to correct.
    maxLength: Math.max(limit, text.length),
    defaultValue: rows ? text : inOneLine(text),
    required: isRequired,
    placeholder: hint,
  } as const;
  return (
    <PanelField label={p(LABELS[label ?? (name as keyof typeof LABELS)])}>
      {/* biome-ignore lint/a11y/noAutofocus: the person has just asked for this form */}
      {rows ? <textarea rows={rows} {...attributes} /> : <input autoFocus={isFocused} {...attributes} />}
    </PanelField>
  );
}

interface SelectFieldProps<Value extends string> {
  name: string;
  label: string;
  options: readonly (readonly [value: Value, label: string])[];
  value: Value;
  onChange(value: Value): void;
}

function SelectField<Value extends string>({ name, label, options, value, onChange }: SelectFieldProps<Value>) {
  const choose = ({ target }: ChangeEvent<HTMLSelectElement>) => onChange(target.value as Value);
  return (
    <PanelField label={label}>
      <select name={name} value={value} onChange={choose}>
        {options.map(([key, text]) => (
          <option key={key} value={key}>
            {text}
          </option>
        ))}
      </select>
    </PanelField>
  );
}

export function EventFields({ initial }: FieldsProps) {
  const { p } = useLocale();
  const [start, setStart] = useState(initial('start'));
  const [direction, setDirection] = useState(initial('direction') || 'open');
  const isDirected = direction !== 'open';
  return (
    <>
      <div className="pair">
        <PanelField label={p(LABELS.date)}>
          <input name="start" type="date" value={start} onChange={({ target }) => setStart(target.value)} />
        </PanelField>
        <PanelField label={p(LABELS.end)}>
          <input name="end" type="date" min={start} defaultValue={initial('end')} />
        </PanelField>
      </div>
      <SourceTextField name="participant" limit={300} initial={initial} isRequired />
      <SourceTextField name="action" limit={4000} initial={initial} isRequired rows={2} />
      <SourceTextField name="context" limit={800} initial={initial} />
      <SelectField
        name="direction"
        label={p(LABELS.direction)}
        options={SOURCE_EVENT_DIRECTIONS.map((value) => [value, p(LABELS[value])])}
        value={direction}
        onChange={setDirection}
      />
      <SourceTextField name="level" limit={180} initial={initial} isRequired={isDirected} />
      <SourceTextField name="effect" limit={800} initial={initial} isRequired={isDirected} rows={2} />
    </>
  );
}

interface ShelfElement {
  key: string;
  title: string;
  kind: string;
}

/** Elements that can be an original, the newest first. One that is used already comes before them, wherever it lies. */
function shelfElements(root: BoardDocument, used: ElementRef | undefined): readonly ShelfElement[] {
  const shelf = buildCollectionTree(root)
    .all.filter(({ url, media, kind, isCategory }) => (url || media) && kind !== 'collection' && !isCategory)
    .map(({ key, title, kind, media }) => ({ key, title, kind: media?.mime || kind }))
    .toReversed();
  if (!used || !findElement(root, used) || shelf.some(({ key }) => key === elementKey(used))) return shelf;
  const { node, standard, asset } = describeElement(root, used);
  return [{ key: elementKey(used), title: node.text, kind: asset?.mime ?? standard.kind }, ...shelf];
}

interface FactFieldsProps extends FieldsProps {
  root: BoardDocument;
  original: ElementRef | undefined;
}

export function FactFields({ root, initial, original: used }: FactFieldsProps) {
  const { p } = useLocale();
  const [mode, setMode] = useState((initial('mode') || (used ? 'shelf' : 'url')) as OriginalMode);
  const [original, setOriginal] = useElementState(root, initial('original') || (used ? elementKey(used) : ''));
  const [medium, setMedium] = useState((initial('medium') || 'website') as SourceMedium);
  const [review, setReview] = useState(initial('review') || 'unchecked');
  const shelf = mode === 'shelf' ? shelfElements(root, used) : [];
  const followType = (type = '') => setMedium(mediumOfType(type) ?? medium);
  return (
    <>
      <SelectField<OriginalMode>
        name="mode"
        label={p(LABELS.original)}
        options={[
          ['url', 'URL'],
          ['shelf', p(LABELS.shelf)],
          ['file', p(LABELS.file)],
        ]}
        value={mode}
        onChange={setMode}
      />
      {mode === 'url' && (
        <PanelField label="URL">
          <input
            name="url"
            type="url"
            dir="ltr"
            maxLength={1200}
            placeholder="https://"
            defaultValue={initial('url')}
            required
          />
        </PanelField>
      )}
      {mode === 'file' && (
        <PanelField label={p(LABELS.file)}>
          <input name="file" type="file" required onChange={({ target }) => followType(target.files?.[0]?.type)} />
        </PanelField>
      )}
      {mode === 'shelf' && (
        <PanelField label={p(LABELS.select)}>
          <select
            name="original"
            value={original}
            required
            onChange={({ target }) => {
              setOriginal(target.value);
              followType(shelf.find(({ key }) => key === target.value)?.kind);
            }}
          >
            <option value="">—</option>
            {shelf.map(({ key, title }) => (
              <option key={key} value={key}>
                {title}
              </option>
            ))}
          </select>
        </PanelField>
      )}
      <SelectField<SourceMedium>
        name="medium"
        label={p(LABELS.medium)}
        options={SOURCE_MEDIA.map((value) => [value, p(LABELS[value])])}
        value={medium}
        onChange={setMedium}
      />
      <SourceTextField name="issuer" limit={300} initial={initial} isRequired />
      <SourceTextField name="locator" limit={400} initial={initial} isRequired hint={p(LABELS.hint)} />
      <SelectField
        name="review"
        label={p(LABELS.review)}
        options={SOURCE_REVIEW_STATES.map((value) => [value, p(LABELS[value])])}
        value={review}
        onChange={setReview}
      />
      <PanelField label={p(LABELS.sourceDate)}>
        <input name="sourceDate" type="date" defaultValue={initial('sourceDate')} />
      </PanelField>
    </>
  );
}
