import { generateId } from '../../src/base/ids';
import type {
  LinePublication,
  PublishedAsset,
  PublishedBlock,
  PublishedLine,
  PublishedLineDraft,
  PublishedMaterial,
} from '../../src/model/lines/published-line';
import { NOT_BLOCKED } from './blocks';
import { selectRow, selectRows } from './database';
import { EMPTY_DRAFT, insertFile, type NewFile, putLine } from './line-rows';
import type { Run } from './statements';

/** A line as the database holds it. Its id is that of its author's account. */
interface LineRow {
  id: string;
  name: string | null;
  draft: string;
  revision: number;
  published: string;
  timeline: string;
  keepers: number;
}

const LINES = `SELECT line.id, name, draft, revision, published, timeline,
  (SELECT count(DISTINCT account) FROM collected WHERE line = line.id AND in_order = 1) AS keepers
  FROM (SELECT *, id AS author FROM line) AS line JOIN account ON account.id = line.id`;

/** Lines that the viewer may see. Further parameters of the condition begin with ?2. */
export function selectLines(viewer: string, condition: string, ...values: (string | number)[]): PublishedLine[] {
  return selectRows<LineRow>(`${LINES} WHERE ${NOT_BLOCKED} AND ${condition}`, viewer, ...values).map((row) =>
    lineOf(row, viewer),
  );
}

export const findLine = (viewer: string, id: string): PublishedLine | undefined =>
  selectLines(viewer, 'line.id = ?2', id)[0];

function lineOf({ id, name, draft, revision, published, timeline, keepers }: LineRow, viewer: string): PublishedLine {
  return {
    id,
    revision,
    isOwner: id === viewer,
    orderCount: keepers,
    publishedAt: published,
    owner: name === null ? {} : { displayName: name },
    assets: assetsOf(id),
    draft: JSON.parse(draft),
    timeline: JSON.parse(timeline),
  };
}

const assetsOf = (line: string): PublishedAsset[] =>
  selectRows<{ id: string; type: string }>('SELECT id, type FROM line_file WHERE line = ?', line).map(
    ({ id, type }) => ({ id, url: `/media/${id}`, mimeType: type }),
  );

/** What one publication adds to a line. */
export interface NewPublication {
  title: string;
  cover?: NewFile;
  /** A new one, or a changed one with its id and materials. */
  block?: Omit<PublishedBlock, 'id' | 'materialIds'> & Partial<PublishedBlock>;
  files: readonly NewFile[];
  summary?: string;
}

/** Publishes the next state of a person's line, and tells those who have collected it. */
export function publish(run: Run, account: string, { title, cover, block, files, summary }: NewPublication): void {
  const before = selectRow<Pick<LineRow, 'draft'>>('SELECT draft FROM line WHERE id = ?', account);
  const draft: PublishedLineDraft = before ? JSON.parse(before.draft) : EMPTY_DRAFT;
  const materials = files.map(({ id, name }): PublishedMaterial => ({ id: generateId(), title: name, assetId: id }));
  const isChange = draft.line.some(({ id }) => id === block?.id);
  const materialIds = [...(block?.materialIds ?? []), ...materials.map(({ id }) => id)];
  const shown = block && { ...block, id: block.id ?? generateId(), materialIds };
  const next: PublishedLineDraft = {
    ...draft,
    title,
    coverId: cover?.id ?? draft.coverId,
    line: isChange
      ? draft.line.map((one) => (one.id === shown!.id ? shown! : one))
      : [...draft.line, ...(shown ? [shown] : [])],
    materials: [...draft.materials, ...materials],
  };
  const publication = storeLine(run, account, next, { summary, blockIds: shown ? [shown.id] : [] });
  tellCollectors(run, account, publication, summary || title);
  if (cover && draft.coverId) run('DELETE FROM line_file WHERE id = ? AND line = ?', draft.coverId, account);
  for (const file of cover ? [cover, ...files] : files) insertFile(run, account, file);
}

/** Takes a block off a line, with the files that only it showed. This is no publication, and nobody is told. */
export function removeBlock(run: Run, account: string, blockId: string): void {
  const row = selectRow<Pick<LineRow, 'draft'>>('SELECT draft FROM line WHERE id = ?', account);
  if (!row) return;
  const draft = JSON.parse(row.draft) as PublishedLineDraft;
  const line = draft.line.filter(({ id }) => id !== blockId);
  if (line.length === draft.line.length) return;
  const shown = new Set(line.flatMap(({ materialIds }) => materialIds));
  const removed = new Set(draft.line.find(({ id }) => id === blockId)!.materialIds.filter((id) => !shown.has(id)));
  const materials = draft.materials.filter(({ id }) => !removed.has(id));
  const files = new Set([draft.coverId, ...materials.map(({ assetId }) => assetId)]);
  run('UPDATE line SET draft = ? WHERE id = ?', JSON.stringify({ ...draft, line, materials }), account);
  for (const { id, assetId } of draft.materials) {
    if (removed.has(id) && !files.has(assetId)) run('DELETE FROM line_file WHERE id = ?', assetId);
  }
}

const MOST_PUBLICATIONS = 200;

/** Stores the next state of a line, and returns the publication that was added for it. */
function storeLine(
  run: Run,
  account: string,
  draft: PublishedLineDraft,
  { summary, blockIds }: Pick<LinePublication, 'summary' | 'blockIds'>,
): LinePublication {
  const before = selectRow<Pick<LineRow, 'revision' | 'timeline'>>(
    'SELECT revision, timeline FROM line WHERE id = ?',
    account,
  );
  const publishedAt = new Date().toISOString();
  const revision = (before?.revision ?? 0) + 1;
  const publication: LinePublication = { id: generateId(), revision, publishedAt, summary, blockIds };
  const timeline = [publication, ...(before ? (JSON.parse(before.timeline) as LinePublication[]) : [])];
  putLine(run, account, draft, timeline.slice(0, MOST_PUBLICATIONS));
  return publication;
}

function tellCollectors(run: Run, line: string, { id, publishedAt, blockIds }: LinePublication, title: string): void {
  const readers = selectRows<{ account: string }>(
    'SELECT DISTINCT account FROM collected WHERE line = ?1 AND collected = 1 AND account != ?1',
    line,
  );
  for (const { account } of readers) {
    run(
      'INSERT INTO line_notice (id, account, line, block, publication, title, created) VALUES (?, ?, ?, ?, ?, ?, ?)',
      generateId(),
      account,
      line,
      blockIds[0] ?? null,
      id,
      title,
      publishedAt,
    );
  }
}
