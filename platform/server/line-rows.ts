import type { LinePublication, PublishedLineDraft } from '../../src/model/lines/published-line';
import type { Run } from './database/statements';

export interface NewFile {
  id: string;
  name: string;
  type: string;
  content: Uint8Array;
}

export const EMPTY_DRAFT: PublishedLineDraft = {
  title: '',
  coverId: '',
  atlasColor: '',
  atlasFont: '',
  line: [],
  materials: [],
  folders: [],
};

/** Stores a line with its publications, the newest first. What lists show lies apart from the long texts. */
export function putLine(
  run: Run,
  account: string,
  draft: PublishedLineDraft,
  timeline: readonly LinePublication[],
): void {
  const [newest] = timeline;
  run(
    `INSERT INTO line (id, title, cover, revision, published) VALUES (?1, ?2, ?3, ?4, ?5)
    ON CONFLICT (id) DO UPDATE SET title = ?2, cover = ?3, revision = ?4, published = ?5`,
    account,
    draft.title,
    draft.coverId,
    newest!.revision,
    newest!.publishedAt,
  );
  run(
    `INSERT INTO line_content (line, draft, timeline) VALUES (?1, ?2, ?3)
    ON CONFLICT (line) DO UPDATE SET draft = ?2, timeline = ?3`,
    account,
    JSON.stringify(draft),
    JSON.stringify(timeline),
  );
}

export const insertFile = (run: Run, line: string, { id, type, content }: NewFile): void =>
  void run('INSERT INTO line_file (id, line, type, content) VALUES (?, ?, ?, ?)', id, line, type, content);

/**
 * The publications of a line as they may still be told: what one of them said about a section goes with that section.
 * It stays itself, since other windows ask what is newer than they are.
 */
export function presentTimeline(
  timeline: readonly LinePublication[],
  { line }: Pick<PublishedLineDraft, 'line'>,
): LinePublication[] {
  const present = new Set(line.map(({ id }) => id));
  return timeline.map((publication) => {
    const blockIds = publication.blockIds.filter((id) => present.has(id));
    if (blockIds.length === publication.blockIds.length) return publication;
    return { ...publication, blockIds, summary: blockIds.length > 0 ? publication.summary : '' };
  });
}
