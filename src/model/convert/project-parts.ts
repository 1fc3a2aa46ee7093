import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { type GraphNames, withoutLostNames } from '../graph/lost-names';
import { type ProjectSection, projectSectionOf } from '../graph/project-section';
import { type GraphOrder, type GraphStructure, structureOf } from '../graph/structure';
import { emptyWordModel, type WordModel } from '../graph/word-model';
import { mapEntries } from '../records/map/map-references';
import type { BoardSource } from './layout';
import { wordEntries } from './word-entries';

// Removes references to missing elements from the parts that only a graph has.

export function describeStructure(
  { layout, former }: BoardSource,
  orders: readonly GraphOrder[],
  names: GraphNames,
): GraphStructure {
  const structure = structureOf(former);
  return patched(structure, {
    orders: reuseIfEqual(structure.orders, orders),
    memberships: layout.memberships,
    conditions: mapEntries(structure.conditions, (condition) =>
      (condition.kind === 'element' ? names.nodes : names.relations).has(condition.target) ? condition : null,
    ),
    events: mapEntries(structure.events, (event) =>
      names.nodes.has(event.node) && names.orders.has(event.order) ? event : null,
    ),
  });
}

export function describeProject(source: BoardSource, names: GraphNames): ProjectSection {
  const project = withoutLostNames(projectSectionOf(source.former), names);
  const { extensions } = project;
  return patched(project, {
    vanta: describeWords(source, project.vanta),
    links: source.layout.links,
    extensions: extensions && describeLooks(extensions, source, names),
  });
}

function describeWords({ root, boards }: BoardSource, former: WordModel | undefined): WordModel | undefined {
  const entries = wordEntries(root, boards, former?.entries ?? []);
  if (!former && entries.length === 0) return undefined;
  const model = former ?? emptyWordModel();
  return patched(model, { entries: reuseIfEqual(model.entries, entries) });
}

/** Keeps the look of a connection that became a relation between two orders, since it may become a connection again. */
function describeLooks(
  extensions: NonNullable<ProjectSection['extensions']>,
  { layout }: BoardSource,
  { relations }: GraphNames,
): ProjectSection['extensions'] {
  const looks = extensions.edgePresentation;
  if (!looks) return extensions;
  const kept = Object.entries(looks).filter(([id]) => relations.has(id) && !layout.ids.used.has(id));
  return patched(extensions, { edgePresentation: reuseIfEqual(looks, Object.fromEntries(kept)) });
}
