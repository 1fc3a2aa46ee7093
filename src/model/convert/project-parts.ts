import { keepEqual } from '../../base/keep-equal';
import { ownValue } from '../../base/lookup';
import { patched } from '../../base/patched';
import { emptyProjectSection, type ProjectLink, type ProjectSection } from '../graph/project-section';
import { type GraphOrder, type GraphStructure, structureOf } from '../graph/structure';
import type { TimeModel } from '../graph/time-model';
import type { ProjectGraph } from '../graph/types';
import { emptyWordModel, type WordModel } from '../graph/word-model';
import type { ElementRef } from '../records/element-ref';
import { mapEntries } from '../records/map-references';
import type { BoardSource } from './describe-boards';
import { stripProjectCore } from './strip-core';
import { wordEntries } from './word-entries';

// What the boards leave of the parts that only a graph has: whatever names something that is gone lets go of it.

/** Everything that other parts may name. */
export interface GraphNames {
  /** Node id to order id. */
  memberships: ReadonlyMap<string, string>;
  relations: ReadonlySet<string>;
  /** Empty names the root. */
  orders: ReadonlySet<string>;
}

export function describeStructure(
  former: ProjectGraph,
  orders: readonly GraphOrder[],
  { memberships, relations, orders: orderIds }: GraphNames,
): GraphStructure {
  const structure = structureOf(former);
  return patched(structure, {
    orders: keepEqual(structure.orders, orders),
    memberships: keepEqual(structure.memberships, Object.fromEntries(memberships)),
    conditions: mapEntries(structure.conditions, (condition) =>
      (condition.kind === 'element' ? memberships : relations).has(condition.target) ? condition : null,
    ),
    events: mapEntries(structure.events, (event) =>
      memberships.has(event.node) && orderIds.has(event.order) ? event : null,
    ),
  });
}

export function describeProject(source: BoardSource, names: GraphNames): ProjectSection {
  const { root, former } = source;
  const project = former.project ?? emptyProjectSection();
  const { dynamics, functionBlocks, extensions } = project;
  return patched(project, {
    vanta: describeWords(source, project.vanta),
    dynamics: dynamics && describeTime(dynamics, names),
    functionBlocks:
      functionBlocks &&
      mapEntries(functionBlocks, (block) => {
        const isSound = names.memberships.has(block.id) && !names.memberships.has(block.edge);
        return isSound && !names.relations.has(block.order) ? block : null;
      }),
    canvas: stripProjectCore(root),
    links: describeLinks(source, project.links),
    extensions: extensions && describeLooks(extensions, source, names),
  });
}

function describeWords({ root, boards }: BoardSource, former: WordModel | undefined): WordModel | undefined {
  const entries = wordEntries(root, boards, former?.entries ?? []);
  if (!former && entries.length === 0) return undefined;
  const model = former ?? emptyWordModel();
  return patched(model, { entries: keepEqual(model.entries, entries) });
}

function describeTime(dynamics: TimeModel, { orders, relations }: GraphNames): TimeModel {
  return patched(dynamics, {
    levels: mapEntries(dynamics.levels, (level) => (orders.has(level.order) ? level : { ...level, order: '' })),
    effects: mapEntries(dynamics.effects, (effect) =>
      effect.relation === '' || relations.has(effect.relation) ? effect : { ...effect, relation: '' },
    ),
  });
}

function describeLinks({ boards, ids }: BoardSource, former: ProjectSection['links']): ProjectSection['links'] {
  const places: [string, ElementRef][] = [];
  for (const kind of ['nodes', 'edges'] as const) {
    for (const { id: boardId } of boards) {
      for (const [nodeId, id] of ids[kind].get(boardId)!) places.push([id, { boardId, nodeId }]);
    }
  }
  return linkTable(former, places);
}

/** Where everything lies, by graph id. A connection without an id can't be linked; it is known by its place in the order. */
export function linkTable(
  former: ProjectSection['links'],
  places: Iterable<readonly [string, ElementRef]>,
): ProjectSection['links'] {
  const links: Record<string, ProjectLink> = {};
  for (const [id, { boardId: board, nodeId: local }] of places) {
    const before = ownValue(former, id);
    if (local !== '') links[id] = before?.board === board && before.local === local ? before : { board, local };
  }
  return keepEqual(former, links);
}

/** A relation between two orders keeps the look of the connection that it was, and may become again. */
function describeLooks(
  extensions: NonNullable<ProjectSection['extensions']>,
  { ids }: BoardSource,
  { relations }: GraphNames,
): ProjectSection['extensions'] {
  const looks = extensions.edgePresentation;
  if (!looks) return extensions;
  const kept = Object.entries(looks).filter(([id]) => relations.has(id) && !ids.used.has(id));
  return patched(extensions, { edgePresentation: keepEqual(looks, Object.fromEntries(kept)) });
}
