import { ownValue } from '../../base/lookup';
import { withAllCards } from '../board/order-cards';
import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import type { ElementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { canBePaid, priceOf } from './price';
import { changeStandardRecord } from './standard-record';

export const isDone = ({ status }: Pick<BoardNode, 'status'>): boolean => status === 'done';

/** The records of an element, each of which may say the same. */
type Records = Pick<ElementEntry, 'record' | 'standard'>;

/** Whether a bill is paid. What it costs says `priceOf`, and a budget is never paid. */
export const isPaid = ({ standard }: Pick<ElementEntry, 'standard'>): boolean =>
  !!standard.finance?.paid && canBePaid(priceOf({ standard }));

function pay(draft: Draft, ref: ElementRef, paid: boolean): void {
  changeStandardRecord(draft, ref, { finance: { ...draft.standardRecords.get(ref)?.finance, paid } });
}

export const setPaid = onRoot(pay);

/** Whether the person has confirmed, paid or finished what was recognised in a file. Then it no longer follows that. */
export const isSettled = ({ node, record, standard }: Records & Pick<ElementEntry, 'node'>): boolean =>
  record.uncertain === false || !!record.paid || isPaid({ standard }) || isDone(node);

export const isStarred = ({ record, standard }: Records): boolean => !!record.favorite || !!standard.favorite;

/** An order is starred, and archived, with all its cards. */
export function star(draft: Draft, ref: ElementRef, favorite: boolean): void {
  for (const card of withAllCards(draft.tree, [ref])) {
    if (!!draft.record(card).favorite !== favorite) updateRecord(draft, card, { favorite });
    if (!!draft.standardRecords.get(card)?.favorite !== favorite) changeStandardRecord(draft, card, { favorite });
  }
}

export const setFavorite = onRoot(star);

/** The states of elements that were taken off the list of the person's elements, and those that they return to. */
const LISTED_AGAIN = { 'personal-hidden': 'personal', detached: 'installed' } as const;

const listedAgain = ({ collectionState }: FunctionalRecord) =>
  collectionState && ownValue(LISTED_AGAIN, collectionState);

/**
 * Whether the person has archived an element, or uninstalled it while others needed it. It's left out of lists and due
 * nowhere, but the search finds it.
 */
export const isArchived = ({ record, standard }: Records): boolean =>
  !!standard.archived || record.collectionState === 'detached';

/**
 * Whether an element is no longer among the person's elements: archived, or only taken off that list. Then it stays in all
 * others and keeps its dates. The archive shows both.
 */
export const isPutAway = (entry: Records): boolean => isArchived(entry) || !!listedAgain(entry.record);

/** Puts an element away, or takes it out again. */
export function archive(draft: Draft, ref: ElementRef, archived: boolean): void {
  for (const card of withAllCards(draft.tree, [ref])) {
    if (!!draft.standardRecords.get(card)?.archived !== archived) changeStandardRecord(draft, card, { archived });
    const collectionState = archived ? undefined : listedAgain(draft.record(card));
    if (collectionState) updateRecord(draft, card, { collectionState });
  }
}

export const setArchived = onRoot(archive);
