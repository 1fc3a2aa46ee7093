import { searchForm, withTypedUmlauts } from '../../../src/base/search-text';
import type { AtlasEntry } from '../../../src/model/catalogue/atlas-entry';
import type { Run, Select } from './statements';

const INDEXES = ['post_text', 'person_text'];

/**
 * SQLite's full-text index of posts and of people's names. What belongs to a deleted row goes with it; `indexPost` and
 * `indexPerson` do the rest.
 */
export function createSearchIndex(run: Run, select: Select): void {
  const options = "tokenize = 'trigram case_sensitive 1'";
  run(`CREATE VIRTUAL TABLE post_text USING fts5 (text, source, ${options})`);
  run(`CREATE VIRTUAL TABLE person_text USING fts5 (text, ${options})`);
  setErasure(run, true);
  run(`CREATE TABLE person (
    number INTEGER PRIMARY KEY,
    author TEXT NOT NULL UNIQUE REFERENCES account (id) ON DELETE CASCADE
  ) STRICT`);
  for (const table of ['post', 'person']) {
    run(`CREATE TRIGGER forget_${table} AFTER DELETE ON ${table} BEGIN
      DELETE FROM ${table}_text WHERE rowid = old.number;
    END`);
  }

  const people = select<{ id: string; name: string }>('SELECT id, name FROM account WHERE name IS NOT NULL');
  for (const { id, name } of people) indexPerson(run, id, name);
  const posts = select<{ id: string; entry: string; name: string }>(
    'SELECT post.id, entry, name FROM post JOIN account ON account.id = author',
  );
  for (const { id, entry, name } of posts) indexPost(run, id, JSON.parse(entry), name);
}

/** Without erasure, an index keeps the letters of what is deleted. */
function setErasure(run: Run, isOn: boolean): void {
  const value = isOn ? 1 : 0;
  for (const index of INDEXES) run(`INSERT INTO ${index} (${index}, rank) VALUES ('secure-delete', ${value})`);
}

/** Erasing so many letters takes as long as writing an index of 10,000 posts anew, without them. */
const MANY_LETTERS = 20_000;

/** Deletes or changes posts in the index that have so many letters together. */
export function changeIndexed(run: Run, letters: number, action: () => void): void {
  const isWrittenAnew = letters > MANY_LETTERS;
  if (isWrittenAnew) setErasure(run, false);
  action();
  if (!isWrittenAnew) return;
  for (const index of INDEXES) run(`INSERT INTO ${index} (${index}) VALUES ('optimize')`);
  setErasure(run, true);
}

/** Lets the search find a new post, also by the name of its author. */
export function indexPost(
  run: Run,
  id: string,
  { title, body }: Pick<AtlasEntry, 'title' | 'body'>,
  authorName: string,
): void {
  const [text, source] = [`${title} ${body}`, authorName].map(indexedText);
  run('INSERT INTO post_text (rowid, text, source) SELECT number, ?, ? FROM post WHERE id = ?', text!, source!, id);
}

/** Lets the search find somebody by their new name, and with them their posts. */
export function indexPerson(run: Run, id: string, name: string): void {
  const text = indexedText(name);
  run('INSERT INTO person (author) VALUES (?) ON CONFLICT DO NOTHING', id);
  run('INSERT OR REPLACE INTO person_text (rowid, text) SELECT number, ? FROM person WHERE author = ?', text, id);
  run('UPDATE post_text SET source = ? WHERE rowid IN (SELECT number FROM post WHERE author = ?)', text, id);
}

/**
 * The index finds any three characters in a row. So that it also finds one or two at the beginning of a word, the text
 * ends with all such beginnings, each after two spaces.
 */
function indexedText(given: string): string {
  const text = searchForm(given);
  const beginnings = Array.from(text.matchAll(/(?<![\p{L}\p{N}])(?=(\S{1,2}))/gu), ([, beginning]) => `  ${beginning}`);
  return text + [...new Set(beginnings)].join('');
}

/** The query for texts in which every word occurs, short ones at the beginning of another. Takes words in search form. */
export function indexQuery(words: readonly string[]): string {
  const padded = words.map((word) => ' '.repeat(Math.max(0, 3 - [...word].length)) + word);
  // Short ones are compared faster, and are often enough to pass over a text.
  const sorted = padded.sort((a, b) => a.length - b.length);
  const either = (word: string) => [...new Set([word, withTypedUmlauts(word)])].map(quoted).join(' OR ');
  return sorted.map((word) => `(${either(word)})`).join(' AND ');
}

const quoted = (word: string): string => `"${word.replaceAll('"', '""')}"`;
