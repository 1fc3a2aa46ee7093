import {
  ELEMENT_EDITOR_ORIGIN,
  ELEMENT_IMPORT_ORIGIN,
  PACKAGE_CITATION_SOURCE,
} from '../../content/vocabulary/element-provenance';
import type { FunctionalRecord } from '../records/functional-record';

const CATALOGUE_IMPORT = /^(catalogue|manifest|bib-packet|atlas-volume):/;

/** Whether an element came from a catalogue or a package, instead of being created by the person. */
export function isInstalledCollection(record: FunctionalRecord | undefined): boolean {
  const { collectionState, element } = record ?? {};
  if (collectionState === 'personal' || collectionState === 'personal-hidden') return false;
  if (!element || element.originSource === ELEMENT_EDITOR_ORIGIN) return false;
  const isFromPackage = [ELEMENT_IMPORT_ORIGIN, PACKAGE_CITATION_SOURCE].includes(element.originSource ?? '');
  return isFromPackage || CATALOGUE_IMPORT.test(element.importId ?? '');
}

/** Whether removing an element uninstalls what came with it, or only hides it from the list. */
export function collectionRemovalMode(record: FunctionalRecord): 'uninstall' | 'unlist' {
  const { collectionState, atlasOrders, element } = record;
  const isTaken = collectionState === 'installed' || !!atlasOrders || element?.originSource === ELEMENT_IMPORT_ORIGIN;
  return isTaken && isInstalledCollection(record) ? 'uninstall' : 'unlist';
}
