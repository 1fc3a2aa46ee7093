/*
 * Renders the form that links a source meaning to a target meaning. The draft is not kept here:
 * each field sends a partial change through `change` as a `set-mapping` action, and the new value
 * comes back with the next props. Local state holds just whether problems are to be shown.
 * Pressing save either sends `save-mapping` or reveals the problems, so that action does not leave
 * the form while `mappingProblems` reports something.
 */
import { useEffect, useRef, useState } from 'react';
import { cutText } from '../../base/text';
import { MAPPING_KINDS } from '../../content/texts/kinds/structured-body-labels';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { describeProblem } from '../public-tool/field-problems';
import { showProblem } from '../public-tool/problem-notice';
import { ToolField } from '../public-tool/tool-field';
import { COMPARISON_LENGTHS, COMPARISON_LIMITS, type Meaning } from './comparison';
import { type ComparisonAction, type ComparisonState, endsOf, mappingProblems } from './comparison-state';
import type { LanguagePair } from './pair-view';

interface MappingEditorProps {
  state: ComparisonState;
  pair: LanguagePair;
  change(action: ComparisonAction): void;
}

/**
 * Joins the expression with a definition shortened by the limit of 70, because an option of a
 * select is a single line of plain text.
 */
const describe = ({ expression, definition }: Meaning): string => `${expression} · ${cutText(definition, 70)}`;

/** Says how a meaning of the source language corresponds to one of the target language. */
export function MappingEditor({ state, pair: { sources, targets }, change }: MappingEditorProps) {
  const { locale, p } = useLocale();
  const { mapping, comparison } = state;
  const problems = mappingProblems(state);
  // Stays false until a save fails, so that a form nobody has tried to save does not show its
  // fields as wrong.
  const [isDemanded, setDemanded] = useState(false);
  const { from, to } = endsOf(state);
  const section = useRef<HTMLElement>(null);
  // Opening a stored mapping for editing fills in its id, which may happen far from this section,
  // so the section is brought into view. A new mapping has an empty id and does not move the page.
  // With `nearest`, a section already in view stays where it is.
  useEffect(() => {
    if (mapping.id) section.current!.scrollIntoView({ block: 'nearest' });
  }, [mapping.id]);

  // The limit holds back new mappings only. With the list full, a draft without an id cannot be
  // saved, but one with an id replaces an entry and still can.
  const isFull = !mapping.id && comparison.mappings.length >= COMPARISON_LIMITS.mappings;
  // A kind other than `none` needs a target meaning. Without one the save button is disabled, so a
  // press can never set `isDemanded`; the target field therefore shows its problem as a hint
  // straight away.
  const isMissing = mapping.kind !== 'none' && targets.length === 0;
  const textOf = (field: string) => {
    const problem = problems.get(field);
    return problem && describeProblem(problem, locale);
  };
  const save = () => {
    // Also returns to false on a successful save, so the next draft starts without error marks.
    setDemanded(problems.size > 0);
    if (problems.size === 0) change({ type: 'save-mapping' });
    else showProblem(section.current);
  };
  return (
    <section ref={section} className="assign">
      <h3 className="k-h4">{p(TEXTS.assignment)}</h3>
      <div className="vx-tool-fields">
        <PanelField label={p(TEXTS.from)} className="vx-tool-wide">
          <MeaningSelect meanings={sources} value={from} onChange={(id) => set({ from: id })} />
        </PanelField>
        <PanelField label={p(TEXTS.relation)} className="vx-tool-wide" wrong={isDemanded ? textOf('kind') : undefined}>
          <SelectInput
            options={MAPPING_KINDS}
            value={mapping.kind}
            label={(kind) => p(TEXTS[kind])}
            onChange={(kind) => set({ kind })}
          />
        </PanelField>
        {mapping.kind !== 'none' && (
          <PanelField
            label={p(TEXTS.to)}
            className="vx-tool-wide"
            hint={isMissing ? textOf('to') : undefined}
            wrong={isDemanded ? textOf('to') : undefined}
          >
            <MeaningSelect meanings={targets} value={to} onChange={(id) => set({ to: id })} />
          </PanelField>
        )}
        <ToolField
          kind="area"
          label={p(TEXTS.note)}
          className="vx-tool-wide"
          maxLength={COMPARISON_LENGTHS.other}
          value={mapping.note}
          problem={problems.get('note')}
          isDemanded={isDemanded}
          onChange={(note) => set({ note })}
        />
      </div>
      <div className="vx-tool-actions">
        <button type="button" className="k-button quiet" disabled={isFull || isMissing} onClick={save}>
          {p(TEXTS.saveLink)}
        </button>
        {mapping.id && (
          <button type="button" className="k-button" onClick={() => change({ type: 'reset-mapping' })}>
            {p(TEXTS.cancel)}
          </button>
        )}
      </div>
    </section>
  );

  // Sends just the changed fields. As a function declaration it is hoisted, which lets the JSX
  // above the declaration use it.
  function set(fields: Partial<ComparisonState['mapping']>): void {
    change({ type: 'set-mapping', fields });
  }
}

interface MeaningSelectProps {
  meanings: readonly Meaning[];
  value: string;
  onChange(id: string): void;
}

/**
 * With no meanings, a disabled dash stands in as the option for the empty value, so the select is
 * not left blank. Options carry the meaning's id, which is what `onChange` passes on.
 */
const MeaningSelect = ({ meanings, value, onChange }: MeaningSelectProps) => (
  <select value={value} onChange={({ target }) => onChange(target.value)}>
    {meanings.length === 0 && (
      <option value="" disabled>
        —
      </option>
    )}
    {meanings.map((meaning) => (
      <option key={meaning.id} value={meaning.id}>
        {describe(meaning)}
      </option>
    ))}
  </select>
);
