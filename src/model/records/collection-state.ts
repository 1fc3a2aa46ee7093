import {
  ELEMENT_EDITOR_SOURCE,
  ELEMENT_IMPORT_SOURCE,
  PACKAGE_CITATION_SOURCE,
} from '../../content/vocabulary/element-provenance';
import type { FunctionalRecord } from './functional-record';

/** Taken out of the person's collection, though its record is still there. */
export const isCollectionHidden = ({ collectionState }: FunctionalRecord): boolean =>
  collectionState === 'detached' || collectionState === 'personal-hidden';

const CATALOGUE_IMPORT = /^(catalogue|manifest|bib-packet|atlas-volume):/;

/** Came from a catalogue or a package, and wasn't made by the person. */
export function isInstalledCollection(record: FunctionalRecord | undefined): boolean {
  const { collectionState, element } = record ?? {};
  if (collectionState === 'personal' || collectionState === 'personal-hidden') return false;
  if (!element || element.originSource === ELEMENT_EDITOR_SOURCE) return false;
  const isFromPackage = [ELEMENT_IMPORT_SOURCE, PACKAGE_CITATION_SOURCE].includes(element.originSource ?? '');
  return isFromPackage || CATALOGUE_IMPORT.test(element.importId ?? '');
}

/** Whether removing an element takes it away with what it brought, or only off the list. */
export function collectionRemovalMode(record: FunctionalRecord): 'uninstall' | 'unlist' {
  const { collectionState, atlasOrders, element } = record;
  const isTaken = collectionState === 'installed' || !!atlasOrders || element?.originSource === ELEMENT_IMPORT_SOURCE;
  return isTaken && isInstalledCollection(record) ? 'uninstall' : 'unlist';
}
