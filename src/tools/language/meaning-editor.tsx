/*
 * Renders the form for writing or changing one meaning. The caller owns the meaning and its
 * problems: each keystroke sends a complete new meaning through `onChange`, and the fields show
 * what comes back. Submitting calls `onSave` when there are no problems, and otherwise reveals
 * them and leaves the form open.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { describeProblem, type FormProblems } from '../public-tool/field-problems';
import { showProblem } from '../public-tool/problem-notice';
import { ToolField } from '../public-tool/tool-field';
import { COMPARISON_LANGUAGES, COMPARISON_LENGTHS, type Meaning } from './comparison';
import { Provenance } from './meaning-text';

interface MeaningEditorProps {
  meaning: Meaning;
  problems: FormProblems;
  /** It was open when the tool was left, so the person may want to do something else first. */
  isRestored: boolean;
  onChange(meaning: Meaning): void;
  onSave(): void;
  onClose(): void;
}

/**
 * Each entry gives the field of the meaning, the key of its label and its maximum length. Field
 * and label can differ: `source` is labelled by `citation`. `as const` keeps the literal names,
 * from which `field` below takes its parameter types.
 */
const AREAS = [
  ['definition', 'definition', COMPARISON_LENGTHS.definition],
  ['context', 'context', COMPARISON_LENGTHS.other],
  ['source', 'citation', COMPARISON_LENGTHS.other],
  ['modelUse', 'model', COMPARISON_LENGTHS.other],
] as const;

export function MeaningEditor({ meaning, problems, isRestored, onChange, onSave, onClose }: MeaningEditorProps) {
  const { locale, p } = useLocale();
  const form = useRef<HTMLFormElement>(null);
  const [isDemanded, setDemanded] = useState(false);
  // An effect event may read `isRestored` without making it a dependency, so the effect below can
  // run on mount alone.
  const showOnce = useEffectEvent(() => {
    if (isRestored) return;
    form.current!.scrollIntoView({ block: 'nearest' });
    // Focus goes to the first input of the form, which must exist. `preventScroll` keeps the
    // browser from undoing the gentler scroll of the line above.
    form.current!.querySelector('input')!.focus({ preventScroll: true });
  });
  useEffect(() => showOnce(), []);
  // The language has no `ToolField`, so its problem is looked up here. It can be chosen just for
  // meanings without `lexical`; one taken from a dictionary keeps its language.
  const language = problems.get('language');
  // Called as a plain function rather than used as a component. A component defined inside the
  // render would be a new type each time, and the inputs would be remounted and lose focus while
  // typing.
  const field = (
    key: 'expression' | (typeof AREAS)[number][0],
    text: 'expression' | (typeof AREAS)[number][1],
    maxLength: number,
    kind?: 'area',
  ) => (
    <ToolField
      key={key}
      {...{ kind, maxLength, isDemanded }}
      label={p(TEXTS[text])}
      className={kind && 'vx-tool-wide'}
      value={meaning[key]}
      problem={problems.get(key)}
      onChange={(typed) => onChange({ ...meaning, [key]: typed })}
    />
  );
  return (
    <form
      ref={form}
      className="meaning-editor"
      aria-label={p(TEXTS.saveSense)}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        if (problems.size === 0) return onSave();
        setDemanded(true);
        showProblem(form.current);
      }}
    >
      <h3 className="k-h4">{p(TEXTS.saveSense)}</h3>
      {meaning.lexical && <Provenance lexical={meaning.lexical} />}
      <div className="vx-tool-fields">
        {field('expression', 'expression', COMPARISON_LENGTHS.expression)}
        <PanelField label={p(TEXTS.language)} wrong={language && describeProblem(language, locale)}>
          <SelectInput
            options={COMPARISON_LANGUAGES}
            value={meaning.language}
            disabled={meaning.lexical !== undefined}
            label={(language) => LOCALE_NAMES[language]}
            onChange={(language) => onChange({ ...meaning, language })}
          />
        </PanelField>
        {AREAS.map(([key, text, length]) => field(key, text, length, 'area'))}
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
