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

interface ReplyRow {
  id: string;
  name: string;
  body: string;
  author: string;
}

/** The replies on a public element, oldest first. People who have blocked each other don't see each other's replies. */
export function listReplies({ params, account }: Call): Response {
  const viewer = account?.id ?? '';
  const rows = selectRows<ReplyRow>(
    `SELECT reply.id, name, body, author FROM reply JOIN account ON account.id = author
    WHERE element = ?2 AND ${NOT_BLOCKED} ORDER BY number`,
    viewer,
    params.id!,
  );
  const replies = rows.map(({ id, name, body, author }) => {
    return { id, name, body, is_owner: author === viewer, public_id: author };
  });
  return fresh({ replies });
}

export async function writeReply({ request, params, account }: Call<Account>): Promise<Response> {
  const target = params.target!;
  const element = target.slice(ELEMENT.length);
  if (!target.startsWith(ELEMENT) || !element || element.length > LONGEST_ELEMENT_ID) refuse('invalid');
  const { body } = await readJson(request);
  if (typeof body !== 'string' || !body.trim() || body.length > LONGEST_REPLY) return refuse('invalid');
  const id = write((run) => {
    const last = selectRow<Pick<ReplyRow, 'id' | 'body'>>(
      'SELECT id, body FROM reply WHERE element = ? AND author = ? ORDER BY number DESC LIMIT 1',
      element,
      account.id,
    );
    // Whoever says the same again has got no answer the first time.
    if (last?.body === body) return last.id;
    const id = generateId();
    run('INSERT INTO reply (id, element, author, body) VALUES (?, ?, ?, ?)', id, element, account.id, body);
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
