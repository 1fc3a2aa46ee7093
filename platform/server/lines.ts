import { generateId } from '../../src/base/ids';
import { refuse } from '../../src/base/refuse';
import { isVisible } from '../../src/base/text';
import { blockLabel } from '../../src/model/lines/line-reference';
import type {
  LinePublication,
  PublishedAsset,
  PublishedBlock,
  PublishedLine,
  PublishedLineDraft,
  PublishedMaterial,
} from '../../src/model/lines/published-line';
import { NOT_BLOCKED } from './blocks';
import { selectRow, selectRows } from './database/database';
import type { Run } from './database/statements';
import { EMPTY_DRAFT, insertFile, type NewFile, presentTimeline, putLine } from './line-rows';

/** A line as lists show it. Its id is that of its author's account. */
interface CardRow {
  id: string;
  name: string | null;
  title: string;
  cover: string;
  /** The type of the cover, if there is one. */
  type: string | null;
  revision: number;
  published: string;
}

interface ContentRow {
  draft: string;
  timeline: string;
  keepers: number;
}

/** Lines that the viewer may see, with what cards show of them. Further parameters of the condition begin with ?2. */
function selectCards(viewer: string, condition: string, ...values: (string | number)[]): PublishedLine[] {
  // CROSS JOIN makes SQLite choose the lines before it reads anything about them.
  const rows = selectRows<CardRow>(
    `SELECT line.id, name, title, cover, type, revision, published
    FROM (SELECT id AS chosen FROM (SELECT *, id AS author FROM line) WHERE ${NOT_BLOCKED} AND ${condition})
    CROSS JOIN line ON line.id = chosen CROSS JOIN account ON account.id = chosen
    LEFT JOIN line_file ON line_file.id = cover
    ORDER BY published DESC, line.id`,
    viewer,
    ...values,
  );
  return rows.map(({ id, name, title, cover, type, revision, published }) => ({
    id,
    revision,
    isOwner: id === viewer,
    publishedAt: published,
    owner: name === null ? {} : { displayName: name },
    assets: type === null ? [] : [assetOf({ id: cover, type })],
    draft: { ...EMPTY_DRAFT, title, coverId: cover },
  }));
}

/** The lines that were published last, first. */
export const listCards = (viewer: string, limit: number, offset: number): PublishedLine[] =>
  selectCards(viewer, '1 ORDER BY published DESC, id LIMIT ?2 OFFSET ?3', limit, offset);

/** The lines with these ids, by their ids. */
export const findCards = (viewer: string, ids: readonly string[]): ReadonlyMap<string, PublishedLine> =>
  new Map(
    selectCards(viewer, 'id IN (SELECT value FROM json_each(?2))', JSON.stringify(ids)).map((card) => [card.id, card]),
  );

export const findCard = (viewer: string, id: string): PublishedLine | undefined => findCards(viewer, [id]).get(id);

/** The whole line. */
export function findLine(viewer: string, id: string): PublishedLine | undefined {
  const card = findCard(viewer, id);
  if (!card) return undefined;
  const { draft, timeline, keepers } = selectRow<ContentRow>(
    `SELECT draft, timeline, (SELECT count(DISTINCT account) FROM collected WHERE line = ?1 AND in_order = 1) AS keepers
    FROM line_content WHERE line = ?1`,
    id,
  )!;
  return {
    ...card,
    ...(keepers > 0 && { orderCount: keepers }),
    assets: selectRows<FileRow>('SELECT id, type FROM line_file WHERE line = ?', id).map(assetOf),
    draft: withNamedPictures(JSON.parse(draft)),
    timeline: JSON.parse(timeline),
  };
}

/** Pictures are called as their section is: their files have names that nobody means to publish. */
function withNamedPictures(draft: PublishedLineDraft): PublishedLineDraft {
  const headings = new Map(draft.line.flatMap(({ title = '', materialIds }) => materialIds.map((id) => [id, title])));
  const materials = draft.materials.map((one) => ({ ...one, title: one.title || headings.get(one.id) || '' }));
  return { ...draft, materials };
}

type FileRow = Pick<NewFile, 'id' | 'type'>;

const assetOf = ({ id, type }: FileRow): PublishedAsset => ({ id, url: `/media/${id}`, mimeType: type });

interface Content {
  draft: PublishedLineDraft;
  timeline: readonly LinePublication[];
}

function contentOf(account: string): Content {
  const row = selectRow<Pick<ContentRow, 'draft' | 'timeline'>>(
    'SELECT draft, timeline FROM line_content WHERE line = ?',
    account,
  );
  return row
    ? { draft: JSON.parse(row.draft), timeline: JSON.parse(row.timeline) }
    : { draft: EMPTY_DRAFT, timeline: [] };
}

/** What one publication adds to a line. */
interface NewPublication {
  title: string;
  cover?: NewFile;
  /** A new one, or a changed one with its id and materials. */
  block?: Omit<PublishedBlock, 'id' | 'materialIds'> & Partial<PublishedBlock>;
  files: readonly NewFile[];
  summary?: string;
}

/**
 * Publishes the next state of a person's line, and tells those who have collected it. Throws "nothing" when it is the same
 * as before, and "empty" for a section that shows nothing.
 */
export function publish(run: Run, account: string, { title, cover, block, files, summary }: NewPublication): void {
  const { draft } = contentOf(account);
  const materials = files.map(({ id, name }): PublishedMaterial => ({ id: generateId(), title: name, assetId: id }));
  const changed = draft.line.find(({ id }) => id === block?.id);
  const materialIds = [...(block?.materialIds ?? []), ...materials.map(({ id }) => id)];
  const nameOf = (one: PublishedBlock) => blockLabel(one, [...draft.materials, ...materials]) ?? '';
  const words = (one: Pick<PublishedBlock, 'title' | 'text'>) => [one.title ?? '', one.text ?? ''].join('\n');
  const isSame = !block || (changed && files.length === 0 && words(block) === words(changed));
  if (isSame && title === draft.title && !cover && !summary) refuse('nothing');
  if (block && materialIds.length === 0 && !isVisible(words(block))) refuse('empty');
  const shown = block && { ...block, id: block.id ?? generateId(), materialIds };
  const next: PublishedLineDraft = {
    ...draft,
    title,
    coverId: cover?.id ?? draft.coverId,
    line: changed
      ? draft.line.map((one) => (one.id === shown!.id ? shown! : one))
      : [...draft.line, ...(shown ? [shown] : [])],
    materials: [...draft.materials, ...materials],
  };
  if (changed && nameOf(changed)) {
    const rename = 'UPDATE line_notice SET title = ? WHERE line = ? AND block = ? AND title = ?';
    run(rename, nameOf(shown!), account, changed.id, nameOf(changed));
  }
  const publication = storeLine(run, account, next, { summary, blockIds: shown ? [shown.id] : [] });
  tellCollectors(run, account, publication, summary || (shown ? nameOf(shown) : ''));
  if (cover && draft.coverId) {
    run('DELETE FROM line_file WHERE id = ? AND line = ?', draft.coverId, account);
    run('INSERT INTO former_cover (id, line) VALUES (?, ?)', draft.coverId, account);
  }
  for (const file of cover ? [cover, ...files] : files) insertFile(run, account, file);
}

/**
 * Takes a block off a line, with the files that only it showed and with what notices and publications say about it. This
 * is no publication, and nobody is told.
 */
export function removeBlock(run: Run, account: string, blockId: string): void {
  const { draft, timeline } = contentOf(account);
  const line = draft.line.filter(({ id }) => id !== blockId);
  if (line.length === draft.line.length) return;
  const shown = new Set(line.flatMap(({ materialIds }) => materialIds));
  const removed = new Set(draft.line.find(({ id }) => id === blockId)!.materialIds.filter((id) => !shown.has(id)));
  const materials = draft.materials.filter(({ id }) => !removed.has(id));
  const files = new Set([draft.coverId, ...materials.map(({ assetId }) => assetId)]);
  run(
    'UPDATE line_content SET draft = ?, timeline = ? WHERE line = ?',
    JSON.stringify({ ...draft, line, materials }),
    JSON.stringify(presentTimeline(timeline, { line })),
    account,
  );
  run('DELETE FROM line_notice WHERE line = ? AND block = ?', account, blockId);
  for (const { id, assetId } of draft.materials) {
    if (removed.has(id) && !files.has(assetId)) run('DELETE FROM line_file WHERE id = ?', assetId);
  }
}

/** Takes back what a publication said about itself, also from those who were told. */
export function removeNews(run: Run, account: string, publicationId: string): void {
  const { draft, timeline } = contentOf(account);
  const publication = timeline.find(({ id }) => id === publicationId);
  if (!publication?.summary) return;
  const next = timeline.map((one) => (one === publication ? { ...one, summary: '' } : one));
  run('UPDATE line_content SET timeline = ? WHERE line = ?', JSON.stringify(next), account);
  const section = draft.line.find(({ id }) => publication.blockIds.includes(id));
  // What is told about a section stays, by its name.
  const name = section && (blockLabel(section, draft.materials) ?? '');
  if (name !== undefined) run('UPDATE line_notice SET title = ? WHERE publication = ?', name, publicationId);
  else run('DELETE FROM line_notice WHERE publication = ?', publicationId);
}

const MOST_PUBLICATIONS = 200;

/** Stores the next state of a line, and returns the publication that was added for it. */
function storeLine(
  run: Run,
  account: string,
  draft: PublishedLineDraft,
  { summary, blockIds }: Pick<LinePublication, 'summary' | 'blockIds'>,
): LinePublication {
  const before = selectRow<{ revision: number; timeline: string }>(
    'SELECT revision, timeline FROM line JOIN line_content ON line = id WHERE id = ?',
    account,
  );
  const publishedAt = new Date().toISOString();
  // A line that was removed and begins anew has higher revisions than its readers and other windows know.
  const revision = before ? before.revision + 1 : Math.floor(Date.now() / 1000);
  const publication: LinePublication = { id: generateId(), revision, publishedAt, summary, blockIds };
  const timeline = [publication, ...(before ? (JSON.parse(before.timeline) as LinePublication[]) : [])];
  putLine(run, account, draft, timeline.slice(0, MOST_PUBLICATIONS));
  return publication;
}

/** How many notices somebody sees. Older ones are deleted. */
export const MOST_NOTICES = 100;

function tellCollectors(run: Run, line: string, { id, publishedAt, blockIds }: LinePublication, news: string): void {
  // Those who have blocked the author wouldn't see it, but it would push out what others have told them.
  const readers = selectRows<{ account: string }>(
    `SELECT DISTINCT account FROM (SELECT *, account AS author FROM collected)
    WHERE line = ?1 AND collected = 1 AND account != ?1 AND ${NOT_BLOCKED}`,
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
      news,
      publishedAt,
    );
    run(
      `DELETE FROM line_notice WHERE account = ?1 AND created < (
        SELECT created FROM line_notice WHERE account = ?1 ORDER BY created DESC LIMIT 1 OFFSET ?2)`,
      account,
      MOST_NOTICES - 1,
    );
  }
}
