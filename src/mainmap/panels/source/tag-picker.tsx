import { useEffect, useRef, useState } from 'react';
import { joinTags, splitTags } from '../../../base/text';
import { MAP_LABELS } from '../../../content/texts/map-labels';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { searchFunctionDefinitions } from '../../../model/graph/search-definitions';
import type { DictionarySearchRow } from '../../../shell/dictionary/data-set';
import { lexicalSnapshotOf, loadDictionaryEntry } from '../../../shell/dictionary/entries';
import { searchDictionary } from '../../../shell/dictionary/search';
import { useLocale } from '../../../shell/language/locale';
import { SearchInput } from '../../../ui/fields/search-input';
import { Icon } from '../../../ui/icons/icon';
import { WordGlyph } from '../../../ui/icons/word-glyph';
import { Chip } from '../../../ui/pieces/chip';
import { Fold } from '../../../ui/pieces/fold';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import './tag-picker.css';

interface TagPickerProps {
  /** Tags as an element stores them. */
  value: string;
  onChange(value: string): void;
}

/** Tags of an element, with suggestions from the concepts and the dictionary. */
export function TagPicker({ value, onChange }: TagPickerProps) {
  const { p } = useLocale();
  const tags = splitTags(value);
  // A word takes a while to load, and others may be added meanwhile.
  const { add } = useStableCallbacks({ add: (tag: string) => onChange(joinTags([...tags, tag])) });
  return (
    <Fold title={p(SEARCH_PANEL_TEXTS.tags)} note={tags.join(', ')} className="vx-tag-picker">
      {tags.length > 0 && (
        <div className="tags">
          {tags.map((tag, index) => (
            <Chip
              key={index}
              aria-label={`${p(MAP_LABELS.remove)} · ${tag}`}
              onClick={() => onChange(joinTags(tags.filter((other) => other !== tag)))}
            >
              <WordGlyph />
              <bdi>{tag}</bdi>
              <Icon name="close" size={16} />
            </Chip>
          ))}
        </div>
      )}
      <TagSearch onAdd={add} />
    </Fold>
  );
}

const PAUSE_MS = 180;
const MOST_WORDS = 8;
const MOST_CONCEPTS = 6;

function TagSearch({ onAdd }: { onAdd(tag: string): void }) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  const [meaning, setMeaning] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  const words = useDictionaryWords(query);
  const add = (tag: string, explanation: string) => {
    onAdd(tag);
    // What was typed since then is for the next one.
    setQuery((typed) => (typed === query ? '' : typed));
    setMeaning(explanation);
  };
  const addWord = async ([, form, entry]: DictionarySearchRow) => {
    setIsBusy(true);
    try {
      const word = lexicalSnapshotOf(await loadDictionaryEntry(entry), 0, form);
      if (isShown.current) add(word.word, word.meaning);
    } catch {
      // Without the dictionary the word has no meaning here, but it's a tag all the same.
      if (isShown.current) add(form, '');
    }
    setIsBusy(false);
  };
  return (
    <>
      <SearchInput
        className="k-input"
        label={p(SEARCH_PANEL_TEXTS.dictionary)}
        maxLength={120}
        query={query}
        onQuery={setQuery}
      />
      <div className="tags">
        {searchFunctionDefinitions(query)
          .slice(0, MOST_CONCEPTS)
          .map(({ id, title, definition }) => (
            <Chip key={id} onClick={() => add(p(title), p(definition))}>
              {p(title)}
            </Chip>
          ))}
        {words.map((row) => (
          <Chip key={row[2]} disabled={isBusy} onClick={() => void addWord(row)}>
            <WordGlyph />
            <bdi>{row[1]}</bdi>
          </Chip>
        ))}
      </div>
      {meaning && (
        <p className="k-small" role="status" dir="auto">
          {meaning}
        </p>
      )}
    </>
  );
}

/** Words that begin with the query, after a pause in typing. */
function useDictionaryWords(query: string): readonly DictionarySearchRow[] {
  const [found, setFound] = useState<{ query: string; rows: readonly DictionarySearchRow[] }>();
  useEffect(() => {
    if (!query.trim()) return undefined;
    let isCurrent = true;
    const pause = setTimeout(() => {
      searchDictionary(query, MOST_WORDS).then(
        (rows) => isCurrent && setFound({ query, rows }),
        () => {},
      );
    }, PAUSE_MS);
    return () => {
      isCurrent = false;
      clearTimeout(pause);
    };
  }, [query]);
  return found?.query === query ? found.rows : [];
}
