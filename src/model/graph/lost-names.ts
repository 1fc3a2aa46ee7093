import { patched } from '../../base/patched';
import { mapEntries } from '../records/map-references';
import type { ProjectSection } from './project-section';

/** Everything in a graph that records of its project may name. */
export interface GraphNames {
  nodes: { has(id: string): boolean };
  relations: { has(id: string): boolean };
  /** Empty names the root. */
  orders: { has(id: string): boolean };
}

/** Whatever names something that is gone lets go of it. */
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
