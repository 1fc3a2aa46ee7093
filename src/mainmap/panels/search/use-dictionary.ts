import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { LexicalSnapshot } from '../../../model/graph/word-model';
import type { DictionarySearchRow } from '../../../shell/dictionary/data-set';
import { lexicalSnapshotOf, loadDictionaryEntry } from '../../../shell/dictionary/entries';
import { searchDictionary } from '../../../shell/dictionary/search';

/** The pause in typing, in milliseconds, after which the dictionary is searched. */
const PAUSE = 140;

interface Answer {
  rows: readonly DictionarySearchRow[];
  status: 'idle' | 'loading' | 'unavailable';
}

const NOTHING: Answer = { rows: [], status: 'idle' };

/** Searches the dictionary while one types. Answers that come after the query has changed are dropped. */
export function useDictionary(query: string, onWord: (word: LexicalSnapshot) => void) {
  const [answer, setAnswer] = useState(NOTHING);
  const [attempt, setAttempt] = useState(0);
  const [picked, setPicked] = useState<DictionarySearchRow>();
  const task = useRef(0);
  const tell = useEffectEvent(onWord);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks again
  useEffect(() => {
    const current = ++task.current;
    setPicked(undefined);
    const show = (next: Answer) => {
      if (task.current === current) setAnswer(next);
    };
    show(query ? { rows: [], status: 'loading' } : NOTHING);
    const timer = setTimeout(() => {
      if (!query) return;
      searchDictionary(query).then(
        (rows) => show({ rows, status: 'idle' }),
        () => show({ rows: [], status: 'unavailable' }),
      );
    }, PAUSE);
    return () => {
      clearTimeout(timer);
      task.current++;
    };
  }, [query, attempt]);

  useEffect(() => {
    if (!picked) return;
    let isWanted = true;
    const finish = (status: Answer['status'], word?: LexicalSnapshot) => {
      if (!isWanted) return;
      setPicked(undefined);
      setAnswer(({ rows }) => ({ rows, status }));
      if (word) tell(word);
    };
    loadDictionaryEntry(picked[2])
      .then((entry) => lexicalSnapshotOf(entry, 0, picked[1]))
      .then(
        (word) => finish('idle', word),
        () => finish('unavailable'),
      );
    return () => {
      isWanted = false;
    };
  }, [picked]);

  const { rows, status } = answer;
  return {
    /** One for each written form. */
    forms: rows.filter(([, form], at) => rows.findIndex((other) => other[1] === form) === at),
    isLoading: status === 'loading' || picked !== undefined,
    isUnavailable: status === 'unavailable' && picked === undefined,
    retry: () => setAttempt(attempt + 1),
    /** Loads the entry of a form, preferably the one that has it as headword. */
    pick(row: DictionarySearchRow) {
      setPicked(rows.find(([, form, , isHeadword]) => form === row[1] && isHeadword === 1) ?? row);
    },
  };
}
