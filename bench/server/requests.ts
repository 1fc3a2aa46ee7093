/*
 * Compares how long each request takes on a server with hardly any data and on one with 10,000
 * more people. Both run in this process, listen on local ports and are shared by all comparisons,
 * so what a request writes is still there for the next. For each entry of REQUESTS, compare sends
 * the request to both servers in turns and divides the medians. The result is a factor and not a
 * time, which makes it depend less on the speed of the machine.
 */
import { rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { runnerImport } from 'vite';
import { answering } from '../../platform/server/local-server';
import { generateId } from '../../src/base/ids';
import { once } from '../../src/base/memoize';
import { createBoard, createNode } from '../../src/model/board/create';
import type { Measurement } from '../measurement';
import type { Person } from './community';

const OTHERS = 10_000;
/**
 * Odd, so that the median is one measured time: the eighth of 15 when sorted.
 */
const CALLS = 15;

type Community = typeof import('./community');

/**
 * The two picked members come from the same import as the site, so that a writer added through
 * them lands in the database of this server.
 */
interface Server extends Pick<Community, 'addWriter' | 'PASSWORD'> {
  address: string;
  person: Person;
  /**
   * Needed for the end of the feed, which starts 12 lines before the last: at offset 49 of 61
   * lines, and at 10,049 of 10,061.
   */
  lines: number;
}

interface Sent {
  method?: string;
  path: string;
  body?: object;
  cookie?: string;
}

/** Each import of the module is a server of its own, which opens its database in the first query. */
async function serverWith(others: number): Promise<Server> {
  const { module } = await runnerImport<Community>(fileURLToPath(new URL('./community.ts', import.meta.url)));
  const before = process.env.KORVO_DATA;
  // Removed by the next run: Windows removes no open files.
  const data = `.cache/bench-data/${others}`;
  rmSync(data, { recursive: true, force: true });
  // Has to be set before settle, whose first query opens the database in this folder.
  process.env.KORVO_DATA = data;
  const person = module.settle(others);
  process.env.KORVO_DATA = before;
  const answer = answering(async () => module.site);
  const server = createServer((request, response) => answer(request, response, () => response.end()));
  // Port 0 lets the system choose a free one, so two servers can run side by side. The address can
  // be read only after listening has begun.
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  // The servers are not closed anywhere here. Without this they would keep the process alive after
  // the last measurement.
  server.unref();
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return { ...module, address, person, lines: module.linesWith(others) };
}

/**
 * Filling the large server takes long, so the pair is made at the first comparison and then kept.
 */
const servers = once(async () => [await serverWith(0), await serverWith(OTHERS)] as const);

const post = (path: string, body: object): Sent => ({ method: 'POST', path, body });
/**
 * Returns a function, like the other entries of REQUESTS, but needs nothing from the server.
 */
const search = (query: string) => () => post('/api/korvo/search', { query });
const map = { ...createBoard('Garten'), nodes: [createNode('note', 0, 0, { text: 'Beet' })] };
const publication = { body: 'Garten', kind: 'interpretation', visibility: 'public', language: 'de', map };

/**
 * Functions instead of finished requests, because they are called again for each sending: a
 * message needs a new id, and an account can be closed only once. They may also prepare something
 * on the server, such as a writer with 100 posts.
 */
const REQUESTS: Readonly<Record<string, (server: Server) => Sent | Promise<Sent>>> = {
  'who is signed in': () => ({ path: '/api/korvo/me' }),
  'the feed': () => ({ path: '/api/foundation/public' }),
  'the end of the feed': ({ lines }) => ({ path: `/api/foundation/public?offset=${lines - 12}` }),
  'a line': ({ person }) => ({ path: `/api/foundation/public/${person.line}` }),
  'the collection': () => ({ path: '/api/foundation/collection' }),
  'news of lines': () => ({ path: '/api/foundation/notifications' }),
  'blocked people': () => ({ path: '/api/foundation/blocks' }),
  'collecting a line': ({ person }) => ({
    method: 'PUT',
    path: '/api/foundation/collection',
    body: { elementId: person.line },
  }),
  'all chats': () => ({ path: '/api/line-contacts' }),
  'a chat': ({ person }) => ({ path: `/api/line-contacts?connection=${person.connection}` }),
  'writing a message': ({ person }) =>
    post('/api/line-contacts', { action: 'send', connectionId: person.connection, id: generateId(), body: 'Hallo' }),
  comments: () => ({ path: '/api/korvo/elements/x' }),
  commenting: () => post('/api/korvo/reply/element:x', { body: 'Hallo' }),
  posts: () => ({ path: '/api/korvo/atlas-elements' }),
  'older posts': () => ({ path: '/api/korvo/atlas-elements?before=30' }),
  'a post': ({ person }) => ({ path: `/p/${person.post}` }),
  'publishing a post': () => post('/api/korvo/posts', publication),
  'searching for a frequent word': search('garten'),
  'searching for a rare word': search('kohlmeise 59'),
  'searching in vain': search('kohlrabi'),
  'searching for two letters': search('xy'),
  'the account': () => ({ path: '/konto' }),
  'the own line': () => ({ path: '/mein-element' }),
  'another name': async ({ addWriter }) => ({
    ...post('/konto', new URLSearchParams({ name: 'Ada' })),
    cookie: await addWriter(1),
  }),
  'closing an account, 100 posts': async ({ addWriter, PASSWORD }) => ({
    ...post('/konto/loeschen', new URLSearchParams({ password: PASSWORD })),
    cookie: await addWriter(100),
  }),
};

async function timeOf(server: Server, requestOf: (typeof REQUESTS)[string]): Promise<number> {
  // Awaited before the clock starts, so adding a writer does not count. A request without a cookie
  // of its own is sent as the settled person.
  const { method, path, body, cookie = server.person.cookie } = await requestOf(server);
  // Search parameters are left as they are, and fetch sends them as a form. Other objects become
  // JSON, and without a body the value stays undefined.
  const text = body instanceof URLSearchParams ? body : body && JSON.stringify(body);
  const start = performance.now();
  // A redirect is not followed, so that only this one answer is timed. Its status is below 400 and
  // passes the check below.
  const response = await fetch(server.address + path, { method, headers: { cookie }, body: text, redirect: 'manual' });
  // The time runs until the whole body has arrived, not just the headers.
  await response.arrayBuffer();
  const time = performance.now() - start;
  // An error is often answered quickly and would pass for a good time, so it ends the measurement
  // instead.
  if (response.status >= 400) throw new Error(`${path}: ${response.status}`);
  return time;
}

/**
 * Sorts the given array in place, which is fine for compare, as it makes new arrays in each call
 * and needs no order afterwards.
 */
const median = (times: number[]): number => times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** How many times as long a request takes with 10,000 lines, 10,000 posts and 100,000 messages as with hardly any. */
async function compare(requestOf: (typeof REQUESTS)[string]): Promise<number> {
  const [empty, full] = await servers();
  const times: [number[], number[]] = [[], []];
  for (let count = 0; count < CALLS; count++) {
    // Alternating lets a change in the load of the machine meet both servers alike, instead of
    // only the one measured later.
    times[0].push(await timeOf(empty, requestOf));
    times[1].push(await timeOf(full, requestOf));
  }
  // Medians of 5 ms and 2 ms give 2.5, which is below the target of 3.
  return median(times[1]) / median(times[0]);
}

export const SERVER_MEASUREMENTS: readonly Measurement[] = Object.entries(REQUESTS).map(([name, requestOf]) => ({
  name: `full server: ${name}`,
  target: 3,
  unit: 'x',
  run: () => compare(requestOf),
}));
