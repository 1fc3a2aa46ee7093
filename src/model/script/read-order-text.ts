import { cloneJson, isPlainObject, type PlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { createGraph, createGraphNode } from '../graph/create-graph';
import { RESERVED_GRAPH_IDS } from '../graph/graph-id';
import { readGraphNode, readGraphRelation } from '../graph/graph-records';
import { emptyProjectSection, validateProjectSection } from '../graph/project-section';
import { emptyStructure, structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { type Correction, elementCorrection, placeCorrection, shapeCorrection, valueCorrection } from './corrections';
import { changeStructure, closeDraft, type GraphDraft, openDraft, setMembership } from './graph-draft';
import { type ContentLine, contentLines, LITERAL, lineForm, REST } from './line-form';
import { ORDER_FIELDS, type STRUCTURE_LISTS } from './order-fields';

export type OrderTextCode = 'limit' | 'title' | 'unknown' | 'field' | 'duplicate' | 'value' | 'instruction';

export class GraphTextError extends Error {
  override readonly name = 'GraphTextError';
  /** Counts from 1; 0 means the whole text. */
  readonly line: number;
  readonly code: OrderTextCode;
  readonly correction: Correction | undefined;

  constructor(line: number, code: OrderTextCode, { cause, correction }: LineFault = {}) {
    super(code, { cause });
    this.line = line;
    this.code = code;
    this.correction = correction;
  }
}

interface LineFault extends ErrorOptions {
  correction?: Correction | undefined;
}

const MOST_CHARACTERS = 80_000_000;

/** Parses a graph from order lines or JSON. Lines can continue a `previous` graph with its id, records and boards. */
export function readGraphText(text: string, previous?: ProjectGraph): ProjectGraph {
  if (text.length > MOST_CHARACTERS) throw new GraphTextError(0, 'limit');
  if (text.trimStart().startsWith('{')) return validateGraph(JSON.parse(text));
  const lines = contentLines(text);
  const draft = newOrder(previous);
  applyOrderLines(draft, lines);
  if (!lines.some(isTitleLine)) throw new GraphTextError(0, 'title');
  return closeDraft(draft);
}

/** An empty graph with the id and records of the same project. */
export function newOrder({ id, project }: Partial<ProjectGraph> = {}): GraphDraft {
  const graph = createGraph();
  return { ...openDraft({ ...graph, id: id ?? graph.id, ...(project && { project }) }), inherited: project };
}

/** A title line begins a completely new order. */
export const isTitleLine = ({ text }: ContentLine): boolean => /^ORDNUNG\s/i.test(text);

/** A condition of a line that later lines may fulfil, so it is only checked when the whole text was refused. */
export interface Premise {
  line: number;
  code: OrderTextCode;
  /** Undefined when the condition holds. */
  fault(): LineFault | undefined;
}

/** Applies order lines to a graph. */
export function applyOrderLines(draft: GraphDraft, lines: readonly ContentLine[]): Premise[] {
  return lines.flatMap(({ line, text }) => {
    const fail: Fail = (code, correction) => {
      throw new GraphTextError(line, code, { correction });
    };
    try {
      const premise = applyLine(draft, text, fail);
      return premise ? { line, ...premise } : [];
    } catch (cause) {
      throw cause instanceof GraphTextError ? cause : new GraphTextError(line, 'value', { cause });
    }
  });
}

type Fail = (code: OrderTextCode, correction?: Correction) => never;
// biome-ignore lint/suspicious/noConfusingVoidType: most lines take nothing for granted
type Apply = (draft: GraphDraft, fail: Fail, ...pieces: string[]) => Omit<Premise, 'line'> | void;

function applyLine(draft: GraphDraft, text: string, fail: Fail): ReturnType<Apply> {
  const keyword = /^[a-z]*/i.exec(text)![0].toUpperCase();
  const { form, apply, example } = ownValue<OrderLine>(ORDER_LINES, keyword) ?? fail('instruction');
  const [, ...pieces] =
    form.exec(text) ?? fail(keyword === 'FELD' ? 'field' : 'instruction', shapeCorrection(keyword, example, text));
  return apply(draft, fail, ...pieces);
}

const ID = String.raw`("[^"\\]*(?:\\.[^"\\]*)*"|[\w-]+)`;

export const readId = (token: string): string => (token.startsWith('"') ? JSON.parse(token) : token);

interface OrderLine {
  form: RegExp;
  apply: Apply;
  /** For the reference. Names with a question mark are replaced when it is inserted. */
  example: string;
}

/** Order lines by keyword. */
export const ORDER_LINES = {
  ELEMENT: { form: lineForm('ELEMENT', ID, LITERAL), apply: readElement, example: 'ELEMENT "Neu?" "Name?"' },
  BINDUNG: {
    form: lineForm('BINDUNG', `(?:${ID}\\s+)?${ID}`, '->', ID, ':', LITERAL),
    apply: readRelation,
    example: 'BINDUNG "Element?" -> "Zweites Element?" : "Text?"',
  },
  TEILORDNUNG: {
    form: lineForm('TEILORDNUNG', ID, REST),
    apply: readEntryOf('orders'),
    example: 'TEILORDNUNG "Neu?" {"parent":"","title":"Name?","boundary":"","x":25,"y":35}',
  },
  ZUORDNUNG: {
    form: lineForm('ZUORDNUNG', ID, '->', ID),
    apply: readMembership,
    example: 'ELEMENT "Neu?" "Name?"\nZUORDNUNG "Neu?" -> "Ordnung?"',
  },
  FELD: {
    form: lineForm('FELD', String.raw`${ID}\.([a-z][\w-]*)`, '=', REST),
    apply: readField,
    example: 'FELD "Element?".notes = "Text?"',
  },
  BEDINGUNG: {
    form: lineForm('BEDINGUNG', ID, REST),
    apply: readEntryOf('conditions'),
    example:
      'BEDINGUNG "Neu?" {"target":"Element?","kind":"element","text":"Text?","state":"open","evidence":{"source":"","location":"","confidence":null,"status":"proposed"}}',
  },
  ZUSTAND: {
    form: lineForm('ZUSTAND', ID, REST),
    apply: readEntryOf('events'),
    example:
      'ZUSTAND "Neu?" {"node":"Element?","order":"","perspective":"","at":"2027-03-15T08:00:00Z","status":"in-arbeit","note":""}',
  },
  PERSPEKTIVE: {
    form: lineForm('PERSPEKTIVE', ID, REST),
    apply: readEntryOf('perspectives'),
    example: 'PERSPEKTIVE "Neu?" {"title":"Name?","observer":"","reference":""}',
  },
  ERWEITERUNG: {
    form: lineForm('ERWEITERUNG', ID, REST),
    apply: readExtension,
    example: 'ERWEITERUNG "Element?" {"personalNotes":"Text?"}',
  },
  ORDNUNG: {
    form: lineForm('ORDNUNG', REST),
    apply: (draft, _, title) => {
      draft.graph.title = title!.startsWith('"') ? JSON.parse(title!) : title!;
    },
    example: 'ORDNUNG "Name?"',
  },
  STRUKTUR: {
    form: lineForm('STRUKTUR', '1'),
    apply: ({ graph }, fail) => {
      if (graph.structure) fail('duplicate');
      graph.structure = emptyStructure();
    },
    example: 'ORDNUNG "Name?"\nSTRUKTUR 1',
  },
  PROJEKT: {
    form: lineForm('PROJEKT', REST),
    apply: readProject,
    example: `PROJEKT ${JSON.stringify(emptyProjectSection())}`,
  },
  MASKE: {
    form: lineForm('MASKE', '(?:RUVLOCAL|JUVRA|BELNOR|KASPEN|MUREL|VOSTRA|PLEXA)'),
    apply: () => {},
    example: 'MASKE PLEXA',
  },
} satisfies Record<string, OrderLine>;

function readProject({ graph }: GraphDraft, _: Fail, json: string): void {
  const canvas = graph.project?.canvas;
  const project = validateProjectSection(JSON.parse(json));
  graph.project = canvas && !project.canvas ? { ...project, canvas } : project;
}

function readElement(draft: GraphDraft, fail: Fail, token: string, label: string) {
  const id = readId(token);
  if (isTaken(draft, id)) fail('duplicate');
  const evidence = { source: '', location: '', confidence: null, status: 'unresolved' } as const;
  draft.nodes.set(id, { ...createGraphNode(JSON.parse(label), 'Element', draft.nodes.size), id, evidence });
  return isSound(draft, id);
}

function readRelation(
  draft: GraphDraft,
  fail: Fail,
  token: string | undefined,
  start: string,
  end: string,
  label: string,
) {
  const id = token === undefined ? freeRelationId(draft) : readId(token);
  if (isTaken(draft, id)) fail('duplicate');
  const [from, to] = [readId(start), readId(end)];
  const evidence = { source: '', location: '', confidence: null, status: 'proposed' } as const;
  draft.relations.set(id, { id, from, to, label: JSON.parse(label), effect: '', evidence });
  const fault = () => {
    const missing = [from, to].find((end) => !draft.nodes.has(end));
    return missing === undefined ? undefined : { correction: elementCorrection(draft, missing) };
  };
  return { code: 'unknown', fault } as const;
}

const isTaken = ({ nodes, relations }: GraphDraft, id: string) =>
  nodes.has(id) || relations.has(id) || RESERVED_GRAPH_IDS.has(id);

/** After a removal, the next number may already be the id of a relation. */
function freeRelationId(draft: GraphDraft): string {
  let number = draft.relations.size;
  while (isTaken(draft, `relation-${number}`)) number += 1;
  return `relation-${number}`;
}

function readEntryOf(list: (typeof STRUCTURE_LISTS)[number][1]): Apply {
  return (draft, fail, token, json) => {
    const entry: unknown = JSON.parse(json!);
    if (!isPlainObject(entry) || Object.hasOwn(entry, 'id')) return fail('value');
    changeStructure(draft, { [list]: [...structureOf(draft.graph)[list], { id: readId(token!), ...entry }] });
  };
}

function readMembership(draft: GraphDraft, fail: Fail, elementToken: string, orderToken: string) {
  const [element, order] = [readId(elementToken), readId(orderToken)];
  const { memberships } = structureOf(draft.graph);
  if (Object.hasOwn(memberships, element) || RESERVED_GRAPH_IDS.has(element)) fail('duplicate');
  setMembership(draft, element, order);
  const isOrder = () => order === '' || structureOf(draft.graph).orders.some(({ id }) => id === order);
  const fault = () =>
    draft.nodes.has(element) && isOrder() ? undefined : { correction: placeCorrection(draft, element, order) };
  return { code: 'unknown', fault } as const;
}

function readField(draft: GraphDraft, fail: Fail, token: string, field: string, json: string) {
  const id = readId(token);
  const { kind } = recordOf(draft, id) ?? fail('unknown', elementCorrection(draft, id));
  const fields: readonly string[] = ORDER_FIELDS[kind];
  if (!fields.includes(field)) fail('field', { said: field, right: fields });
  const value = JSON.parse(json);
  const premise = changeRecord(draft, id, { [field]: value });
  const correction = field === 'date' ? valueCorrection(field, value) : undefined;
  const fault = () => {
    const found = premise.fault();
    return found && { ...found, correction };
  };
  return { ...premise, fault };
}

function readExtension(draft: GraphDraft, fail: Fail, token: string, json: string) {
  const id = readId(token);
  const { record } = recordOf(draft, id) ?? fail('unknown', elementCorrection(draft, id));
  const members: unknown = cloneJson(JSON.parse(json));
  if (!isPlainObject(members)) return fail('value');
  if (Object.keys(members).some((name) => Object.hasOwn(record, name))) fail('field');
  return changeRecord(draft, id, members);
}

/** "ORDNUNG" means the graph itself. */
function recordOf({ graph, nodes, relations }: GraphDraft, id: string) {
  if (id === 'ORDNUNG') return { kind: 'graph', record: graph } as const;
  const [node, relation] = [nodes.get(id), relations.get(id)];
  if (node) return { kind: 'element', record: node } as const;
  return relation && ({ kind: 'relation', record: relation } as const);
}

function changeRecord(draft: GraphDraft, id: string, changes: PlainObject) {
  const { graph, nodes, relations } = draft;
  const [node, relation] = [nodes.get(id), relations.get(id)];
  if (node) nodes.set(id, { ...node, ...changes });
  else if (relation) relations.set(id, { ...relation, ...changes });
  else draft.graph = { ...graph, ...changes };
  return isSound(draft, id);
}

/** Checks the record in a graph of its own. */
function isSound({ nodes, relations }: GraphDraft, id: string) {
  const fault = () => {
    const [node, relation] = [nodes.get(id), relations.get(id)];
    try {
      if (node) readGraphNode(node, 0);
      if (relation) readGraphRelation(relation, 0);
      return undefined;
    } catch (cause) {
      return { cause };
    }
  };
  return { code: 'value', fault } as const;
}
