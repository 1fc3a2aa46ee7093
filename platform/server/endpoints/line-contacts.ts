import { notBlank } from '../../../src/base/checks';
import { timeAfter } from '../../../src/base/dates';
import { generateId } from '../../../src/base/ids';
import { refuse } from '../../../src/base/refuse';
import { isConnectionId, isLineId } from '../../../src/model/lines/line-ids';
import type { Account } from '../accounts';
import { block, NOT_BLOCKED } from '../blocks';
import { readJson } from '../bodies';
import { selectRow, selectRows, write } from '../database/database';
import { findCard, findCards } from '../lines';
import { fresh } from '../responses';
import type { Call } from '../rows';

const CONNECTION_PAGE = 20;
const MESSAGE_PAGE = 30;
const isMessage = notBlank(4000);

interface ConnectionRow {
  number: number;
  id: string;
  asker: string;
  asked: string;
  block: string;
  status: 'pending' | 'accepted' | 'declined';
  /** The other side. */
  author: string;
  name: string | null;
}

/** The connections of an account, with the other side as author. The first parameter is the account. */
const CONNECTIONS = `SELECT own.*, name FROM (
    SELECT *, asked AS author FROM connection WHERE asker = ?1
    UNION ALL SELECT *, asker AS author FROM connection WHERE asked = ?1
  ) AS own JOIN account ON account.id = author WHERE ${NOT_BLOCKED}`;

function connectionOf(row: ConnectionRow, viewer: string, lines = findCards(viewer, [viewer, row.author])) {
  const { id, asker, asked, block, status, author, name } = row;
  const line = lines.get(author);
  const peer = {
    ...(name !== null && { displayName: name }),
    ...(line && { title: line.draft.title, elementId: author }),
  };
  const source = { elementId: asked, ...(block && { blockId: block }), ...(!lines.has(asked) && { isRemoved: true }) };
  return { id, status, direction: asker === viewer ? 'outgoing' : 'incoming', peer, source };
}

/** Only its two sides find a connection, and none while one has blocked the other. */
const findConnection = (account: string, id: unknown): ConnectionRow =>
  (isConnectionId(id) ? selectRow<ConnectionRow>(`${CONNECTIONS} AND own.id = ?2`, account, id) : undefined) ??
  refuse('notfound');

export function lineContacts({ request, account }: Call<Account>): Response {
  const { searchParams: query } = new URL(request.url);
  const [element, thread, before] = ['element', 'connection', 'before'].map((name) => query.get(name));
  if (element) return fresh(contactState(account.id, element));
  return thread ? readThread(account.id, thread, before ?? '') : listConnections(account.id, before ?? '');
}

/** How a person stands to the author of a line. */
function contactState(account: string, elementId: string) {
  if (!findCard(account, elementId)) refuse('notfound');
  if (elementId === account) return { own: true };
  const row = selectRow<ConnectionRow>(`${CONNECTIONS} AND author = ?2`, account, elementId);
  return { own: false, ...(row && { connection: connectionOf(row, account) }) };
}

function listConnections(account: string, before: string): Response {
  const from = before ? Number(before) : Number.MAX_SAFE_INTEGER;
  if (!Number.isSafeInteger(from)) refuse('invalid');
  const rows = selectRows<ConnectionRow>(
    `${CONNECTIONS} AND number < ?2 ORDER BY number DESC LIMIT ?3`,
    account,
    from,
    CONNECTION_PAGE + 1,
  );
  const shown = rows.slice(0, CONNECTION_PAGE);
  const next = rows.length > CONNECTION_PAGE ? String(shown.at(-1)!.number) : null;
  const lines = findCards(account, [account, ...shown.map(({ author }) => author)]);
  return fresh({ connections: shown.map((row) => connectionOf(row, account, lines)), next });
}

interface MessageRow {
  id: string;
  sender: string;
  body: string;
  created: string;
}

const messageOf = ({ id, sender, body, created }: MessageRow, viewer: string) => ({
  id,
  body,
  created_at: created,
  own: sender === viewer,
});

/** A cursor is the time and the id of a message, joined by "|". */
function readThread(account: string, id: string, before: string): Response {
  const connection = findConnection(account, id);
  const [time = '', message = ''] = before.split('|');
  const rows = selectRows<MessageRow>(
    `SELECT id, sender, body, created FROM message
    WHERE connection = ?1 AND (?2 = '' OR created < ?2 OR (created = ?2 AND id < ?3))
    ORDER BY created DESC, id DESC LIMIT ?4`,
    connection.id,
    time,
    message,
    MESSAGE_PAGE + 1,
  );
  const messages = rows.slice(0, MESSAGE_PAGE).reverse();
  return fresh({
    connection: connectionOf(connection, account),
    messages: messages.map((row) => messageOf(row, account)),
    more: rows.length > MESSAGE_PAGE,
  });
}

export async function changeLineContacts({ request, account }: Call<Account>): Promise<Response> {
  const { action, elementId, blockId, connectionId, id, body } = await readJson(request);
  switch (action) {
    case 'request':
      return fresh(askForContact(account, elementId, blockId));
    case 'accept':
    case 'decline':
      return fresh({ connection: answerRequest(account, connectionId, action) });
    case 'block':
      return fresh(blockPeer(account.id, connectionId));
    case 'send':
      return fresh({ message: send(account.id, connectionId, id, body) });
    default:
      return refuse('invalid');
  }
}

/** Asking again answers the connection as it stands. Whoever is asked must be able to see by whom. */
function askForContact({ id: account, profile }: Account, elementId: unknown, blockId: unknown = '') {
  if (!isLineId(elementId) || !(blockId === '' || isLineId(blockId))) return refuse('invalid');
  const state = contactState(account, elementId);
  if (state.own) refuse('invalid');
  if (state.connection) return state;
  if (!profile) refuse('profile');
  write((run) =>
    run(
      'INSERT INTO connection (id, asker, asked, block, status) VALUES (?, ?, ?, ?, ?)',
      generateId(),
      account,
      elementId,
      blockId,
      'pending',
    ),
  );
  return contactState(account, elementId);
}

/**
 * Only whoever was asked answers. A refusal can be taken back, a contact only ends by blocking. Both sides have a name: when
 * somebody without one removes their line, the other would no longer know to whom they write.
 */
function answerRequest({ id: account, profile }: Account, id: unknown, action: 'accept' | 'decline') {
  const connection = findConnection(account, id);
  if (connection.asked !== account) refuse('forbidden');
  if (action === 'accept' && !profile) refuse('profile');
  const status = action === 'accept' ? 'accepted' : 'declined';
  write((run) => run("UPDATE connection SET status = ? WHERE id = ? AND status != 'accepted'", status, connection.id));
  return connectionOf(findConnection(account, id), account);
}

/** For whoever is bothered by somebody who has no line, where authors are blocked. */
function blockPeer(account: string, id: unknown) {
  block(account, findConnection(account, id).author);
  return { connection: null };
}

const timeOfNewest = (connection: string): string =>
  selectRow<{ created: string | null }>('SELECT max(created) AS created FROM message WHERE connection = ?', connection)
    ?.created ?? '';

/** The same id again is the same message, so that a lost answer doesn't double it. */
function send(account: string, connectionId: unknown, id: unknown, body: unknown) {
  const connection = findConnection(account, connectionId);
  if (connection.status !== 'accepted') refuse('forbidden');
  if (!isConnectionId(id) || !isMessage(body)) return refuse('invalid');
  write((run) =>
    run(
      `INSERT INTO message (id, connection, sender, body, created) VALUES (?, ?, ?, ?, ?)
      ON CONFLICT (connection, id) DO NOTHING`,
      id,
      connection.id,
      account,
      body as string,
      timeAfter(timeOfNewest(connection.id)),
    ),
  );
  const sent = selectRow<MessageRow>(
    'SELECT id, sender, body, created FROM message WHERE connection = ? AND id = ?',
    connection.id,
    id,
  )!;
  return sent.sender === account ? messageOf(sent, account) : refuse('invalid');
}
