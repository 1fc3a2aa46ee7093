import type { Evidence } from '../records/evidence';
import type { BlockOperation } from './operation';
import type { ProjectSection } from './project-section';
import type { GraphStructure } from './structure';
import type { LexicalSnapshot } from './word-model';

/** The stored and exported form of a whole project. Unknown fields are kept. */
export interface ProjectGraph {
  version: 1;
  id: string;
  title: string;
  nodes: readonly GraphNode[];
  relations: readonly GraphRelation[];
  history: readonly ProjectHistoryEntry[];
  structure?: GraphStructure;
  project?: ProjectSection;
}

export interface ProjectHistoryEntry {
  at: string;
  text: string;
}

export type GraphStatus = 'offen' | 'in-arbeit' | 'erledigt';

export interface GraphNode {
  id: string;
  label: string;
  kind: string;
  notes: string;
  status: GraphStatus;
  /** YYYY-MM-DD, or empty. */
  date: string;
  priority: 'hoch' | 'normal';
  group: string;
  /** Board units divided by ten. */
  x: number;
  y: number;
  evidence: Evidence;
  officialDefinitionId?: string;
  functionModelId?: string;
  /** Index into `LOCALES`. */
  definitionLocale?: number;
  dictra?: LexicalSnapshot;
  operation?: BlockOperation;
  customElement?: boolean;
  /** The node is a note on this element. */
  annotationOf?: string;
  /** The node is a note on this order; empty names the root order. */
  annotationOrder?: string;
  personalNotes?: string;
  /** Id of an entry of the word model. */
  lexeme?: string;
}

export interface GraphRelation {
  id: string;
  from: string;
  to: string;
  label: string;
  effect: string;
  evidence: Evidence;
  /** The output port of a function block that this relation reads. */
  flowPort?: string;
  factors?: unknown;
}
