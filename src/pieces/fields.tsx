import { useState } from 'react';
import { ColourInput } from '../ui/fields/colour-input';
import { DateInput } from '../ui/fields/date-input';
import { FieldLabel } from '../ui/fields/field-label';
import { FormFoot } from '../ui/fields/form-foot';
import { NumberInput } from '../ui/fields/number-input';
import { PanelField, RangeField } from '../ui/fields/panel-field';
import { SelectInput } from '../ui/fields/select-input';
import { TextArea, TextInput } from '../ui/fields/text-input';
import { UndoRedoButtons } from '../ui/fields/undo-redo-buttons';
import { CheckButton } from '../ui/pieces/check-button';
import { Choice } from '../ui/pieces/choice';
import { Fold } from '../ui/pieces/fold';
import { Specimen, useSample } from './specimen';

/** Lists every reported value, to show how often a field reports. */
export function Fields() {
  const sampleText = useSample();
  const [reports, setReports] = useState<readonly string[]>([]);
  const [values, setValues] = useState({
    title: 'Zahnarzt',
    note: 'Bonusheft mitnehmen',
    source: 'https://beispiel.org',
    kind: 'Notiz',
    width: 200 as number | null,
    day: '',
    colour: '#f1bd9b',
    corners: 24,
    gradient: true,
    size: '1',
  });
  const set = (change: Partial<typeof values>) => {
    setValues((current) => ({ ...current, ...change }));
    setReports((current) => [...current.slice(-4), JSON.stringify(change)]);
  };
  const isWrong = !values.source.startsWith('https://');
  return (
    <>
      <Specimen id="fields" title={sampleText('Felder', 'الحقول')}>
        <PanelField label={sampleText('Titel', 'العنوان')}>
          <TextInput value={values.title} onChange={(title) => set({ title })} />
        </PanelField>
        <PanelField label={sampleText('Anmerkung', 'ملاحظة')}>
          <TextArea rows={2} value={values.note} onChange={(note) => set({ note })} />
        </PanelField>
        <PanelField
          label={sampleText('Adresse der Quelle', 'عنوان المصدر')}
          hint={sampleText('Beginnt mit https://', 'يبدأ بـ https://')}
          wrong={isWrong ? sampleText('Quellenlink prüfen', 'تحقق من الرابط') : undefined}
        >
          <TextInput dir="ltr" value={values.source} onChange={(source) => set({ source })} />
        </PanelField>
        <PanelField label={sampleText('Art', 'النوع')}>
          <SelectInput
            options={['Notiz', 'Aufgabe']}
            value={values.kind}
            label={(kind) => (kind === 'Notiz' ? sampleText(kind, 'ملاحظة') : sampleText(kind, 'مهمة'))}
            onChange={(kind) => set({ kind })}
          />
        </PanelField>
        <div className="pair">
          <PanelField label={sampleText('Breite', 'العرض')}>
            <NumberInput min={24} max={4000} value={values.width} onChange={(width) => set({ width })} />
          </PanelField>
          <PanelField label={sampleText('Tag', 'اليوم')}>
            <DateInput value={values.day} onChange={(day) => set({ day })} />
          </PanelField>
        </div>
        <output className="reports">{reports.join('\n')}</output>
      </Specimen>
      <Specimen id="form" title={sampleText('Kleines Formular', 'نموذج صغير')}>
        <form className="k-form" onSubmit={(event) => event.preventDefault()}>
          <PanelField label={sampleText('Titel', 'العنوان')}>
            <input defaultValue="Zahnarzt" />
          </PanelField>
          <PanelField label={sampleText('Anmerkung', 'ملاحظة')}>
            <textarea rows={1} />
          </PanelField>
          <FormFoot save={sampleText('Speichern', 'حفظ')} onBack={() => {}} />
        </form>
      </Specimen>
      <Specimen id="settings" title={sampleText('Einstellen', 'الإعدادات')}>
        <UndoRedoButtons onUndo={() => {}} onRedo={() => {}} canRedo={false} />
        <div>
          <Fold title={sampleText('Aussehen', 'المظهر')} startsOpen>
            <RangeField
              label={sampleText('Ecken', 'الزوايا')}
              min={0}
              max={48}
              value={values.corners}
              onChange={(corners) => set({ corners })}
            />
            <FieldLabel name={sampleText('Füllung', 'التعبئة')}>
              <ColourInput value={values.colour} onChange={(colour) => set({ colour })} />
            </FieldLabel>
            <FieldLabel name={sampleText('Verlauf', 'تدرج')}>
              <CheckButton
                label={sampleText('Verlauf', 'تدرج')}
                checked={values.gradient}
                onChange={(gradient) => set({ gradient })}
              />
            </FieldLabel>
            <FieldLabel name={sampleText('Größe', 'الحجم')}>
              <Choice
                label={sampleText('Größe', 'الحجم')}
                options={[
                  { value: '1', label: '1 × 1' },
                  { value: '2', label: '2 × 1' },
                  { value: '3', label: '2 × 2' },
                ]}
                value={values.size}
                onChange={(size) => set({ size })}
              />
            </FieldLabel>
          </Fold>
          <Fold title={sampleText('Schrift', 'الخط')} note="Literata">
            <p>{sampleText('Hier stehen Werte, die man selten braucht.', 'قيم نادرًا ما تُستخدم.')}</p>
          </Fold>
        </div>
      </Specimen>
    </>
  );
}
