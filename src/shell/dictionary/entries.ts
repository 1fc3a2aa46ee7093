import { cutText } from '../../base/text';
import { type LexicalSnapshot, validateLexicalSnapshot } from '../../model/graph/word-model';
import { type DictionaryEntryRow, entryFile } from './data-set';
import { loadDictionaryFile, loadDictionaryIndex } from './load-file';

export async function loadEntryChunk(chunk: number): Promise<readonly DictionaryEntryRow[]> {
  const { entries, entryChunkSize } = await loadDictionaryIndex();
  if (!Number.isInteger(chunk) || chunk < 0 || chunk > Math.floor(entries / entryChunkSize)) {
    throw new Error('dictra-chunk');
  }
  return loadDictionaryFile(entryFile(chunk));
}

export async function loadDictionaryEntry(id: number): Promise<DictionaryEntryRow> {
  const { entryChunkSize } = await loadDictionaryIndex();
  const rows = await loadEntryChunk(Math.floor(id / entryChunkSize));
  const row = rows.find(([entry]) => entry === id);
  if (!row) throw new Error('dictra-entry');
  return row;
}

const MOST_MEANING = 4000;

/** The copy of an entry that elements keep, with one of its senses. */
export function lexicalSnapshotOf(row: DictionaryEntryRow, sense = 0, form = row[1]): LexicalSnapshot {
  const [entry, word, pos, senses] = row;
  const [meaning = '', senseLabel = ''] = senses[sense] ?? [];
  return validateLexicalSnapshot({
    dataset: 'de-0.2',
    entry,
    word,
    form,
    pos,
    sense,
    meaning: cutText(meaning, MOST_MEANING),
    senseLabel,
    excerpt: meaning.length > MOST_MEANING,
  });
}
