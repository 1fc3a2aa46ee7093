import { refuse } from '../../src/base/refuse';
import type { BlockedAuthor } from '../../src/model/lines/published-line';
import { selectRows, write } from './database/database';

/**
 * A condition for queries in which `author` is the account that wrote something: it hides people who have blocked each
 * other from each other. The first parameter of the query must be the viewer's id, or an empty text for strangers.
 */
export const NOT_BLOCKED = `author NOT IN (
  SELECT blocked FROM block WHERE blocker = ?1 UNION ALL SELECT blocker FROM block WHERE blocked = ?1
)`;

/** Whoever is blocked must exist, and can't be the person themselves. */
export function block(blocker: string, blocked: string): void {
  if (blocker === blocked) refuse('invalid');
  write((run) => run('INSERT OR IGNORE INTO block (blocker, blocked) VALUES (?, ?)', blocker, blocked));
}

export const unblock = (blocker: string, blocked: string): void =>
  void write((run) => run('DELETE FROM block WHERE blocker = ? AND blocked = ?', blocker, blocked));

/** The people whom somebody has blocked, by their names and the titles of their lines. */
export const blockedPeople = (blocker: string): BlockedAuthor[] =>
  selectRows(
    `SELECT blocked AS elementId, concat_ws(' · ', name, title) AS title
    FROM block JOIN account ON account.id = blocked LEFT JOIN line ON line.id = blocked
    WHERE blocker = ? ORDER BY title`,
    blocker,
  );
