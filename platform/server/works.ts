import { createHash } from 'node:crypto';
import { generateId } from '../../src/base/ids';
import type { ElementPackageFile } from '../../src/model/packages/package-file';
import { selectRow, write } from './database/database';
import { insertWorkPage } from './work-rows';

const APPROVAL_TIME = 600_000;

export const digestOf = (content: string | Uint8Array): string => createHash('sha256').update(content).digest('hex');

/** Stores a shared work. The same account gets the same id for the same content. */
export const storeWork = (account: string, digest: string, work: ElementPackageFile): string =>
  write((run) => {
    const known = selectRow<{ id: string }>('SELECT id FROM work WHERE account = ? AND digest = ?', account, digest);
    if (known) return known.id;
    const id = generateId();
    run(
      'INSERT INTO work (id, account, digest, package, created) VALUES (?, ?, ?, ?, ?)',
      id,
      account,
      digest,
      JSON.stringify(work),
      new Date().toISOString(),
    );
    insertWorkPage(run, id, work);
    return id;
  });

/** Allows whoever knows the challenge's secret to publish one work under the account. */
export function approve(challenge: string, account: string): void {
  const now = Date.now();
  write((run) => {
    run('DELETE FROM approval WHERE expires < ?', now);
    run(
      'INSERT INTO approval (challenge, account, expires) VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET account = ?2, expires = ?3',
      challenge,
      account,
      now + APPROVAL_TIME,
    );
  });
}

/** Whether a person has approved the challenge, and nobody after them. */
export const hasApproved = (account: string, challenge: string): boolean => approverOfChallenge(challenge) === account;

const approverOfChallenge = (challenge: string): string | undefined =>
  selectRow<{ account: string }>(
    'SELECT account FROM approval WHERE challenge = ? AND expires > ?',
    challenge,
    Date.now(),
  )?.account;

/** The id of the account that has approved the work with this digest for the owner of the secret. */
export const approverOf = (verifier: string, digest: string): string | undefined =>
  approverOfChallenge(digestOf(`${verifier}.${digest}`));
