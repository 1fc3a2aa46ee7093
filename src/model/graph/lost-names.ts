import { patched } from '../../base/patched';
import { mapEntries } from '../records/map/map-references';
import type { ProjectSection } from './project-section';

/** The ids in a graph that records of its project may refer to. */
export interface GraphNames {
  nodes: { has(id: string): boolean };
  relations: { has(id: string): boolean };
  /** An empty id means the root. */
  orders: { has(id: string): boolean };
}

/** Removes references to ids that no longer exist. */
export function withoutLostNames(project: ProjectSection, { nodes, relations, orders }: GraphNames): ProjectSection {
  const { dynamics, functionBlocks, vanta } = project;
  return patched(project, {
    dynamics:
      dynamics &&
      patched(dynamics, {
        levels: mapEntries(dynamics.levels, (level) => (orders.has(level.order) ? level : { ...level, order: '' })),
        effects: mapEntries(dynamics.effects, (effect) =>
          effect.relation === '' || relations.has(effect.relation) ? effect : { ...effect, relation: '' },
        ),
      }),
    functionBlocks:
      functionBlocks &&
      mapEntries(functionBlocks, (block) =>
        nodes.has(block.id) && !nodes.has(block.edge) && !relations.has(block.order) ? block : null,
      ),
    vanta:
      vanta &&
      patched(vanta, {
        entries: mapEntries(vanta.entries, (entry) => (orders.has(entry.context) ? entry : { ...entry, context: '' })),
      }),
  });
}
