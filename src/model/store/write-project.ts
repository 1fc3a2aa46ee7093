import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { openProjectStore } from './databases';
import { applyDifference, type Difference } from './difference';
import type { ProjectCatalogRow, StoredProject } from './types';

export interface ProjectChange {
  id: string;
  /** The stored revision on which the change is based; 0 when there is none. */
  revision: number;
  /** The difference between the stored record and the next one. */
  change: Difference;
}

/**
 * Updates the stored record, or refuses with "conflict" when another page has changed it since. Refuses with "missing"
 * when the record was deleted, unless the change contains the whole record.
 */
export async function writeProject({ id, revision, change }: ProjectChange): Promise<void> {
  const database = await openProjectStore();
  const transaction = database.transaction(['projects', 'catalog'], 'readwrite');
  const projects = transaction.objectStore('projects');
  // Waiting for anything except the database would end the transaction and allow other writes in between.
  const stored: StoredProject | undefined = await projects.get(id);
  if (stored && stored.revision !== revision) refuse('conflict');
  if (!stored && !('value' in change)) refuse('missing');
  const next = applyDifference(stored, change) as StoredProject;
  await Promise.all([projects.put(next), transaction.objectStore('catalog').put(catalogRowOf(next)), transaction.done]);
}

function catalogRowOf({ id, updatedAt, graph }: StoredProject): ProjectCatalogRow {
  const texts = graph.nodes.map(({ label, notes }) => `${label} ${notes}`);
  return {
    id,
    title: graph.title,
    updatedAt,
    count: graph.nodes.length,
    relations: graph.relations.length,
    text: cutText(texts.join(' '), 30_000),
    nodes: graph.nodes.slice(0, 5).map(({ id, label, notes, status, kind }) => {
      return { id, label, notes: cutText(notes, 1000), status, kind };
    }),
  };
}
