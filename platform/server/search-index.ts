import { searchForm } from '../../src/base/text';
import type { AtlasEntry } from '../../src/model/catalogue/atlas-entry';
import type { Run, Select } from './statements';

const INDEXES = ['post_text', 'person_text'];

/**
 * SQLite's full-text index of posts and of people's names. What belongs to a deleted row goes with it; `indexPost` and
 * `indexPerson` do the rest.
 */
export function createSearchIndex(run: Run, select: Select): void {
  const options = "tokenize = 'trigram case_sensitive 1'";
  run(`CREATE VIRTUAL TABLE post_text USING fts5 (text, source, ${options})`);
  run(`CREATE VIRTUAL TABLE person_text USING fts5 (author UNINDEXED, text, ${options})`);
  setErasure(run, true);
  run('CREATE TRIGGER forget_post AFTER DELETE ON post BEGIN DELETE FROM post_text WHERE rowid = old.number; END');
  run('CREATE TRIGGER forget_person AFTER DELETE ON account BEGIN DELETE FROM person_text WHERE author = old.id; END');

  const posts = select<{ id: string; entry: string; name: string }>(
    'SELECT post.id, entry, name FROM post JOIN account ON account.id = author',
  );
  for (const { id, entry, name } of posts) indexPost(run, id, JSON.parse(entry), name);
  const people = select<{ id: string; name: string }>('SELECT id, name FROM account WHERE name IS NOT NULL');
  for (const { id, name } of people) {
    run('INSERT INTO person_text (author, text) VALUES (?, ?)', id, indexedText(name));
  }
}

/** Without erasure, an index keeps the letters of what is deleted. */
function setErasure(run: Run, isOn: boolean): void {
  for (const index of INDEXES) run(`INSERT INTO ${index} (${index}, rank) VALUES ('secure-delete', ?)`, isOn);
}

/** Erasing one post from the index takes milliseconds. For many it is faster to write the index anew, without them. */
const MANY_POSTS = 50;

/** Deletes or changes the given number of posts in the index. */
export function changeIndexed(run: Run, posts: number, action: () => void): void {
  if (posts < MANY_POSTS) return action();
  setErasure(run, false);
  action();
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
  run('DELETE FROM person_text WHERE author = ?', id);
  run('INSERT INTO person_text (author, text) VALUES (?, ?)', id, text);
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
  return padded.map((word) => `"${word.replaceAll('"', '""')}"`).join(' ');
}
