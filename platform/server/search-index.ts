import { searchForm } from '../../src/base/text';
import type { AtlasEntry } from '../../src/model/catalogue/atlas-entry';
import type { Run, Select, Value } from './statements';

/**
 * SQLite's full-text index of posts and of people's names, in the search form of texts. It finds any three letters in a row. What
 * belongs to a deleted row goes with it; `indexPost` and `indexPerson` do the rest.
 */
export function createSearchIndex(run: Run, select: Select): void {
  const options = "tokenize = 'trigram case_sensitive 1'";
  run(`CREATE VIRTUAL TABLE post_text USING fts5 (text, source, ${options})`);
  run(`CREATE VIRTUAL TABLE person_text USING fts5 (author UNINDEXED, text, ${options})`);
  // Without this, the index would keep the letters of what is deleted.
  for (const index of Object.keys(TEXTS)) run(`INSERT INTO ${index} (${index}, rank) VALUES ('secure-delete', 1)`);
  run('CREATE TRIGGER forget_post AFTER DELETE ON post BEGIN DELETE FROM post_text WHERE rowid = old.number; END');
  run('CREATE TRIGGER forget_person AFTER DELETE ON account BEGIN DELETE FROM person_text WHERE author = old.id; END');

  const posts = select<{ id: string; entry: string; name: string }>(
    'SELECT post.id, entry, name FROM post JOIN account ON account.id = author',
  );
  for (const { id, entry, name } of posts) indexPost(run, id, JSON.parse(entry), name);
  const people = select<{ id: string; name: string }>('SELECT id, name FROM account WHERE name IS NOT NULL');
  for (const { id, name } of people) {
    run('INSERT INTO person_text (author, text) VALUES (?, ?)', id, searchForm(name));
  }
}

/** Lets the search find a new post, also by the name of its author. */
export function indexPost(
  run: Run,
  id: string,
  { title, body }: Pick<AtlasEntry, 'title' | 'body'>,
  authorName: string,
): void {
  const [text, source] = [`${title} ${body}`, authorName].map(searchForm);
  run('INSERT INTO post_text (rowid, text, source) SELECT number, ?, ? FROM post WHERE id = ?', text!, source!, id);
}

/** Lets the search find somebody by their new name, and with them their posts. */
export function indexPerson(run: Run, id: string, name: string): void {
  const text = searchForm(name);
  run('DELETE FROM person_text WHERE author = ?', id);
  run('INSERT INTO person_text (author, text) VALUES (?, ?)', id, text);
  run('UPDATE post_text SET source = ? WHERE rowid IN (SELECT number FROM post WHERE author = ?)', text, id);
}

const TEXTS = { post_text: "text || ' ' || source", person_text: 'text' };

/** The condition that every folded word occurs in a row of an index, and its parameters. */
export function allOccur(index: keyof typeof TEXTS, words: readonly string[]): { condition: string; values: Value[] } {
  // Words of one or two letters aren't in the index.
  const isIndexed = (word: string) => [...word].length >= 3;
  const query = words.filter(isIndexed).map((word) => `"${word.replaceAll('"', '""')}"`);
  const short = words.filter((word) => !isIndexed(word));
  const conditions = [
    ...(query.length > 0 ? [`${index} MATCH ?`] : []),
    ...short.map(() => `instr(${TEXTS[index]}, ?) > 0`),
  ];
  return { condition: conditions.join(' AND '), values: [...(query.length > 0 ? [query.join(' ')] : []), ...short] };
}
