/*
 * Runs the comparison tool around one reducer state, which holds the comparison, the chosen pair
 * of languages and the unfinished meaning and mapping. The state opens from two storage keys and
 * is written back to them as it changes. Most user actions pass through change, which clears the
 * old message and offers a way back when something would be lost. What the page shows of the two
 * languages is derived from the state on each render. Import and export both go through
 * validateComparison, so a file must meet the same rules in either direction.
 */
import { useMemo, useReducer, useState } from 'react';
import { cutText } from '../../base/text';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { pickFiles } from '../../shell/files/pick-files';
import { saveJson } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon, IconButton } from '../../ui/icons/icon';
import { Fold } from '../../ui/pieces/fold';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { changeWithWayBack, readStoredForm, useStoredChanges } from '../public-tool/use-stored-form';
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
import {
  type ComparisonAction,
  type ComparisonDraft,
  type ComparisonState,
  changeComparison,
  meaningProblems,
  openComparison,
  takesAway,
  withWholeTitle,
} from './comparison-state';
import { DictionaryLookup } from './dictionary-lookup';
import './language.css';
import { MappingEditor } from './mapping-editor';
import { MeaningCard } from './meaning-card';
import { MeaningEditor } from './meaning-editor';
import { LanguagePairView } from './pair-view';

/**
 * Work already stored is found only under this exact key, so another key would open the tool
 * without it.
 */
const COMPARISON_STORAGE_KEY = 'korvo_dictra_comparison_v1';
const FILE_NAME = 'Dictra-Sprachvergleich.json';

/**
 * Unfinished input has its own key because validateComparison would refuse it as part of a
 * comparison, for example a meaning with an empty definition.
 */
const DRAFT_STORAGE_KEY = 'korvo_dictra_draft_v1';

/**
 * Missing, broken and refused data all end as undefined, so a bad stored value can't keep the tool
 * from opening.
 */
function readStored(): MeaningComparison | undefined {
  try {
    return validateComparison(readStoredForm(COMPARISON_STORAGE_KEY, COMPARISON_LIMITS.bytes));
  } catch {
    return undefined;
  }
}

/**
 * Only the comparison has passed validateComparison at this point. The draft goes to
 * openComparison as it was read.
 */
const openStored = (): ComparisonState => openComparison(readStored(), readStoredForm(DRAFT_STORAGE_KEY));

/** Stores the comparison, and beside it what isn't part of it yet. Returns both by the keys under which they are. */
function useStoredComparison(state: ComparisonState, follow: () => void) {
  const { source, target, meaning, mapping } = state;
  // The draft stays the same object until one of its four parts changes, so typing in the title
  // alone doesn't produce a new one.
  const draft = useMemo(
    (): ComparisonDraft => ({ source, target, meaning, mapping }),
    [source, target, meaning, mapping],
  );
  // The next opening refuses a blank title.
  const { comparison } = withWholeTitle(state);
  // The stored title can differ from the one in the field: while the field is blank, the state
  // keeps the blank and storage gets the title from withWholeTitle.
  useStoredChanges(COMPARISON_STORAGE_KEY, comparison, follow, COMPARISON_LIMITS.bytes);
  useStoredChanges(DRAFT_STORAGE_KEY, draft, follow);
  return { [COMPARISON_STORAGE_KEY]: comparison, [DRAFT_STORAGE_KEY]: draft };
}

/** Collects meanings in several languages, and how they correspond. */
export function LanguageComparisonTool({
  onCollect,
  onCreate,
}: Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>>) {
  const { p, locale } = useLocale();
  const [state, dispatch] = useReducer(changeComparison, undefined, openStored);
  const { comparison, source, target, meaning } = state;
  // Keeps the meaning that was open at the start, since useState ignores later values. The editor
  // counts as restored only while the current meaning is this very object, so an edit that makes a
  // new object ends it.
  const [restored] = useState(meaning);
  const { message, setMessage, save, clear } = useToolMessage();
  // Called as a plain function, not rendered as an element. In its mappings, from and to are whole
  // meanings, whereas in its none list from is just an id, which is why the cards below compare
  // them differently.
  const pair = LanguagePairView(comparison, source, target);
  // With 36 meanings both buttons for a new one are disabled, as one more would make
  // validateComparison refuse the whole comparison.
  const isFull = comparison.meanings.length >= COMPARISON_LIMITS.meanings;
  // Following reads both keys again and replaces comparison and draft together, so they stay a
  // matching pair.
  const stored = useStoredComparison(state, () => dispatch({ type: 'follow', stored: openStored() }));

  // Typing in the meaning editor and leaving the title field call dispatch directly instead, so
  // they neither clear the message nor offer a way back.
  const change = (action: ComparisonAction) => {
    clear();
    // The check needs the state from before the action, so it has to come ahead of dispatch.
    if (!takesAway(state, action)) return dispatch(action);
    // The expression is looked up before the removal, while the meaning is still in the list.
    // Other actions give false and an unknown id gives undefined, and both lead to the empty
    // object below.
    const removed = action.type === 'remove-meaning' && comparison.meanings.find(({ id }) => id === action.id);
    changeWithWayBack(stored, () => dispatch(action), removed ? { removed: removed.expression } : {});
  };
  // The empty id marks the meaning as new. It stays in the draft, outside the comparison, until it
  // is saved.
  const write = (language: ComparisonLanguage) => change({ type: 'write', meaning: emptyMeaning(language) });

  // onCreate takes precedence and receives the structured result. Otherwise onCollect gets only
  // the title and a plain text of the meanings. With neither, the save action isn't passed on at
  // all.
  const collect = () =>
    save(() => {
      const result = comparisonToolResult(comparison, locale);
      return onCreate ? onCreate(result) : onCollect?.(result.title, describeMeanings(comparison));
    }, TEXTS.saved);
  const exportFile = async () => {
    clear();
    try {
      // Validation also trims the texts. It stands inside the try, so a refusal shows the same
      // message as a failed save.
      await saveJson(validateComparison(comparison), FILE_NAME, COMPARISON_LIMITS.bytes);
      setMessage({ text: TEXTS.exported });
    } catch {
      setMessage({ text: TOOL_LABELS.failed, isWrong: true });
    }
  };
  const importFile = async () => {
    const [file] = await pickFiles({ accept: 'application/json,.json' });
    // Closing the file picker without a choice changes nothing and shows no message.
    if (!file) return;
    try {
      // The size is checked before the file is read. One of 300,001 bytes is passed on as
      // undefined, which validateComparison refuses, so it ends in the same message as broken
      // JSON.
      const value = validateComparison(file.size > COMPARISON_LIMITS.bytes ? undefined : JSON.parse(await file.text()));
      change({ type: 'import', value });
      // Must follow change, which clears the message.
      setMessage({ text: TEXTS.imported });
    } catch {
      setMessage({ text: TEXTS.wrongFile, isWrong: true });
    }
  };

  const hasNothing = comparison.meanings.length === 0;
  // Guards both saving and exporting. A title of spaces counts as blank here, just as it does in
  // validateComparison.
  const cannotLeave = hasNothing || !comparison.title.trim();
  // Target meanings that a mapping leads to are shown through the card of their source. If
  // m-en-seat is in this set, it gets no card of its own, while the other targets do.
  const reached = new Set(pair.mappings.map(({ to }) => to.id));

  return (
    <ToolFrame
      action="language"
      family="Dictra"
      title={p(TEXTS.title)}
      about={p(TEXTS.intro)}
      form={
        <>
          <PanelField label={p(TEXTS.case)}>
            <input
              maxLength={COMPARISON_LENGTHS.title}
              value={comparison.title}
              onChange={({ target: field }) => change({ type: 'title', title: field.value })}
              onBlur={() => dispatch({ type: 'leave-title' })}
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
              key={meaning.id || 'new'}
              meaning={meaning}
              problems={meaningProblems(comparison, meaning)}
              isRestored={meaning === restored}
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

interface LanguageFieldProps {
  label: string;
  value: ComparisonLanguage;
  /** The language of the other side can't be chosen. */
  other: ComparisonLanguage;
  onChange(language: ComparisonLanguage): void;
}

/**
 * The cast holds because the options are made from COMPARISON_LANGUAGES alone. Disabling the other
 * side's language keeps the pair distinct, as a mapping within one language is refused. To
 * exchange the two, the swap button sets both at once.
 */
const LanguageField = ({ label, value, other, onChange }: LanguageFieldProps) => (
  <PanelField label={label}>
    <select value={value} onChange={({ target }) => onChange(target.value as ComparisonLanguage)}>
      {COMPARISON_LANGUAGES.map((language) => (
        <option key={language} value={language} disabled={language === other}>
          {LOCALE_NAMES[language]}
        </option>
      ))}
    </select>
  </PanelField>
);

/**
 * Each meaning becomes a block of lines with a blank line between blocks. Empty parts are dropped,
 * so a meaning without context and source takes two lines, not four. Mappings and modelUse are
 * left out, and the whole text is limited to 10,000.
 */
const describeMeanings = ({ meanings }: MeaningComparison): string =>
  cutText(
    meanings
      .map(({ language, expression, definition, context, source }) =>
        [`${LOCALE_NAMES[language]} · ${expression}`, definition, context, source].filter(Boolean).join('\n'),
      )
      .join('\n\n'),
    10_000,
  );
