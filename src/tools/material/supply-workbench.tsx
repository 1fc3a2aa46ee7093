/*
 * Shows the form for two ways of supply with their comparison beside it, and saves the result as a
 * map or as plain text. The stored case is the only lasting data; the comparison and the problems
 * are worked out from it on each render. The comparison decides whether results appear, while the
 * problem list marks the fields and decides whether saving is possible. The texts for saving are
 * put together only when the person saves, from the comparison of that render.
 */
import { useMemo } from 'react';
import { refuse } from '../../base/refuse';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { ProblemNotice } from '../public-tool/problem-notice';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { useStoredForm } from '../public-tool/use-stored-form';
import { CaseField, type CaseFieldProps, type CaseWord, DataTypeField } from './case-fields';
import { supplyProblems } from './case-problems';
import './material.css';
import type { CaseToolProps } from './material-workbench';
import { ProjectLinks } from './project-links';
import { valueWriter } from './show-values';
import {
  compareSupply,
  DEFAULT_SUPPLY_CASE,
  OPTIONAL_FIGURES,
  SUPPLY_FIGURES,
  SUPPLY_SCENARIOS,
  type SupplyCase,
  type SupplyComparisonResult,
  type SupplyResultTexts,
  supplyToolResult,
  validateSupplyCase,
} from './supply-case';

/**
 * The shared fields that hold plain text. Figures, resources and sources belong to one way of
 * supply and are drawn separately.
 */
type SupplyText = 'name' | 'function' | 'boundary' | 'period' | 'demand' | 'unit';

/**
 * One invalid part replaces the whole case with the default, since validation returns either
 * everything or nothing.
 */
const readStored = (stored: unknown): SupplyCase => validateSupplyCase(stored) ?? DEFAULT_SUPPLY_CASE();

/** Sets an existing and a regional way of meeting the same demand side by side. */
export function SupplyWorkbench({ onCreate, onCollect }: CaseToolProps) {
  const { locale } = useLocale();
  const [supply, setSupply] = useStoredForm('korvo_supply_comparison_v1', readStored);
  const { message, save, clear } = useToolMessage();
  // Rebuilt when the language changes, not with each keystroke.
  const writer = useMemo(() => valueWriter(locale), [locale]);
  const { label } = writer;
  const result = compareSupply(supply);
  const problems = supplyProblems(supply);

  // Merges one level deep. A figure's handler therefore has to spread the other figures of its way
  // first; passing just { production: '70' } as existing would lose the other seven.
  const change = (fields: Partial<SupplyCase>) => {
    setSupply({ ...supply, ...fields });
    // A message about an earlier save no longer fits once the case has changed.
    clear();
  };
  // Takes a successful comparison, because demand, unit and outcomes exist only there. The entered
  // figures come from the form instead and keep the person's own notation, so '0,5' stays '0,5'
  // next to the formatted results.
  const textsOf = (comparison: Extract<SupplyComparisonResult, { ok: true }>): SupplyResultTexts => ({
    context: writer.context(supply, comparison.demand, comparison.unit),
    existing: writer.scenario(comparison.existing, comparison.unit),
    regional: writer.scenario(comparison.regional, comparison.unit),
    difference: writer.difference(comparison),
    interpretation: label('interpretation'),
    entered: { existing: writer.entered(supply.existing), regional: writer.entered(supply.regional) },
    titles: {
      context: label('function'),
      existing: label('existing'),
      regional: label('regional'),
      difference: label('difference'),
    },
  });
  const onSave = () =>
    save(() => {
      // Narrows the result for the lines below, which can't be typed without a successful
      // comparison.
      if (!result.ok) return refuse('supply-case');
      const texts = textsOf(result);
      // onCreate comes first and gets the map; without it, onCollect gets the trimmed name and one
      // plain text. With neither, the save action isn't offered at all.
      return onCreate ? onCreate(supplyToolResult(supply, texts)) : onCollect?.(supply.name.trim(), describe(texts));
    }, LABELS.saved);
  // Problems of shared fields are stored under the bare word, those of a figure under a path such
  // as 'existing.production'.
  const field = (word: SupplyText, kind: CaseFieldProps['kind'], className = '') => (
    <CaseField
      key={word}
      {...{ word, kind, className }}
      value={supply[word]}
      problem={problems.get(word)}
      onChange={(text) => change({ [word]: text })}
    />
  );
  /** The name of any field; those of a way of supply begin with its name. */
  const nameOf = (key: string): string =>
    key
      .split('.')
      .map((word) => label(word as CaseWord))
      .join(' · ');

  // Results vanish while the comparison fails, instead of showing old numbers beside changed
  // input. The figures of both ways are drawn from the same lists, so their fields and their order
  // are alike.
  return (
    <ToolFrame
      action="supply"
      family="Kalkora"
      className="vx-material-workbench"
      title={label('supplyTitle')}
      about={label('supplyIntro')}
      form={
        <>
          {supply.dataType === 'example' && <p className="vx-tool-note">{label('exampleNote')}</p>}
          <div className="vx-tool-fields">
            {field('name', 'name')}
            <DataTypeField value={supply.dataType} onChange={(dataType) => change({ dataType })} />
            {field('function', 'scope', 'vx-tool-wide')}
            {field('boundary', 'scope', 'vx-tool-wide')}
            {field('period', 'scope', 'vx-tool-wide')}
            {field('demand', 'number')}
            {field('unit', 'unit')}
          </div>
          {SUPPLY_SCENARIOS.map((scenario) => (
            <fieldset key={scenario} className="vx-supply-scenario">
              <legend className="k-h4">{label(scenario)}</legend>
              <div className="vx-tool-fields">
                {SUPPLY_FIGURES.map((figure) => (
                  <CaseField
                    key={figure}
                    word={figure}
                    kind="number"
                    isOptional={OPTIONAL_FIGURES.includes(figure)}
                    problem={problems.get(`${scenario}.${figure}`)}
                    value={supply[scenario][figure]}
                    onChange={(text) => change({ [scenario]: { ...supply[scenario], [figure]: text } })}
                  />
                ))}
                <CaseField
                  word="resources"
                  className="vx-tool-wide"
                  value={supply[`${scenario}Resources`]}
                  onChange={(text) => change({ [`${scenario}Resources`]: text })}
                />
                <CaseField
                  word="source"
                  className="vx-tool-wide"
                  value={supply[`${scenario}Source`]}
                  onChange={(text) => change({ [`${scenario}Source`]: text })}
                />
              </div>
            </fieldset>
          ))}
        </>
      }
    >
      {result.ok && (
        <div className="vx-tool-results" aria-live="polite">
          <div className="vx-supply-columns">
            {SUPPLY_SCENARIOS.map((scenario) => (
              <section key={scenario}>
                <h3 className="k-h4">{label(scenario)}</h3>
                <dl>
                  {writer.supplyValues(result[scenario], result.unit).map(([word, text]) => (
                    <div key={word}>
                      <dt>{label(word)}</dt>
                      <dd>
                        <bdi>{text}</bdi>
                      </dd>
                    </div>
                  ))}
                </dl>
              </section>
            ))}
          </div>
          <section>
            <h3 className="k-h4">{label('difference')}</h3>
            <p className="vx-supply-difference">{writer.difference(result)}</p>
          </section>
        </div>
      )}
      <ProblemNotice {...{ problems, nameOf }} />
      <p className="vx-tool-note">{label('interpretation')}</p>
      <ToolActions
        message={message}
        canSave={problems.size === 0}
        onSave={onCreate || onCollect ? onSave : undefined}
      />
      <ProjectLinks />
    </ToolFrame>
  );
}

/**
 * Joins finished texts into four blocks with a blank line between them, each headed by its title;
 * the interpretation ends the last one. It stands below the component, which works because it is
 * called on saving, long after the module has loaded.
 */
const describe = ({ titles, context, existing, regional, difference, interpretation }: SupplyResultTexts): string =>
  [
    `${titles.context}\n${context}`,
    `${titles.existing}\n${existing}`,
    `${titles.regional}\n${regional}`,
    `${titles.difference}\n${difference}\n\n${interpretation}`,
  ].join('\n\n');
