import type { FunctionalRecord } from './functional-record';

/** Taken out of the person's collection, though its record is still there. */
export const isCollectionHidden = ({ collectionState }: FunctionalRecord): boolean =>
  collectionState === 'detached' || collectionState === 'personal-hidden';
