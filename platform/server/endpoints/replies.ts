import { generateId } from '../../../src/base/ids';
import { refuse } from '../../../src/base/refuse';
import { isConnectionId } from '../../../src/model/lines/line-ids';
import type { Account } from '../accounts';
import { NOT_BLOCKED } from '../blocks';
import { readJson } from '../bodies';
import { selectRow, selectRows, write } from '../database/database';
import { fresh } from '../responses';
import type { Call } from '../rows';

const LONGEST_REPLY = 3000;
const LONGEST_ELEMENT_ID = 300;
const ELEMENT = 'element:';

const PAGE_LENGTH = 10;

interface ReplyRow {
  id: string;
  name: string;
  body: string;
  author: string;
}

/**
 * The replies on a public element, newest first; `most` asks for older ones, too. People who have blocked each other don't
 * see each other's replies.
 */
export function listReplies({ request, params, account }: Call): Response {
  const viewer = account?.id ?? '';
  const most = Number(new URL(request.url).searchParams.get('most') ?? PAGE_LENGTH);
  if (!Number.isSafeInteger(most) || most < 1) refuse('invalid');
  const rows = selectRows<ReplyRow>(
    `SELECT reply.id, name, body, author FROM reply JOIN account ON account.id = author
    WHERE element = ?2 AND ${NOT_BLOCKED} ORDER BY number DESC LIMIT ?3`,
    viewer,
    params.id!,
    most + 1,
  );
  const replies = rows.slice(0, most).map(({ id, name, body, author }) => {
    return { id, name, body, is_owner: author === viewer, public_id: author };
  });
  return fresh({ replies, more: rows.length > most });
}

/** The app may name a reply itself: with the same id again it is the same reply, so that a lost answer doesn't double it. */
export async function writeReply({ request, params, account }: Call<Account>): Promise<Response> {
  const target = params.target!;
  const element = target.slice(ELEMENT.length);
  if (!target.startsWith(ELEMENT) || !element || element.length > LONGEST_ELEMENT_ID) refuse('invalid');
  const { body, id = generateId() } = await readJson(request);
  if (typeof body !== 'string' || !body.trim() || body.length > LONGEST_REPLY) return refuse('invalid');
  if (!isConnectionId(id)) return refuse('invalid');
  write((run) =>
    run(
      `INSERT INTO reply (id, element, author, body, created) VALUES (?, ?, ?, ?, ?) ON CONFLICT (id) DO NOTHING`,
      id,
      element,
      account.id,
      body,
      Date.now(),
    ),
  );
  const stored = selectRow<{ author: string }>('SELECT author FROM reply WHERE id = ?', id);
  return stored?.author === account.id ? Response.json({ id }) : refuse('invalid');
}

export function deleteReply({ params, account }: Call<Account>): Response {
  const id = params.id!;
  const reply = selectRow<{ author: string }>('SELECT author FROM reply WHERE id = ?', id) ?? refuse('notfound');
  if (reply.author !== account.id) refuse('forbidden');
  write((run) => run('DELETE FROM reply WHERE id = ?', id));
  return Response.json({});
}
