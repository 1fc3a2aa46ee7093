import { READING_VOLUMES } from './readings';
import type { AtlasVolume, UnplacedVolume } from './volume';
import { WORK_VOLUMES } from './works';

/** The topic words of all volumes, in the order of the library. They are the first entries of the dictionary. */
export const LIBRARY_TOPIC_WORDS: readonly string[] = [
  ...new Set([...WORK_VOLUMES, ...READING_VOLUMES].flatMap(({ tags }) => tags)),
];

/** The library: the maker's works as PDF volumes. */
export const ATLAS_VOLUMES: readonly AtlasVolume[] = [...placed(WORK_VOLUMES, 1), ...placed(READING_VOLUMES, 30)];

function placed(volumes: readonly UnplacedVolume[], first: number): AtlasVolume[] {
  return volumes.map((volume, index) => ({ ...volume, priority: first + index, dictra: dictionaryEntries(volume) }));
}

function dictionaryEntries({ tags }: UnplacedVolume): AtlasVolume['dictra'] {
  const entries = Object.fromEntries(tags.map((tag) => [tag, LIBRARY_TOPIC_WORDS.indexOf(tag) + 1]));
  return { dataset: 'de-0.2', entries };
}
