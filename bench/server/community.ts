/*
 * Fills a server's database with people, lines, posts and messages, through the modules that the
 * server itself uses. The helpers get the run function of one surrounding write, so that a whole
 * community is written in a single call. Sessions are opened after that call, and their cookies
 * are what the requests are later sent with. The site is exported from here too, so that whoever
 * imports this module gets the server together with the data written by it.
 */
import { openSession } from '../../platform/server/accounts';
import { write } from '../../platform/server/database/database';
import { indexPerson, indexPost } from '../../platform/server/database/search-index';
import type { Run } from '../../platform/server/database/statements';
import { EMPTY_DRAFT, putLine } from '../../platform/server/line-rows';
import { hashPassword } from '../../platform/server/passwords';
import { buildPost, insertPost } from '../../platform/server/posts';
import { generateId } from '../../src/base/ids';
import { TERMS_VERSION } from '../../src/content/settings';
import { createBoard, createNode } from '../../src/model/board/create';

export * as site from '../../platform/server/site';

/** Somebody who has the same friends on each server, however many others there are. */
export interface Person {
  cookie: string;
  /** A line that many people keep. */
  line: string;
  post: string;
  connection: string;
}

export const PASSWORD = 'correct horse battery';

/**
 * The same on each server, so that only the number of others differs. With 10,000 others there are
 * 10,061 lines: theirs, those of the friends and that of the person.
 */
const FRIENDS = 60;
const SECTIONS = 10;
const MESSAGES = 10;
const WORDS = ['Garten', 'Birne', 'Regen', 'Wiese', 'Fluss', 'Stein', 'Holz', 'Nebel', 'Brücke', 'Kohlmeise'];

/** How many lines there are. */
export const linesWith = (others: number): number => others + FRIENDS + 1;

/** Fills a server with a person, their friends and others. Each has a line, a post and a thread of messages. */
export function settle(others: number): Person {
  const { id, ...person } = write((run) => {
    // The author with count 0 becomes the person, those from 1 to 60 become the friends.
    const [first, ...friends] = Array.from({ length: FRIENDS + 1 }, (_, count) => addAuthor(run, count));
    const { id, post } = first!;
    // The line of the first friend. Besides the person, every tenth of the others collects it:
    // 1,000 of 10,000.
    const line = friends[0]!.id;
    let connection = '';
    for (const friend of friends) {
      collect(run, id, friend.id);
      // Overwritten in each round, so that the thread with the last friend is the one returned.
      connection = writeMessages(run, id, friend.id);
    }
    for (let count = 0; count < others; count++) {
      // Counts from 0 again, so names occur twice: the person and the first of the others are both
      // "Garten 0". Only the ids tell them apart.
      const author = addAuthor(run, count);
      if (count % 10 === 0) collect(run, author.id, line);
      // The others write to the friend, not to the person, who therefore has 60 threads on each
      // server.
      writeMessages(run, author.id, line);
    }
    return { id, line, post, connection };
  });
  return { ...person, cookie: signIn(id) };
}

/** The cookie of somebody who has published a number of posts. */
export async function addWriter(posts: number): Promise<string> {
  // Hashing is awaited, but the function given to write is synchronous, so the hash has to be
  // ready before.
  const password = await hashPassword(PASSWORD);
  const id = write((run) => {
    const author = addAuthor(run, 0, password);
    // Starts at 1 because addAuthor has already added a post: 100 posts are 1 and 99 more, and for
    // 1 the loop does nothing.
    for (let count = 1; count < posts; count++) addPost(run, author.id, 'Garten', count);
    return author.id;
  });
  return signIn(id);
}

const signIn = (account: string): string =>
  openSession(new Request('http://127.0.0.1'), account)['set-cookie'].split(';')[0]!;

/**
 * The password is expected as a hash. It stays empty for people whose session is opened directly,
 * which spares hashing one for each of thousands.
 */
function addAuthor(run: Run, count: number, password = '') {
  const id = generateId();
  const name = `${WORDS[count % WORDS.length]} ${count}`;
  const fields = 'INSERT INTO account (id, email, password, name, terms) VALUES (?, ?, ?, ?, ?)';
  run(fields, id, `${id}@example.org`, password, name, TERMS_VERSION);
  indexPerson(run, id, name);

  const text = `${WORDS.join(' ')} ${count} `.repeat(10);
  const line = Array.from({ length: SECTIONS }, () => ({ id: generateId(), kind: 'text', text, materialIds: [] }));
  // One second older for each count, which gives the lines of one round of authors a clear order
  // in time.
  const publishedAt = new Date(Date.now() - count * 1000).toISOString();
  const publication = { id: generateId(), revision: 1, publishedAt, blockIds: line.map((block) => block.id) };
  putLine(run, id, { ...EMPTY_DRAFT, title: name, line }, [publication]);
  return { id, post: addPost(run, id, name, count) };
}

function addPost(run: Run, author: string, name: string, count: number): string {
  // Half of the words, others in each post.
  const first = count % WORDS.length;
  // The doubled list lets the slice run past the end. For count 17, first is 7, and the five words
  // are Nebel, Brücke, Kohlmeise, Garten and Birne.
  const words = [...WORDS, ...WORDS].slice(first, first + WORDS.length / 2);
  const nodes = words.map((word, at) => createNode('note', at * 300, 0, { text: `${word} ${name}` }));
  const post = buildPost(name, 'de', { ...createBoard(name), nodes }, name);
  insertPost(run, author, post);
  indexPost(run, post.id, post.entry, name);
  return post.id;
}

function collect(run: Run, account: string, line: string): void {
  const fields = 'INSERT INTO collected (account, line, block, collected, in_order, saved) VALUES (?, ?, ?, 1, 1, ?)';
  run(fields, account, line, '', new Date().toISOString());
}

function writeMessages(run: Run, asker: string, asked: string): string {
  const id = generateId();
  const connection = 'INSERT INTO connection (id, asker, asked, block, status) VALUES (?, ?, ?, ?, ?)';
  run(connection, id, asker, asked, '', 'accepted');
  for (let count = 0; count < MESSAGES; count++) {
    const message = 'INSERT INTO message (id, connection, sender, body, created) VALUES (?, ?, ?, ?, ?)';
    // The asked person writes first, then both take turns. The times are one second apart, so that
    // the messages have a fixed order.
    run(message, generateId(), id, count % 2 ? asker : asked, WORDS.join(' '), new Date(count * 1000).toISOString());
  }
  return id;
}
