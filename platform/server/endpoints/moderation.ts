import { ownValue } from '../../../src/base/lookup';
import { refuse } from '../../../src/base/refuse';
import { REPORT_REASONS } from '../../../src/content/texts/report-reasons';
import type { Account } from '../accounts';
import { selectRow, write } from '../database';
import { type Call, readJson } from '../rows';

const LONGEST_DETAILS = 2000;

const TARGETS = {
  reply: 'SELECT 1 FROM reply WHERE id = ?',
  profile: 'SELECT 1 FROM account WHERE id = ? AND name IS NOT NULL',
};

/** Stores a report. Nothing else happens, since this server has no moderators. */
export async function report({ request, account }: Call<Account>): Promise<Response> {
  const { kind, target, reason, details } = await readJson(request);
  const search = ownValue(TARGETS, String(kind)) ?? refuse('invalid');
  const isComplete = typeof target === 'string' && typeof reason === 'string' && typeof details === 'string';
  if (!isComplete || !ownValue(REPORT_REASONS, reason) || details.length > LONGEST_DETAILS) return refuse('invalid');
  if (!selectRow(search, target)) refuse('notfound');
  write((run) =>
    run(
      'INSERT INTO report (reporter, kind, target, reason, details) VALUES (?, ?, ?, ?, ?)',
      account.id,
      String(kind),
      target,
      reason,
      details,
    ),
  );
  return Response.json({});
}

export function block({ params, account }: Call<Account>): Response {
  const blocked = params.id!;
  if (blocked === account.id) refuse('invalid');
  if (!selectRow(TARGETS.profile, blocked)) refuse('notfound');
  write((run) => run('INSERT OR IGNORE INTO block (blocker, blocked) VALUES (?, ?)', account.id, blocked));
  return Response.json({});
}
