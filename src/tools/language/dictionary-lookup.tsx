/*
 * Renders a search form for German words, the rows it finds and the one entry that is open. A
 * submitted query fills the rows, pressing a row loads its entry, and a chosen sense goes to the
 * parent through onSense. Searches and entry loads share one request counter, busy flag and
 * message, so a newer request of either kind replaces an older one. The comparison is only read
 * here, to decide which senses can still be added.
 */
import { useEffect, useRef, useState } from 'react';
import type { LocalizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { WORD_CLASS_NAMES } from '../../content/workshop/word-class-names';
import { wiktionaryUrl } from '../../model/graph/word-model';
import type { DictionaryEntryRow, DictionarySearchRow } from '../../shell/dictionary/data-set';
import { loadDictionaryEntry } from '../../shell/dictionary/entries';
import { searchDictionary } from '../../shell/dictionary/search';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { COMPARISON_LIMITS, type MeaningComparison } from './comparison';
import { hasSense } from './comparison-state';

interface DictionaryLookupProps {
  comparison: MeaningComparison;
  /**
   * The sense is a position in the entry's own list of senses, counted from 0.
   */
  onSense(entry: DictionaryEntryRow, sense: number): void;
}

const MOST_ROWS = 10;
/**
 * Senses beyond the twelfth aren't shown, so they can't be chosen here.
 */
const MOST_SENSES = 12;

/** Finds German words and takes over their meanings. */
export function DictionaryLookup({ comparison, onSense }: DictionaryLookupProps) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  const [rows, setRows] = useState<readonly DictionarySearchRow[]>();
  const [entry, setEntry] = useState<DictionaryEntryRow>();
  const [isBusy, setBusy] = useState(false);
  const [message, setMessage] = useState<LocalizedText>();
  // A ref rather than state: a closure that is still waiting must read the newest number, and
  // counting up needs no new render.
  const request = useRef(0);
  // Leaving the component counts as a newer request, so an answer that is still under way sets no
  // state afterwards.
  useEffect(
    () => () => {
      request.current++;
    },
    [],
  );

  /** Only the answer to the latest request counts. */
  const ask = async <T,>(question: Promise<T>, onAnswer: (answer: T) => void, onFailed: () => void) => {
    // The number is taken before the wait. If a search takes 1 and a second one takes 2, the first
    // answer finds 1 against 2 and is dropped, whichever arrives first.
    const current = ++request.current;
    setBusy(true);
    setMessage(undefined);
    try {
      const answer = await question;
      if (current === request.current) onAnswer(answer);
    } catch {
      // An outdated failure must neither empty the rows nor show an error over the newer request.
      // The finally block still runs after this return and makes its own check.
      if (current !== request.current) return;
      onFailed();
      setMessage(TEXTS.lookupError);
    } finally {
      // An older request that ends leaves the flag set, or the row buttons would become usable
      // while the newer one is still running.
      if (current === request.current) setBusy(false);
    }
  };
  const search = () => {
    // The open entry closes at once, while the old rows stay, disabled, until the answer comes. A
    // failed search empties them, and its error message then takes precedence over the one for no
    // results.
    setEntry(undefined);
    void ask(searchDictionary(query, MOST_ROWS), setRows, () => setRows([]));
  };

  return (
    <div className="lookup">
      <form
        onSubmit={(event) => {
          event.preventDefault();
          if (query.trim()) search();
        }}
      >
        <PanelField label={p(TEXTS.query)}>
          <input type="search" maxLength={120} value={query} onChange={({ target }) => setQuery(target.value)} />
        </PanelField>
        {/* Another search may begin before the answer: the last one counts. */}
        <button type="submit" className="k-button quiet" aria-label={p(TEXTS.search)} disabled={!query.trim()}>
          {isBusy ? '…' : p(TEXTS.search)}
        </button>
      </form>
      {rows && rows.length > 0 && (
        <div className="rows" lang="de" dir="ltr">
          {rows.map((row) => (
            <button
              key={row[2]}
              type="button"
              className="k-chip"
              aria-pressed={entry?.[0] === row[2]}
              disabled={isBusy}
              onClick={() => ask(loadDictionaryEntry(row[2]), setEntry, () => {})}
            >
              {row[1]}
            </button>
          ))}
        </div>
      )}
      {(message || (rows?.length === 0 && !isBusy)) && (
        <p className="vx-tool-message" role="status">
          {p(message ?? TEXTS.noResults)}
        </p>
      )}
      {entry && <Entry {...{ entry, comparison, onSense }} />}
    </div>
  );
}

function Entry({ entry, comparison, onSense }: DictionaryLookupProps & { entry: DictionaryEntryRow }) {
  const { p } = useLocale();
  const [, word, pos, senses] = entry;
  // A word class without a name of its own is shown as the raw value from the entry.
  const wordClass = ownValue(WORD_CLASS_NAMES, pos);
  const isFull = comparison.meanings.length >= COMPARISON_LIMITS.meanings;
  return (
    <div className="entry">
      <header>
        <h3 className="k-h4">
          <bdi lang="de">{word}</bdi> · {wordClass ? p(wordClass) : pos}
        </h3>
        <a className="k-small" href={wiktionaryUrl(word)} target="_blank" rel="noreferrer" dir="ltr">
          Wiktionary · CC BY-SA 4.0 ↗
        </a>
      </header>
      {senses.length === 0 && <p className="k-small">{p(TEXTS.noSenses)}</p>}
      <ol>
        {senses.slice(0, MOST_SENSES).map(([meaning, label], sense) => {
          // The slice starts at 0, so this index is also the position in the full list, which both
          // hasSense and onSense rely on.
          const isAdded = hasSense(comparison, entry, sense);
          return (
            <li key={sense}>
              <div lang="de" dir="ltr">
                <p className="k-read">{meaning}</p>
                {label && <p className="k-small">{label}</p>}
              </div>
              <button
                type="button"
                className="k-button quiet"
                disabled={isAdded || isFull}
                onClick={() => onSense(entry, sense)}
              >
                {p(isAdded ? TEXTS.added : TEXTS.addSense)}
              </button>
            </li>
          );
        })}
      </ol>
    </div>
  );
}
