import { selectRows, write } from './database/database';

/** What a person has published on this server. The id of a line is that of its author's account. */
export interface Published {
  kind: PublishedKind;
  id: string;
  title: string;
  /**
   * A day, or the moment for a work: what is published again is a further post or work, so several may have the same
   * title.
   */
  date: string | null;
}

type PublishedKind = keyof typeof DELETIONS;

/** Each takes the id and the account, so that nobody can remove what belongs to others. */
const DELETIONS = {
  line: 'DELETE FROM line WHERE id = ?1 AND id = ?2',
  post: 'DELETE FROM post WHERE id = ? AND author = ?',
  work: 'DELETE FROM work WHERE id = ? AND account = ?',
};

export const listPublished = (account: string): Published[] =>
  selectRows(
    `SELECT 'line' AS kind, id, title, NULL AS date FROM line WHERE id = ?1
    UNION ALL SELECT * FROM (
      SELECT 'post', id, entry ->> 'title', entry ->> 'date' FROM post WHERE author = ?1 ORDER BY number DESC
    )
    UNION ALL SELECT * FROM (
      SELECT 'work', id, title, created FROM work JOIN work_page ON work = id WHERE account = ?1 ORDER BY work.rowid DESC
    )`,
    account,
  );

export const isPublishedKind = (kind: unknown): kind is PublishedKind =>
  typeof kind === 'string' && Object.hasOwn(DELETIONS, kind);

/** Takes something back, with its files; a second tap does nothing. Copies that others have made are theirs. */
export const removePublished = (account: string, kind: PublishedKind, id: string): void =>
  void write((run) => run(DELETIONS[kind], id, account));
