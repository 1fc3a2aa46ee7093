import type { PlainObject } from '../../../src/base/json';
import { ownValue } from '../../../src/base/lookup';
import { refuse } from '../../../src/base/refuse';
import { REPORT_REASONS } from '../../../src/content/texts/sharing/report-reasons';
import type { Account } from '../accounts';
import { block } from '../blocks';
import { readJson } from '../bodies';
import { selectRow, write } from '../database/database';
import type { Call } from '../rows';

export const LONGEST_DETAILS = 2000;

const TARGETS = {
  reply: 'SELECT 1 FROM reply WHERE id = ?',
  profile: 'SELECT 1 FROM account WHERE id = ? AND name IS NOT NULL',
};

export function checkTarget(kind: keyof typeof TARGETS, id: string): void {
  if (!selectRow(TARGETS[kind], id)) refuse('notfound');
}

/** Why somebody reports something. */
interface Complaint {
  reason: string;
  details: string;
}

export function readComplaint({ reason, details }: PlainObject): Complaint {
  if (typeof reason !== 'string' || !ownValue(REPORT_REASONS, reason)) return refuse('invalid');
  return typeof details === 'string' && details.length <= LONGEST_DETAILS ? { reason, details } : refuse('invalid');
}

/** Nothing else happens with a report, since this server has no moderators. The same report again adds nothing. */
export function storeReport(reporter: string, kind: string, target: string, { reason, details }: Complaint): void {
  const insert = `INSERT INTO report (reporter, kind, target, reason, details) SELECT ?1, ?2, ?3, ?4, ?5 WHERE NOT EXISTS (
    SELECT 1 FROM report WHERE reporter = ?1 AND kind = ?2 AND target = ?3 AND reason = ?4 AND details = ?5)`;
  write((run) => run(insert, reporter, kind, target, reason, details));
}

export async function report({ request, account }: Call<Account>): Promise<Response> {
  const { kind, target, reason, details } = await readJson(request);
  if (typeof kind !== 'string' || typeof target !== 'string') return refuse('invalid');
  const search = ownValue(TARGETS, kind) ?? refuse('invalid');
  const complaint = readComplaint({ reason, details });
  if (!selectRow(search, target)) refuse('notfound');
  storeReport(account.id, kind, target, complaint);
  return Response.json({});
}

export function blockProfile({ params, account }: Call<Account>): Response {
  const blocked = params.id!;
  checkTarget('profile', blocked);
  block(account.id, blocked);
  return Response.json({});
}
