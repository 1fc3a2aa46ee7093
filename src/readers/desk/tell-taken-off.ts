import { textForLocale } from '../../base/languages';
import { fillText, joinParts } from '../../base/text';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { WORDS } from '../../content/texts/words';
import type { BoardDocument } from '../../model/board/types';
import { elementEntry } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import { assignmentsOf } from '../../model/standard-orders/assign-orders';
import { pageLocale } from '../../shell/language/page-locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import type { Step } from '../../ui/project-access';
import { DESK_SELECTION_LABELS } from './selection/selection-labels';

/** Where one finds what has left the desk. */
export interface FoundPlace {
  name: string;
  open(): void;
}

/** The built-in list that shows an element: the wished one, else the one to which it belongs by what it is. */
export function listThatShows(
  root: BoardDocument,
  ref: ElementRef,
  onOrder: (order: StandardOrderKey) => void,
  wished?: string,
): FoundPlace | undefined {
  const entry = elementEntry(root, ref);
  if (!entry) return undefined;
  const { listed, bound } = assignmentsOf(root, entry);
  const order = listed.find((key) => key === wished) ?? bound[0] ?? listed[0];
  return order && { name: standardOrderDefinition(order, pageLocale())!.title, open: () => onOrder(order) };
}

/** Says that something has left the desk and where it is now, with a button that leads there and one that brings it back. */
export function tellTakenOff(place: FoundPlace | undefined, step: Step | undefined, name = ''): void {
  const locale = pageLocale();
  const { removed, foundIn } = DESK_SELECTION_LABELS;
  offerUndo(joinParts(textForLocale(removed, locale), name), step, {
    ...(place && {
      more: fillText(textForLocale(foundIn, locale), { place: place.name }),
      otherAction: { label: textForLocale(WORDS.show, locale), run: place.open },
    }),
  });
}
