import type { GraphNode, ProjectGraph } from '../graph/types';

/** A project's record in the database. */
export interface StoredProject {
  /** Also the id of the graph and of its root board. */
  id: string;
  updatedAt: string;
  /** Starts at 1 and grows with each save. A save needs to know the last one. */
  revision: number;
  /** Contains all boards in `canvas`. */
  graph: ProjectGraph;
  /** The newest `RECORDS_VERSION` that has stored it. Earlier versions of the app don't write it. */
  recordsVersion?: number;
}

/** Search data of a project, written with its record. */
export interface ProjectCatalogRow {
  id: string;
  title: string;
  updatedAt: string;
  /** The revision of the record. Earlier versions of the app don't write it. */
  revision?: number;
  count: number;
  relations: number;
  text: string;
  nodes: readonly Pick<GraphNode, 'id' | 'label' | 'notes' | 'status' | 'kind'>[];
}

/** A project in a list. */
export interface ProjectRow {
  id: string;
  title: string;
  updatedAt: string;
  isTemplate: boolean;
  /** Number of elements on all boards. */
  count: number;
}

/** A project or a change that can't be opened. It stays in the database unchanged. */
export interface BrokenProject {
  id: string;
  /** Of the project, if it's still known. */
  title: string;
  /** The store that contains it. */
  from: 'projects' | 'boards' | 'versions';
  reason: string;
  /** What is left of it. */
  record: unknown;
  row: ProjectCatalogRow | undefined;
}

export interface ProjectList {
  projects: ProjectRow[];
  broken: BrokenProject[];
}

/** The last known revision of each project, so that changes from other windows aren't overwritten. */
export interface SaveSession {
  readonly revisions: Map<string, number>;
}
