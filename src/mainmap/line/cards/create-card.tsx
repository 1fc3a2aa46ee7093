import { MAP_LABELS } from '../../../content/texts/map-labels';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import { useLocale } from '../../../shell/language/locale';
import { SymbolPicker } from '../../../ui/design/symbol-picker';
import { ColourInput } from '../../../ui/fields/colour-input';
import { FieldLabel } from '../../../ui/fields/field-label';
import { PanelField } from '../../../ui/fields/panel-field';
import { usesKeys } from '../../../ui/focus-ring';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Fold } from '../../../ui/pieces/fold';
import { kindFields, submitLineCreateForm } from '../../operations/tiles/line-create';
import { useMap, useMapState } from '../../state/map-context';
import type { CreateKind, LineState } from '../../state/map-state';
import { LINE_LABELS } from '../line-labels';
import { LineShapeFields } from './line-shape-fields';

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
function focusWithKeys(field: HTMLInputElement | null): void {
  if (field && usesKeys() && document.activeElement?.matches('[data-vx-line]')) field.focus({ preventScroll: true });
}

/** The form for a new element. It stays in the map's state, so that it survives scrolling and closing. */
export function CreateCard() {
  const map = useMap();
  const { p } = useLocale();
  const { createKind, createName, createBody, createUrl, createFill, createMotif, createAxis, createSteps } =
    useMapState((state) => state);
  const set = (fields: Partial<LineState>) => map.store.setState(fields);
  return (
    <form
      className="k-card"
      data-vx-control
      onSubmit={(event) => {
        event.preventDefault();
        submitLineCreateForm(map);
      }}
    >
      <MotifIcon name={createMotif} className="l" />
      <PanelField label={p(MAP_LABELS.name)}>
        <input
          dir={createName ? 'auto' : undefined}
          maxLength={120}
          ref={focusWithKeys}
          value={createName}
          onChange={({ target }) => set({ createName: target.value })}
        />
      </PanelField>
      <PanelField label={p(LINE_LABELS.content)}>
        <textarea
          dir={createBody ? 'auto' : undefined}
          rows={3}
          maxLength={10_000}
          value={createBody}
          onChange={({ target }) => set({ createBody: target.value })}
        />
      </PanelField>
      <PanelField label={p(LINE_LABELS.nodeKind)}>
        <select value={createKind} onChange={({ target }) => set(kindFields(target.value as CreateKind))}>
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
            value={createUrl}
            onChange={({ target }) => set({ createUrl: target.value })}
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
      <button type="submit" className="k-button main">
        {p(LINE_LABELS.save)}
      </button>
    </form>
  );
}
