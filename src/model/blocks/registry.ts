import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak, once } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { readQuery, searchForm } from '../../base/search-text';
import type { BlockOperation } from '../graph/operation';
import type { BlockBehaviour, BlockDefinition } from './block';
import { CALCULATE_BLOCKS } from './built-in/calculate';
import { DATA_BLOCKS } from './built-in/data';
import { FLOW_BLOCKS } from './built-in/flow';
import { HOST_BLOCKS } from './built-in/host';
import { OBSERVE_BLOCKS } from './built-in/observe';
import { PROGRESS_BLOCKS } from './built-in/progress';
import { RELATION_BLOCKS } from './built-in/relation';
import { TIME_BLOCKS } from './built-in/time';
import { BLOCK_TITLES, type BuiltInBlockId, SEARCH_WORDS } from './titles';

const registry = new Map<string, BlockDefinition>();

export function registerBlock(definition: BlockDefinition): void {
  if (registry.has(definition.id)) refuse('block-duplicate');
  registry.set(definition.id, Object.freeze(definition));
}

const blocks = once(() => {
  const behaviours: Record<BuiltInBlockId, BlockBehaviour> = {
    ...TIME_BLOCKS,
    ...PROGRESS_BLOCKS,
    ...RELATION_BLOCKS,
    ...OBSERVE_BLOCKS,
    ...CALCULATE_BLOCKS,
    ...FLOW_BLOCKS,
    ...DATA_BLOCKS,
    ...HOST_BLOCKS,
  };
  for (const id of Object.keys(BLOCK_TITLES) as BuiltInBlockId[]) {
    registerBlock({ id, title: BLOCK_TITLES[id], ...behaviours[id] });
  }
  return registry;
});

export function getBlock(type: string): BlockDefinition | undefined {
  return blocks().get(type);
}

export function listBlocks(): readonly BlockDefinition[] {
  return [...blocks().values()];
}

export function createOperation(type: string): BlockOperation {
  const { fields } = getBlock(type) ?? refuse('block-missing');
  const params = Object.fromEntries(fields.map(({ key, initial }) => [key, initial]));
  return { version: 1, type, params, state: {}, outputs: {} };
}

const namesOf = memoizeWeak(({ id, title }: BlockDefinition) =>
  searchForm([...title, ...(ownValue(SEARCH_WORDS, id) ?? [])].join(' ')),
);

/** Finds blocks by their titles in any language and by their aliases; exact matches come first. */
export function searchBlocks(query: string, locale: Locale): BlockDefinition[] {
  const wanted = searchForm(query.trim());
  if (!wanted) return [];
  const isFound = readQuery(query);
  const isExact = ({ title }: BlockDefinition) => searchForm(textForLocale(title, locale)) === wanted;
  return listBlocks()
    .filter((block) => isFound(namesOf(block)))
    .sort((one, other) => Number(isExact(other)) - Number(isExact(one)));
}
