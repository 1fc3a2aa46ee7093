import { generateId } from '../../../src/base/ids';
import { refuse } from '../../../src/base/refuse';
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
/** For so long the same words count as sent once: whoever has got no answer sends them again. */
const SENT_AGAIN_WITHIN = 3_600_000;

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

export async function writeReply({ request, params, account }: Call<Account>): Promise<Response> {
  const target = params.target!;
  const element = target.slice(ELEMENT.length);
  if (!target.startsWith(ELEMENT) || !element || element.length > LONGEST_ELEMENT_ID) refuse('invalid');
  const { body } = await readJson(request);
  if (typeof body !== 'string' || !body.trim() || body.length > LONGEST_REPLY) return refuse('invalid');
  const id = write((run) => {
    const now = Date.now();
    // After somebody else's words, the same ones are an answer to those.
    const last = selectRow<{ id: string; author: string; body: string; isRecent: number }>(
      `SELECT id, author, body, created BETWEEN ?2 AND ?3 AS isRecent FROM reply
      WHERE element = ?1 ORDER BY number DESC LIMIT 1`,
      element,
      now - SENT_AGAIN_WITHIN,
      now,
    );
    if (last?.isRecent && last.author === account.id && last.body === body) return last.id;
    const id = generateId();
    run(
      'INSERT INTO reply (id, element, author, body, created) VALUES (?, ?, ?, ?, ?)',
      id,
      element,
      account.id,
      body,
      now,
    );
    return id;
  });
  return Response.json({ id });
}

export function deleteReply({ params, account }: Call<Account>): Response {
  const id = params.id!;
  const reply = selectRow<{ author: string }>('SELECT author FROM reply WHERE id = ?', id) ?? refuse('notfound');
  if (reply.author !== account.id) refuse('forbidden');
  write((run) => run('DELETE FROM reply WHERE id = ?', id));
  return Response.json({});
}
