import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';

const PREFIX = '@standard-tool:';

interface StandardTool {
  key: StandardOrderKey;
  title: string;
  motif: string;
}

/** The item whose line is a standard order, to work with. */
export const standardToolItem = ({ key, title, motif }: StandardTool): MapItem => ({
  id: PREFIX + key,
  title,
  motif,
  standardOrderKey: key,
});

export function findStandardTool({ locale }: Pick<ItemSource, 'locale'>, id: string): MapItem | undefined {
  if (!id.startsWith(PREFIX)) return undefined;
  const definition = standardOrderDefinition(id.slice(PREFIX.length), locale);
  return definition && standardToolItem(definition);
}
