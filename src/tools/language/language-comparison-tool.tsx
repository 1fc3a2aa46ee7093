import { useEffect, useReducer, useRef } from 'react';
import { cutText } from '../../base/text';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { pickFiles } from '../../shell/files/pick-files';
import { saveJson } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon, IconButton } from '../../ui/icons/icon';
import { Fold } from '../../ui/pieces/fold';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import {
  COMPARISON_LANGUAGES,
  COMPARISON_LENGTHS,
  COMPARISON_LIMITS,
  type ComparisonLanguage,
  emptyMeaning,
  type MeaningComparison,
  validateComparison,
} from './comparison';
import { comparisonToolResult } from './comparison-result';
import { type ComparisonAction, changeComparison, openComparison } from './comparison-state';
import { DictionaryLookup } from './dictionary-lookup';
import './language.css';
import { MappingEditor } from './mapping-editor';
import { MeaningCard } from './meaning-card';
import { MeaningEditor } from './meaning-editor';
import { LanguagePairView } from './pair-view';

const COMPARISON_STORAGE_KEY = 'korvo_dictra_comparison_v1';
const FILE_NAME = 'Dictra-Sprachvergleich.json';

function readStored(): MeaningComparison | undefined {
  const stored = readStoredText(COMPARISON_STORAGE_KEY) ?? '';
  if (stored.length > COMPARISON_LIMITS.bytes) return undefined;
  try {
    return validateComparison(JSON.parse(stored));
  } catch {
    return undefined;
  }
}

/** Collects meanings in several languages, and how they correspond. */
export function LanguageComparisonTool({
  onCollect,
  onCreate,
}: Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>>) {
  const { p } = useLocale();
  const [state, dispatch] = useReducer(changeComparison, undefined, () => openComparison(readStored()));
  const { comparison, source, target, meaning } = state;
  const { message, setMessage, save, clear } = useToolMessage();
  const pair = LanguagePairView(comparison, source, target);
  const isFull = comparison.meanings.length >= COMPARISON_LIMITS.meanings;
  useStoredComparison(comparison);

  const change = (action: ComparisonAction) => {
    clear();
    dispatch(action);
  };
  const write = (language: ComparisonLanguage) => change({ type: 'write', meaning: emptyMeaning(language) });

  const collect = () =>
    save(() => {
      const result = comparisonToolResult(comparison);
      if (onCreate) onCreate(result);
      else onCollect?.(result.title, describeMeanings(comparison));
    }, TEXTS.saved);
  const exportFile = async () => {
    try {
      await saveJson(validateComparison(comparison), FILE_NAME, COMPARISON_LIMITS.bytes);
      setMessage({ text: TEXTS.exported });
    } catch {
      dispatch({ type: 'fail' });
    }
  };
  const importFile = async () => {
    const [file] = await pickFiles({ accept: 'application/json,.json' });
    if (!file) return;
    try {
      const value = validateComparison(file.size > COMPARISON_LIMITS.bytes ? undefined : JSON.parse(await file.text()));
      dispatch({ type: 'import', value });
      setMessage({ text: TEXTS.imported });
    } catch {
      dispatch({ type: 'fail' });
    }
  };

  const hasNothing = comparison.meanings.length === 0;
  const cannotLeave = hasNothing || !comparison.title.trim();
  const reached = new Set(pair.mappings.map(({ to }) => to.id));

  return (
    <ToolFrame
      action="language"
      family="Dictra"
      title={p(TEXTS.title)}
      about={p(TEXTS.intro)}
      form={
        <>
          <PanelField label={p(TEXTS.case)} className="">
            <input
              maxLength={COMPARISON_LENGTHS.title}
              value={comparison.title}
              onChange={({ target: field }) => change({ type: 'title', title: field.value })}
            />
          </PanelField>
          <div className="pair">
            <LanguageField
              label={p(TEXTS.source)}
              value={source}
              other={target}
              onChange={(next) => change({ type: 'languages', source: next, target })}
            />
            <IconButton
              name="swap"
              label={p(TEXTS.reverse)}
              onClick={() => change({ type: 'languages', source: target, target: source })}
            />
            <LanguageField
              label={p(TEXTS.target)}
              value={target}
              other={source}
              onChange={(next) => change({ type: 'languages', source, target: next })}
            />
          </div>
          <p className="k-small counts" aria-live="polite">
            {p(TEXTS.recorded)}:{' '}
            <b dir="ltr">
              {pair.sources.length} / {pair.targets.length}
            </b>
            <br />
            {p(TEXTS.links)}: <b>{pair.mappings.length}</b> · {p(TEXTS.noDirect)}: <b>{pair.none.length}</b>
            <br />
            {p(TEXTS.countNote)} {comparison.origin === 'example' && p(TEXTS.exampleNote)}
          </p>
          <div className="adding">
            <button type="button" className="k-button quiet" disabled={isFull} onClick={() => write(source)}>
              <Icon name="plus" />
              {p(TEXTS.addLeft)}
            </button>
            <button type="button" className="k-button quiet" disabled={isFull} onClick={() => write(target)}>
              <Icon name="plus" />
              {p(TEXTS.addRight)}
            </button>
          </div>
          <Fold title={p(TEXTS.dictionary)}>
            <DictionaryLookup
              comparison={comparison}
              onSense={(entry, sense) => change({ type: 'add-sense', entry, sense })}
            />
          </Fold>
          {meaning && (
            <MeaningEditor
              // Another meaning gets a new form, with the focus in its first field.
              key={`${meaning.id}${meaning.id ? '' : 'new'}`}
              meaning={meaning}
              onChange={(next) => dispatch({ type: 'write', meaning: next })}
              onSave={() => change({ type: 'save-meaning' })}
              onClose={() => change({ type: 'close-meaning' })}
            />
          )}
        </>
      }
    >
      {hasNothing && <p className="vx-tool-invalid">{p(TEXTS.empty)}</p>}
      {pair.sources.map((record) => (
        <MeaningCard
          key={record.id}
          meaning={record}
          mappings={pair.mappings.filter(({ from }) => from.id === record.id)}
          none={pair.none.filter(({ from }) => from === record.id)}
          change={change}
        />
      ))}
      {pair.targets
        .filter(({ id }) => !reached.has(id))
        .map((record) => (
          <MeaningCard key={record.id} meaning={record} change={change} />
        ))}
      {pair.sources.length > 0 && source !== target && <MappingEditor {...{ state, pair, change }} />}
      <p className="k-small">{p(TEXTS.limits)}</p>
      {state.invalid && (
        <p className="vx-tool-message" role="alert" data-wrong>
          {p(TEXTS.invalid)}
        </p>
      )}
      <ToolActions message={message} canSave={!cannotLeave} onSave={onCreate || onCollect ? collect : undefined}>
        <button type="button" className="k-button" disabled={cannotLeave} onClick={exportFile}>
          {p(TEXTS.export)}
        </button>
        <button type="button" className="k-button" onClick={importFile}>
          {p(TEXTS.import)}
        </button>
        <button type="button" className="k-button" onClick={() => change({ type: 'example' })}>
          {p(TEXTS.example)}
        </button>
        <button type="button" className="k-button" onClick={() => change({ type: 'clear' })}>
          {p(TEXTS.clear)}
        </button>
        {state.previous && (
          <button type="button" className="k-button" onClick={() => change({ type: 'undo' })}>
            {p(TEXTS.undo)}
          </button>
        )}
      </ToolActions>
    </ToolFrame>
  );
}

/** Stores each change. While the title is blank its last one is kept, since the next opening refuses a blank title. */
function useStoredComparison(comparison: MeaningComparison): void {
  const stored = useRef(comparison);
  const title = useRef(comparison.title);
  useEffect(() => {
    if (comparison === stored.current) return;
    stored.current = comparison;
    if (comparison.title.trim()) title.current = comparison.title;
    const text = JSON.stringify({ ...comparison, title: title.current });
    if (text.length <= COMPARISON_LIMITS.bytes) writeStoredText(COMPARISON_STORAGE_KEY, text);
  }, [comparison]);
}

interface LanguageFieldProps {
  label: string;
  value: ComparisonLanguage;
  /** The language of the other side can't be chosen. */
  other: ComparisonLanguage;
  onChange(language: ComparisonLanguage): void;
}

const LanguageField = ({ label, value, other, onChange }: LanguageFieldProps) => (
  <PanelField label={label} className="">
    <select value={value} onChange={({ target }) => onChange(target.value as ComparisonLanguage)}>
      {COMPARISON_LANGUAGES.map((language) => (
        <option key={language} value={language} disabled={language === other}>
          {LOCALE_NAMES[language]}
        </option>
      ))}
    </select>
  </PanelField>
);

const describeMeanings = ({ meanings }: MeaningComparison): string =>
  cutText(
    meanings
      .map(({ language, expression, definition, context, source }) =>
        [`${LOCALE_NAMES[language]} · ${expression}`, definition, context, source].filter(Boolean).join('\n'),
      )
      .join('\n\n'),
    10_000,
  );
