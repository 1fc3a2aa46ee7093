import { READING_VOLUMES } from './readings';
import type { AtlasVolume, UnplacedVolume } from './volume';
import { WORK_VOLUMES } from './works';

/** The library: the maker's works as PDF volumes. */
export const ATLAS_VOLUMES: readonly AtlasVolume[] = [...placed(WORK_VOLUMES, 1), ...placed(READING_VOLUMES, 30)];

function placed(volumes: readonly UnplacedVolume[], first: number): AtlasVolume[] {
  return volumes.map((volume, index) => ({ ...volume, priority: first + index }));
}
