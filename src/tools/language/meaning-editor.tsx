import { useEffect, useRef } from 'react';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { COMPARISON_LANGUAGES, COMPARISON_LENGTHS, type Meaning } from './comparison';
import { Provenance } from './meaning-text';

interface MeaningEditorProps {
  meaning: Meaning;
  onChange(meaning: Meaning): void;
  onSave(): void;
  onClose(): void;
}

const AREAS = [
  ['definition', 'definition', COMPARISON_LENGTHS.definition],
  ['context', 'context', COMPARISON_LENGTHS.other],
  ['source', 'citation', COMPARISON_LENGTHS.other],
  ['modelUse', 'model', COMPARISON_LENGTHS.other],
] as const;

export function MeaningEditor({ meaning, onChange, onSave, onClose }: MeaningEditorProps) {
  const { p } = useLocale();
  const form = useRef<HTMLFormElement>(null);
  useEffect(() => {
    form.current!.scrollIntoView({ block: 'nearest' });
    form.current!.querySelector('input')!.focus({ preventScroll: true });
  }, []);
  return (
    <form
      ref={form}
      className="meaning-editor"
      aria-label={p(TEXTS.saveSense)}
      onSubmit={(event) => {
        event.preventDefault();
        onSave();
      }}
    >
      <h3 className="k-h4">{p(TEXTS.saveSense)}</h3>
      {meaning.lexical && <Provenance lexical={meaning.lexical} />}
      <div className="vx-tool-fields">
        <PanelField label={p(TEXTS.expression)} className="">
          <input
            maxLength={COMPARISON_LENGTHS.expression}
            value={meaning.expression}
            onChange={({ target }) => onChange({ ...meaning, expression: target.value })}
          />
        </PanelField>
        <PanelField label={p(TEXTS.language)} className="">
          <SelectInput
            options={COMPARISON_LANGUAGES}
            value={meaning.language}
            disabled={meaning.lexical !== undefined}
            label={(language) => LOCALE_NAMES[language]}
            onChange={(language) => onChange({ ...meaning, language })}
          />
        </PanelField>
        {AREAS.map(([field, text, length]) => (
          <PanelField key={field} label={p(TEXTS[text])} className="vx-tool-wide">
            <textarea
              rows={2}
              maxLength={length}
              value={meaning[field]}
              onChange={({ target }) => onChange({ ...meaning, [field]: target.value })}
            />
          </PanelField>
        ))}
      </div>
      <div className="vx-tool-actions">
        <button type="submit" className="k-button quiet">
          {p(TEXTS.saveSense)}
        </button>
        <button type="button" className="k-button" onClick={onClose}>
          {p(TEXTS.cancel)}
        </button>
      </div>
    </form>
  );
}
