import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import {
  type DictionaryEntryRow,
  type DictionaryIndex,
  type DictionarySense,
  entryFile,
  searchFile,
} from '../../src/shell/dictionary/data-set';
import { licenceNote, type Sources, sourceRecord } from './description';
import { LookupRows } from './lookup-rows';
import { buildSearchTree } from './search-tree';

export interface NewEntry {
  word: string;
  /** Id of a word class. */
  pos: string;
  senses: readonly DictionarySense[];
  /** Further written forms that lead to the entry. */
  forms: Iterable<string>;
}

interface Options {
  /** Nouns that get the first entry numbers, in this order, so that others can refer to them. */
  firstWords: readonly string[];
  /** The most rows of a search file. */
  leafSize?: number;
}

/** What the data set contains, as its own description tells. */
export interface Counts {
  entries: number;
  senses: number;
  lookupLinks: number;
  formLinks: number;
  refusedForms: number;
  withoutSense: number;
  words: number;
  forms: number;
  byWordClass: Record<string, number>;
}

const CHUNK_SIZE = 1024;

/** Writes a dictionary in the format that the app reads. Entries are added one by one and not kept in memory. */
export class DataSetWriter {
  /** Complete after `finish`. The caller moves it to its place. */
  readonly folder: string;
  private readonly files: Record<string, { bytes: number; sha256: string }> = {};
  private readonly lookup: LookupRows;
  private readonly leafSize: number;
  /** Numbers of the first words that haven't appeared yet. */
  private readonly reserved: Map<string, number>;
  /** The first chunk stays open until the end, since it holds the reserved entries. */
  private readonly firstChunk: DictionaryEntryRow[] = [];
  private chunk: DictionaryEntryRow[] = [];
  private readonly counts: Counts = {
    entries: 0,
    senses: 0,
    lookupLinks: 0,
    formLinks: 0,
    refusedForms: 0,
    withoutSense: 0,
    words: 0,
    forms: 0,
    byWordClass: {},
  };

  /** Writes into a new folder beside the target, so that a move is enough to replace the target. */
  constructor(target: string, { firstWords, leafSize = 6000 }: Options) {
    if (firstWords.length >= CHUNK_SIZE) throw new RangeError('Too many first words');
    mkdirSync(dirname(target), { recursive: true });
    this.folder = mkdtempSync(`${target}.new-`);
    this.lookup = new LookupRows(join(this.folder, 'rows'));
    this.leafSize = leafSize;
    this.reserved = new Map(firstWords.map((word, index) => [word, index + 1]));
    this.counts.entries = firstWords.length;
  }

  get entries(): number {
    return this.counts.entries;
  }

  /** Whether an entry takes one of the reserved numbers, so that it doesn't add to their count. */
  isReserved({ word, pos }: Pick<NewEntry, 'word' | 'pos'>): boolean {
    return pos === 'noun' && this.reserved.has(word);
  }

  add(entry: NewEntry): void {
    const { word, pos, senses, forms } = entry;
    const isReserved = this.isReserved(entry);
    const id = isReserved ? this.reserved.get(word)! : ++this.counts.entries;
    if (isReserved) this.reserved.delete(word);
    this.addRow([id, word, pos, senses]);

    const { counts } = this;
    counts.senses += senses.length;
    if (!senses.length) counts.withoutSense++;
    counts.byWordClass[pos] = (counts.byWordClass[pos] ?? 0) + 1;
    if (this.lookup.add(word, id, true, senses.length > 0)) counts.lookupLinks++;
    for (const form of new Set(forms)) {
      if (form === word) continue;
      if (this.lookup.add(form, id, false, senses.length > 0)) counts.formLinks++;
      else counts.refusedForms++;
    }
  }

  private addRow(row: DictionaryEntryRow): void {
    const [id] = row;
    if (id < CHUNK_SIZE) {
      this.firstChunk.push(row);
      return;
    }
    this.chunk.push(row);
    if (id % CHUNK_SIZE === CHUNK_SIZE - 1) this.closeChunk(id);
  }

  private closeChunk(lastId: number): void {
    if (this.chunk.length) this.write(entryFile(Math.floor(lastId / CHUNK_SIZE)), this.chunk);
    this.chunk = [];
  }

  finish(sources: Sources): Counts {
    for (const word of [...this.reserved.keys()]) this.add({ word, pos: 'noun', senses: [], forms: [] });
    this.closeChunk(this.counts.entries);
    this.write(
      entryFile(0),
      this.firstChunk.sort((a, b) => a[0] - b[0]),
    );

    const { counts } = this;
    counts.lookupLinks += counts.formLinks;
    const tree = buildSearchTree(this.countedRows(), this.leafSize, (prefix, rows) =>
      this.write(searchFile(prefix), rows),
    );
    rmSync(join(this.folder, 'rows'), { recursive: true, force: true });

    this.write('source.json', sourceRecord(sources, counts));
    this.write('QUELLEN-UND-LIZENZEN.txt', licenceNote(sources));
    const index: DictionaryIndex = {
      version: 1,
      dataset: 'de-0.2',
      sourceDump: sources.dumpDate,
      entries: counts.entries,
      senses: counts.senses,
      lookupLinks: counts.lookupLinks,
      entryChunkSize: CHUNK_SIZE,
      ...tree,
      files: this.files,
    };
    writeFileSync(join(this.folder, 'index.json'), JSON.stringify(index));
    return counts;
  }

  private *countedRows() {
    for (const list of this.lookup.byPrefix()) {
      const [, rows] = list;
      this.counts.words += new Set(rows.filter((row) => row.isHeadword).map((row) => row.form)).size;
      this.counts.forms += new Set(rows.map((row) => row.form)).size;
      yield list;
    }
  }

  /** Removes what was written so far. */
  discard(): void {
    rmSync(this.folder, { recursive: true, force: true });
  }

  private write(name: string, content: unknown): void {
    const text = typeof content === 'string' ? content : JSON.stringify(content, null, name === 'source.json' ? 2 : 0);
    const bytes = name.endsWith('.gz') ? gzipSync(text) : Buffer.from(text);
    const path = join(this.folder, name);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, bytes);
    this.files[name] = { bytes: bytes.length, sha256: createHash('sha256').update(bytes).digest('hex') };
  }
}
