/*
 * Turns standard orders into tiles and finds them again by id. An id is the prefix plus the
 * order's key, so cutting off the prefix gives the key back, and the tile can be rebuilt in the
 * wanted language.
 */
import type { Locale } from '../../base/languages';
import { type StandardOrderKey, standardOrderKeyOf } from '../../content/categories/standard-order-keys';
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

/**
 * The `!` relies on a definition being there for each key of the type.
 */
export const standardTool = (key: StandardOrderKey, locale: Locale): MapItem =>
  standardToolItem(standardOrderDefinition(key, locale)!);

export function findStandardTool({ locale }: Pick<ItemSource, 'locale'>, id: string): MapItem | undefined {
  // An id with another prefix gives `false` here, which the next line turns into `undefined`.
  const key = id.startsWith(PREFIX) && standardOrderKeyOf(id.slice(PREFIX.length));
  return key ? standardTool(key, locale) : undefined;
}
