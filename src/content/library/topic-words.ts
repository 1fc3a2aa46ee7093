import { ATLAS_VOLUMES } from './volumes';

/** The topic words of all volumes, in the order of the library. They are the first entries of the dictionary. */
export const LIBRARY_TOPIC_WORDS: readonly string[] = [...new Set(ATLAS_VOLUMES.flatMap(({ tags }) => tags))];
