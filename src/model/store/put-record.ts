import { cutText } from '../../base/text';
import { entriesUpTo, type JournalEntry, type Writing } from './journal';
import type { ProjectCatalogRow, StoredProject } from './types';

/** Writes a record and its search data. */
export function putRecord(transaction: Writing, record: StoredProject): Promise<unknown> {
  const row = catalogRowOf(record);
  return Promise.all([transaction.objectStore('projects').put(record), transaction.objectStore('catalog').put(row)]);
}

/** Removes the changes that a record contains from its journal. */
export function emptyJournal(transaction: Writing, { id, revision }: StoredProject): Promise<unknown> {
  const journal = transaction.objectStore('versions');
  const entry: JournalEntry = { key: [id, revision] };
  return Promise.all([journal.delete(entriesUpTo(id, revision)), journal.put(entry)]);
}

function catalogRowOf({ id, updatedAt, revision, graph }: StoredProject): ProjectCatalogRow {
  const texts = graph.nodes.map(({ label, notes }) => `${label} ${notes}`);
  return {
    id,
    title: graph.title,
    updatedAt,
    revision,
    count: graph.nodes.length,
    relations: graph.relations.length,
    text: cutText(texts.join(' '), 30_000),
    nodes: graph.nodes.slice(0, 5).map(({ id, label, notes, status, kind }) => {
      return { id, label, notes: cutText(notes, 1000), status, kind };
    }),
  };
}
