import type { LinePublication, PublishedLineDraft } from '../../src/model/lines/published-line';
import type { Run } from './statements';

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

/** Stores a line with its publications, the newest first. */
export function putLine(
  run: Run,
  account: string,
  draft: PublishedLineDraft,
  timeline: readonly LinePublication[],
): void {
  const [newest] = timeline;
  run(
    `INSERT INTO line (id, draft, revision, published, timeline) VALUES (?1, ?2, ?3, ?4, ?5)
    ON CONFLICT (id) DO UPDATE SET draft = ?2, revision = ?3, published = ?4, timeline = ?5`,
    account,
    JSON.stringify(draft),
    newest!.revision,
    newest!.publishedAt,
    JSON.stringify(timeline),
  );
}

export const insertFile = (run: Run, line: string, { id, type, content }: NewFile): void =>
  void run('INSERT INTO line_file (id, line, type, content) VALUES (?, ?, ?, ?)', id, line, type, content);
