import { cutText } from '../../base/text';
import type { PublishedAsset, PublishedBlock, PublishedLine, PublishedMaterial } from './published-line';

/** Pages from which a published line can be opened. */
export const LINE_ORIGINS = ['public-lines', 'collected-lines', 'own-element'] as const;

/** A line or one of its blocks, for those who file it, report it or write to its author. */
export interface LineReference {
  elementId: string;
  blockId?: string;
  title: string;
  /** The address of its page. */
  url: string;
  /** The address of its picture. */
  cover?: string;
}

interface LinePlace {
  elementId: string;
  blockId?: string;
  publicationId?: string;
  from?: string;
}

/** The address of a line's page. */
export function lineUrl({ elementId, blockId, publicationId, from }: LinePlace): string {
  const query = new URLSearchParams();
  if (blockId) query.set('block', blockId);
  if (publicationId) query.set('publication', publicationId);
  if (from) query.set('from', from);
  const path = `/lines/${encodeURIComponent(elementId)}`;
  return query.size > 0 ? `${path}?${query}` : path;
}

/** A material with its file. */
export interface ResolvedMaterial extends PublishedMaterial {
  asset: PublishedAsset;
}

/** The materials of a line whose files exist. */
export function resolveMaterials({ assets, draft }: PublishedLine): readonly ResolvedMaterial[] {
  const files = new Map(assets.map((asset) => [asset.id, asset]));
  return draft.materials.flatMap((material) => {
    const asset = files.get(material.assetId);
    return asset ? [{ ...material, asset }] : [];
  });
}

export const isPicture = ({ mimeType }: PublishedAsset): boolean => mimeType.startsWith('image/');

export const lineCoverAsset = ({ assets, draft }: PublishedLine): PublishedAsset | undefined =>
  assets.find(({ id }) => id === draft.coverId);

/** What a block is called in lists; nothing if it has no words. */
export function blockLabel(
  { title, text = '', materialIds }: PublishedBlock,
  materials: readonly PublishedMaterial[],
): string | undefined {
  const first = materialIds.flatMap((id) => materials.find((material) => material.id === id) ?? [])[0];
  const [firstLine = ''] = text.trim().split('\n');
  return title || first?.title || cutText(firstLine, 100) || undefined;
}

export function lineReference(line: PublishedLine, blockId?: string): LineReference {
  const { id: elementId, draft } = line;
  const block = draft.line.find(({ id }) => id === blockId);
  const materials = (block?.materialIds ?? []).flatMap((id) => draft.materials.find((one) => one.id === id) ?? []);
  const files = new Map(line.assets.map((asset) => [asset.id, asset]));
  const picture = materials.flatMap(({ assetId }) => files.get(assetId) ?? []).find(isPicture);
  const cover = (picture ?? lineCoverAsset(line))?.url;
  return {
    elementId,
    ...(blockId !== undefined && { blockId }),
    title: (block && blockLabel(block, draft.materials)) ?? draft.title,
    url: lineUrl({ elementId, blockId }),
    ...(cover !== undefined && { cover }),
  };
}
