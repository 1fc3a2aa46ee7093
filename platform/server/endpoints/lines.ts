import { refuse } from '../../../src/base/refuse';
import { isLineId } from '../../../src/model/lines/line-ids';
import type { CollectionItem, LineNotification } from '../../../src/model/lines/published-line';
import type { Account } from '../accounts';
import { block, blockedPeople, NOT_BLOCKED, unblock } from '../blocks';
import { readJson } from '../bodies';
import { selectRow, selectRows, write } from '../database/database';
import { findCard, findCards, findLine, listCards, MOST_NOTICES } from '../lines';
import { answerWithFile } from '../published-file';
import { fresh } from '../responses';
import type { Call } from '../rows';
import { readComplaint, storeReport } from './moderation';

const FEED_PAGE = 12;
const COLLECTION_PAGE = 50;

const offsetOf = (request: Request): number => {
  const offset = Number(new URL(request.url).searchParams.get('offset') ?? 0);
  return Number.isSafeInteger(offset) && offset >= 0 ? offset : refuse('invalid');
};

/** The published lines, the one that was published last first. Their readers load them whole. */
export function listLines({ request, account }: Call): Response {
  const lines = listCards(account?.id ?? '', FEED_PAGE + 1, offsetOf(request));
  return fresh({ lines: lines.slice(0, FEED_PAGE), more: lines.length > FEED_PAGE });
}

export const publishedLine = ({ params, account }: Call): Response =>
  fresh({ line: findLine(account?.id ?? '', params.id!) ?? refuse('notfound') });

/** A file of a line. Only pictures and PDFs are stored. In place of a former cover comes the present one. */
export function lineFile({ request, params, account }: Call): Response {
  const file =
    selectRow<{ id: string; type: string; content: ArrayBuffer }>(
      `SELECT id, type, content FROM (SELECT *, line AS author FROM line_file)
      WHERE id IN (?2, (SELECT cover FROM former_cover JOIN line ON line.id = line WHERE former_cover.id = ?2))
      AND ${NOT_BLOCKED}`,
      account?.id ?? '',
      params.id!,
    ) ?? refuse('notfound');
  return answerWithFile(request, file);
}

interface CollectedRow {
  line: string;
  block: string;
  collected: number;
  in_order: number;
  saved: string;
}

function collectionOf(account: string, line = '', limit = COLLECTION_PAGE, offset = 0): CollectionItem[] {
  const rows = selectRows<CollectedRow>(
    `SELECT line, block, collected, in_order, saved
    FROM (SELECT collected.*, line AS author FROM collected JOIN line ON line.id = collected.line)
    WHERE account = ?1 AND (?2 = '' OR line = ?2) AND ${NOT_BLOCKED}
    ORDER BY saved DESC, line, block LIMIT ?3 OFFSET ?4`,
    account,
    line,
    limit,
    offset,
  );
  const lines = findCards(
    account,
    rows.map((row) => row.line),
  );
  return rows.flatMap(({ line: elementId, block, collected, in_order, saved }) => {
    const found = lines.get(elementId);
    const state = { collected: collected === 1, inOrder: in_order === 1, savedAt: saved };
    return found ? [{ elementId, blockId: block || null, ...state, line: found }] : [];
  });
}

export function collection({ request, account }: Call<Account>): Response {
  const elementId = new URL(request.url).searchParams.get('elementId') ?? '';
  const items = collectionOf(account.id, elementId, COLLECTION_PAGE + 1, offsetOf(request));
  return fresh({ items: items.slice(0, COLLECTION_PAGE), more: items.length > COLLECTION_PAGE });
}

/** Throws "notfound" unless the person can see the line, and the block on it if there is an id. */
function checkTarget(account: string, elementId: string, blockId: string): void {
  const line = (blockId ? findLine : findCard)(account, elementId) ?? refuse('notfound');
  if (blockId && !line.draft.line.some(({ id }) => id === blockId)) refuse('notfound');
}

/** Notes that a person has collected a line, or keeps it or a block in their order; or that they no longer do. */
export const changeCollection =
  (isKept: boolean) =>
  async ({ request, account }: Call<Account>): Promise<Response> => {
    const { elementId, blockId = '', inOrder } = await readJson(request);
    if (!isLineId(elementId) || !(blockId === '' || isLineId(blockId))) return refuse('invalid');
    // What is no longer there can still be given up.
    if (isKept) checkTarget(account.id, elementId, blockId);
    const field = inOrder === true ? 'in_order' : 'collected';
    write((run) => {
      if (isKept) {
        run(
          `INSERT INTO collected (account, line, block, ${field}, saved) VALUES (?, ?, ?, 1, ?)
          ON CONFLICT (account, line, block) DO UPDATE SET ${field} = 1`,
          account.id,
          elementId,
          blockId,
          new Date().toISOString(),
        );
        return;
      }
      run(
        `UPDATE collected SET ${field} = 0 WHERE account = ? AND line = ? AND block = ?`,
        account.id,
        elementId,
        blockId,
      );
      run('DELETE FROM collected WHERE account = ? AND collected = 0 AND in_order = 0', account.id);
    });
    if (request.headers.get('prefer') === 'return=minimal') return new Response(null, { status: 204 });
    return fresh({ items: collectionOf(account.id, elementId) });
  };

/** What is new in the collected lines. Each notice begins with the line's title. */
export function notifications({ account }: Call<Account>): Response {
  const items = selectRows<LineNotification & { news: string }>(
    `SELECT notice.id, line AS elementId, block AS blockId, publication AS publicationId, line.title, notice.title AS news,
    created AS createdAt, read AS readAt
    FROM (SELECT *, line AS author FROM line_notice) AS notice JOIN line ON line.id = line
    WHERE account = ?1 AND ${NOT_BLOCKED} ORDER BY created DESC LIMIT ?2`,
    account.id,
    MOST_NOTICES,
  );
  const titleOf = (line: string, news: string) => (news && news !== line ? `${line} · ${news}` : line);
  return fresh({ items: items.map(({ news, ...item }) => ({ ...item, title: titleOf(item.title, news) })) });
}

export async function readNotification({ request, account }: Call<Account>): Promise<Response> {
  const { id } = await readJson(request);
  if (!isLineId(id)) return refuse('invalid');
  const now = new Date().toISOString();
  write((run) =>
    run('UPDATE line_notice SET read = ? WHERE id = ? AND account = ? AND read IS NULL', now, id, account.id),
  );
  return fresh({});
}

export async function reportLine({ request, account }: Call<Account>): Promise<Response> {
  const { elementId, blockId = '', reason, details = '' } = await readJson(request);
  if (!isLineId(elementId) || !(blockId === '' || isLineId(blockId))) return refuse('invalid');
  const complaint = readComplaint({ reason, details });
  checkTarget(account.id, elementId, blockId);
  storeReport(account.id, 'line', blockId ? `${elementId}/${blockId}` : elementId, complaint);
  return fresh({});
}

export const blockedAuthors = ({ account }: Call<Account>): Response => fresh({ blocks: blockedPeople(account.id) });

/** The author of a line has the line's id. */
export function blockAuthor({ params, account }: Call<Account>): Response {
  const author = params.id!;
  if (!selectRow('SELECT 1 FROM line WHERE id = ?', author)) refuse('notfound');
  block(account.id, author);
  return fresh({});
}

export function unblockAuthor({ params, account }: Call<Account>): Response {
  unblock(account.id, params.id!);
  return fresh({});
}

/** The person's own line. */
export function ownLine({ account }: Call<Account>): Response {
  const line = findLine(account.id, account.id);
  return fresh(line ? { published: { draft: line.draft, assets: line.assets } } : {});
}
