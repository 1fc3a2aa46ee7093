import type { GraphNode, ProjectGraph } from '../graph/types';

/** What the database holds of a project. */
export interface StoredProject {
  /** Also the id of the graph and of its root board. */
  id: string;
  updatedAt: string;
  /** 1 after the first save, and one more with each. Who saves must know the last one. */
  revision: number;
  /** With the whole tree of boards as its canvas. */
  graph: ProjectGraph;
}

/** What a search needs of a project, written with every save. */
export interface ProjectCatalogRow {
  id: string;
  title: string;
  updatedAt: string;
  count: number;
  relations: number;
  text: string;
  nodes: readonly Pick<GraphNode, 'id' | 'label' | 'notes' | 'status' | 'kind'>[];
}

/** A project as a list shows it. */
export interface ProjectRow {
  id: string;
  title: string;
  updatedAt: string;
  isTemplate: boolean;
  /** Elements of the root board. */
  count: number;
}

/** A record that can't be opened. It stays in the database as it is. */
export interface BrokenProject {
  id: string;
  /** The store that holds it. */
  from: 'projects' | 'boards';
  reason: string;
  record: unknown;
}

export interface ProjectList {
  projects: ProjectRow[];
  broken: BrokenProject[];
}

/** Knows the last revision of each project that its owner has seen, so that nobody's work is overwritten. */
export interface SaveSession {
  readonly revisions: Map<string, number>;
}
