/*
 * Shows the form that creates a new element from the line. Name and body are kept as a draft in
 * the map's state through writeCreateForm, the kind, colour, symbol and shape are separate fields
 * of the same state, and the link has a kept state of its own. Saving hands over to
 * submitLineCreateForm, which reads the map and needs only the link passed in. Cancelling has to
 * clear both the draft and the link before the line closes.
 */
import { MAP_LABELS } from '../../../content/texts/map-labels';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import { LONGEST_BODY } from '../../../model/records/limits';
import { useLocale } from '../../../shell/language/locale';
import { SymbolPicker } from '../../../ui/design/symbol-picker';
import { ColourInput } from '../../../ui/fields/colour-input';
import { FieldLabel } from '../../../ui/fields/field-label';
import { FormFoot } from '../../../ui/fields/form-foot';
import { PanelField } from '../../../ui/fields/panel-field';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { hasKeyboard } from '../../../ui/focus-ring';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Fold } from '../../../ui/pieces/fold';
import { closeLine } from '../../operations/places/open-line';
import { kindFields, openCreateForm, submitLineCreateForm, writeCreateForm } from '../../operations/tiles/line-create';
import { keepDraft } from '../../panels/create/quick-add-draft';
import { useMap, useMapState } from '../../state/map-context';
import type { CreateKind, LineState } from '../../state/map-state';
import { LINE_LABELS } from '../line-labels';
import { LineShapeFields } from './line-shape-fields';

/**
 * The values are the ones written to `createKind`. The select offers nothing else, which is what
 * the cast to CreateKind in its change handler relies on.
 */
const KINDS = [
  { value: 'note', label: LINE_LABELS.note },
  { value: 'task', label: LINE_LABELS.task },
  { value: 'list', label: STUDIO_LABELS.list },
  { value: 'map', label: LINE_LABELS.map },
  { value: 'table', label: STUDIO_LABELS.table },
  { value: 'quote', label: STUDIO_LABELS.quote },
  { value: 'link', label: STUDIO_LABELS.link },
] as const;

/** The line has taken the focus already, since its cards load later. */
function focusToType(field: HTMLInputElement | null): void {
  // Moves the focus only if it still rests on the line, so a person who has gone to another field
  // meanwhile is not pulled back. As a ref defined outside the component it keeps its identity,
  // and React calls it when the input appears or goes, not at each key press.
  if (field && hasKeyboard() && document.activeElement?.matches('[data-vx-line]')) field.focus({ preventScroll: true });
}

/** The form for a new element. What was typed stays until it is saved or cancelled. */
export function CreateCard() {
  const map = useMap();
  const { p } = useLocale();
  const { createKind, quickAdd, createFill, createMotif, createAxis, createSteps } = useMapState((state) => state);
  // There is no draft until something has been written, and again after cancelling, so both fields
  // then start empty.
  const { name, body } = quickAdd ?? { name: '', body: '' };
  // The link is not part of the draft in `quickAdd`, so clearing the draft does not clear it. Both
  // ways out of the form, cancelling and a successful save, must reset it themselves.
  const [url, setUrl] = useKeptState('new-link', '');
  // Writes colour, symbol, axis and steps directly to the map's state, so they outlive this
  // component, while name and body go through writeCreateForm.
  const set = (fields: Partial<LineState>) => map.store.setState(fields);
  const cancel = () => {
    setUrl('');
    keepDraft(map, null);
    closeLine(map);
  };
  return (
    <form
      className="k-card k-form"
      data-vx-control
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load a page.
        event.preventDefault();
        // The link is cleared only if the save reports success. After a refused save it stays in
        // the field together with the draft, so the person can correct it.
        if (submitLineCreateForm(map, url)) setUrl('');
      }}
    >
      <MotifIcon name={createMotif} className="l" />
      <PanelField label={p(MAP_LABELS.name)}>
        <input
          dir={name ? 'auto' : undefined}
          maxLength={120}
          ref={focusToType}
          value={name}
          onChange={({ target }) => writeCreateForm(map, { name: target.value })}
        />
      </PanelField>
      <PanelField label={p(LINE_LABELS.content)}>
        <textarea
          dir={body ? 'auto' : undefined}
          rows={3}
          maxLength={LONGEST_BODY}
          value={body}
          onChange={({ target }) => writeCreateForm(map, { body: target.value })}
        />
      </PanelField>
      <PanelField label={p(LINE_LABELS.nodeKind)}>
        <select
          value={createKind}
          onChange={({ target }) => {
            // One choice may set several fields, since kindFields returns everything that belongs
            // to the kind. writeCreateForm follows without changes of its own, because choosing a
            // kind types no text; keep it after the state has been set, so that it runs with the
            // new kind in place.
            set(kindFields(target.value as CreateKind));
            writeCreateForm(map);
          }}
        >
          {KINDS.map(({ value, label }) => (
            <option key={value} value={value}>
              {p(label)}
            </option>
          ))}
        </select>
      </PanelField>
      {createKind === 'link' && (
        <PanelField label={p(LINE_LABELS.fileLink)}>
          <input
            type="url"
            dir="ltr"
            required
            maxLength={2000}
            placeholder="https://"
            value={url}
            onChange={({ target }) => setUrl(target.value)}
          />
        </PanelField>
      )}
      <FieldLabel name={p(LINE_LABELS.color)}>
        <ColourInput value={createFill} onChange={(fill) => set({ createFill: fill })} />
      </FieldLabel>
      <Fold title={p(MAP_LABELS.symbol)}>
        <SymbolPicker chosen={createMotif} onChoose={(motif) => set({ createMotif: motif })} />
      </Fold>
      <LineShapeFields
        axis={createAxis}
        steps={createSteps}
        onAxis={(axis) => set({ createAxis: axis })}
        onSteps={(steps) => set({ createSteps: steps })}
      />
      <FormFoot
        save={p(LINE_LABELS.save)}
        onBack={cancel}
        again={{
          form: [name, body],
          // This closure holds the draft of the drawing it was made in. Called after cancel has
          // set the draft to null, it can therefore put the typed name and body back, and it does
          // so before the form opens.
          open() {
            keepDraft(map, quickAdd);
            openCreateForm(map);
          },
        }}
      />
    </form>
  );
}
