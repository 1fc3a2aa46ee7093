import { ownValue } from '../../base/lookup';
import { isOnSite, readAddress } from '../../base/web-address';
import { ATLAS_TILE_IMAGES, OTHER_PICTURES, SOURCE_COVERS } from '../../content/catalogue/covers';
import type { AtlasVolume } from '../../content/library/volume';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import { entryOfImportId } from '../records/import-id';

export const sourceCoverUrl = (id: string): string | undefined => ownValue(SOURCE_COVERS, id);

export function volumeCover(id: string): string | undefined {
  return ATLAS_VOLUMES.find(({ key }) => `atlas-volume:${key}` === id)?.cover;
}

/** The packaged picture of a catalogue entry. */
export function resolveCoverUrl(id: string, fallback: string): string;
export function resolveCoverUrl(id: string, fallback?: string): string | undefined;
export function resolveCoverUrl(id: string, fallback?: string): string | undefined {
  return volumeCover(id) ?? entryCover(id) ?? fallback;
}

const entryCover = (id: string) => sourceCoverUrl(id) ?? ownValue(ATLAS_TILE_IMAGES, id);

/** The same for an element, by its import id. */
export function coverForCatalogueId(importId: string): string | undefined {
  const entryId = entryOfImportId(importId);
  return entryId === undefined ? undefined : resolveCoverUrl(entryId);
}

/** Finds a volume by the address or path of its PDF. */
export function volumeForUrl(address: string): AtlasVolume | undefined {
  const path = pathOnSite(address);
  return ATLAS_VOLUMES.find(({ url }) => url === path);
}

export const volumeCoverForUrl = (address: string): string | undefined => volumeForUrl(address)?.cover;

/** Replaces a picture on our site by the packaged one of the same entry, if there is one. */
export function localCoverForUrl(id: string | undefined, imageAddress: string, elementAddress: string): string {
  const path = pathOnSite(imageAddress);
  const volume = volumeForUrl(elementAddress);
  const item = id && entryCover(id) ? id : volume && `atlas-volume:${volume.key}`;
  if (!path || !item) return imageAddress;
  const cover = resolveCoverUrl(item, imageAddress);
  return [cover, ...(ownValue(OTHER_PICTURES, item) ?? [])].includes(path) ? cover : imageAddress;
}

export function projectImageUrl(slug: string, index: number | 'logo'): string {
  return `/project-elements/${slug}/${String(index).padStart(2, '0')}.webp`;
}

function pathOnSite(address: string): string | undefined {
  const url = address ? readAddress(address, 'published', SITE_ORIGIN) : undefined;
  return url && isOnSite(url, SITE_ORIGIN) ? url.pathname : undefined;
}
