import { type RefObject, useLayoutEffect } from 'react';
import type { ElementKey } from '../../model/records/element-ref';
import type { StandardListSort } from '../../model/standard-orders/list-standard-order';
import { scrollWhenLong } from '../../ui/motion/use-stored-scroll';
import type { CalendarView } from './calendar-cells';
import type { ListFilter } from './list-filters';

/** What a person has chosen to see in the list of a standard order. */
interface ListView {
  query: string;
  filter: ListFilter;
  sort: StandardListSort;
  pageSize: number;
  day: string;
  calendarView: CalendarView;
}

/** How the list was left for one of its elements. Whoever comes back finds it like that. */
export interface ListPlace {
  view: ListView;
  scrollTop: number;
  opened: ElementKey;
}

/** Scrolls back to where the element was opened, and gives it the focus. */
export function useListPlace(scroller: RefObject<HTMLElement | null>, place: ListPlace | null): void {
  useLayoutEffect(() => {
    if (!place) return undefined;
    const row = scroller.current!.querySelector(`[data-standard-ref="${CSS.escape(place.opened)}"]`);
    row?.querySelector<HTMLElement>('.what')?.focus({ preventScroll: true });
    const arrival = scrollWhenLong(scroller.current!, place.scrollTop);
    return () => arrival.abort();
  }, [scroller, place]);
}
