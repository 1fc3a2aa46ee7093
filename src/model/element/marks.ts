import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import type { ElementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import { changeStandardRecord } from './standard-record';

export const isDone = ({ status }: Pick<BoardNode, 'status'>): boolean => status === 'done';

/** The records of an element, each of which may say the same. */
type Records = Pick<ElementEntry, 'record' | 'standard'>;

export const isStarred = ({ record, standard }: Records): boolean => !!record.favorite || !!standard.favorite;

export function star(draft: Draft, ref: ElementRef, favorite: boolean): void {
  if (!!draft.record(ref).favorite !== favorite) updateRecord(draft, ref, { favorite });
  if (!!draft.standardRecords.get(ref)?.favorite !== favorite) changeStandardRecord(draft, ref, { favorite });
}

export const setFavorite = onRoot(star);

/**
 * Whether the person has put an element away, in a standard order or by taking it off the list of their elements. It's
 * left out of lists and due nowhere, but the search and the archive find it.
 */
export const isArchived = ({ record, standard }: Records): boolean =>
  !!standard.archived || record.collectionState === 'personal-hidden';

export function archive(draft: Draft, ref: ElementRef, archived: boolean): void {
  if (!!draft.standardRecords.get(ref)?.archived !== archived) changeStandardRecord(draft, ref, { archived });
  const isOffTheList = draft.record(ref).collectionState === 'personal-hidden';
  if (!archived && isOffTheList) updateRecord(draft, ref, { collectionState: 'personal' });
}

export const setArchived = onRoot(archive);
