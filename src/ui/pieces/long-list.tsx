import {
  type ComponentProps,
  type ReactElement,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { scrollerOf } from '../motion/keep-in-place';
import { usePrinted } from '../use-printed';
import { InTurn } from './in-turn';
import { coversRows, heightOfRows, type RowRange, type Rows, rowsInSight } from './rows-in-sight';

interface LongListProps<Item> extends Omit<ComponentProps<'ul'>, 'children' | 'ref'> {
  items: readonly Item[];
  /** Scrolls to this item when the page stands still. */
  aim?: Item;
  onAimed?(): void;
  /** Renders an item as a list item with its key. */
  children(item: Item): ReactElement;
}

/** The duration of a page's slide in milliseconds. Until then only visible items are rendered. */
const ARRIVAL = 300;

interface Drawn extends RowRange {
  columns: number;
  /** The height of an item in pixels, if known. */
  height?: number;
}

/** Whether the browser scrolls along when something above the view gets another height. WebKit doesn't. */
const KEEPS_IN_SIGHT = globalThis.CSS?.supports('overflow-anchor', 'auto');

/** Its height is an estimate for the others. */
const FIRST_THING: Drawn = { from: 0, to: 1, columns: 1 };

const ALL_COLUMNS = { gridColumn: '1 / -1' };

/**
 * A list or grid of any length that only renders visible items, except on paper. Its class makes it a grid. Rows may have
 * different heights; those of unseen rows are estimated.
 */
export function LongList<Item>({ items, aim, onAimed, children, ...attributes }: LongListProps<Item>) {
  const list = useRef<HTMLUListElement>(null);
  const heights = useRef(new Map<number, number>());
  const [drawn, setDrawn] = useState<Drawn>();
  const { columns, height, ...near } = drawn ?? FIRST_THING;
  const { from, to } = usePrinted(list) ? { from: 0, to: Math.ceil(items.length / columns) } : near;
  /**
   * WebKit measures the list while its rows are being replaced, and would scroll back if it were short for that moment.
   * Other browsers would stop keeping what is in sight if the list's height were set.
   */
  const replaceRows = (next: Drawn) => {
    if (!KEEPS_IN_SIGHT) list.current!.style.minHeight = `${list.current!.offsetHeight}px`;
    setDrawn(next);
  };

  /** Measures the rendered rows, and renders others that are close: `spare` is in screens. */
  const update = (spare: number) => {
    const element = list.current!;
    const [before, ...things] = [...element.children] as HTMLElement[];
    const after = things.pop()!;
    const gap = Number.parseFloat(getComputedStyle(element).rowGap) || 0;
    const rowsIn = (columnCount: number) => ({ count: Math.ceil(items.length / columnCount), known: heights.current });
    const sizePlaceholders = (rows: Rows) => {
      sizePlaceholder(before!, heightOfRows(rows, 0, from) - gap);
      sizePlaceholder(after, heightOfRows(rows, to, rows.count) - gap);
    };
    // First of all, since with the former sizes the browser would scroll as soon as anything is measured.
    sizePlaceholders(rowsIn(columns));
    element.style.minHeight = '';
    // In a dialog that isn't shown yet, all rows would seem to fit: its opening is a change of size.
    if (element.getClientRects().length === 0) return;
    const now = getComputedStyle(element).gridTemplateColumns.split(' ').length;
    if (now !== columns) heights.current.clear();
    for (let row = from; row < to; row += 1) {
      const thing = things[(row - from) * columns];
      if (thing) heights.current.set(row, thing.offsetHeight + gap);
    }
    const rows = rowsIn(now);
    const scroller = scrollerOf(element);
    const view = scroller.getBoundingClientRect();
    const seen = KEEPS_IN_SIGHT ? undefined : things.find((thing) => thing.getBoundingClientRect().bottom > view.top);
    const seenAt = seen?.getBoundingClientRect().top;
    sizePlaceholders(rows);
    if (seen) scroller.scrollTop += seen.getBoundingClientRect().top - seenAt!;
    const top = view.top - element.getBoundingClientRect().top;

    const near = (screens: number) => rowsInSight(rows, top - screens * view.height, top + (1 + screens) * view.height);
    // The page can only restore its scroll position when the list has its height.
    if (!drawn) replaceRows({ ...FIRST_THING, columns: now, height: things[0]?.offsetHeight });
    else if (now !== columns || !coversRows(drawn, near(spare / 2)))
      replaceRows({ ...drawn, ...near(spare), columns: now });
  };

  useLayoutEffect(() => update(0));

  /** Whether all rows near the view are rendered. Measures none of them, since it runs with each scroll event. */
  const hasRowsNear = (scroller: HTMLElement): boolean => {
    if (!drawn) return false;
    const view = scroller.getBoundingClientRect();
    const top = view.top - list.current!.getBoundingClientRect().top;
    const rows = { count: Math.ceil(items.length / columns), known: heights.current };
    return coversRows(drawn, rowsInSight(rows, top - view.height / 2, top + 1.5 * view.height));
  };
  const onScroll = useEffectEvent((scroller: HTMLElement) => {
    if (list.current && !hasRowsNear(scroller)) drawAhead();
  });
  const drawAhead = useEffectEvent(() => {
    // An inert page is a neighbour during a swipe and can't be scrolled.
    if (list.current && !list.current.closest('[inert]')) update(1);
  });
  useEffect(() => {
    const timer = setTimeout(() => drawAhead(), ARRIVAL);
    return () => clearTimeout(timer);
  });
  /** Heights of unseen rows are estimates, so that the first step may end beside the item. */
  const stepToAim = useEffectEvent((): boolean => {
    const row = Math.floor(items.indexOf(aim!) / columns);
    const rows = { count: items.length, known: heights.current };
    const scroller = scrollerOf(list.current!);
    const view = scroller.getBoundingClientRect();
    const top = list.current!.getBoundingClientRect().top - view.top + heightOfRows(rows, 0, row);
    // Below half of the window it may lie under the bars at the foot.
    if (top >= 0 && top <= view.height / 2) return true;
    const { scrollTop } = scroller;
    scroller.scrollTop += top - view.height / 3;
    return scroller.scrollTop === scrollTop;
  });
  const aimed = useEffectEvent(() => onAimed?.());
  useEffect(() => {
    if (aim === undefined) return;
    let steps = 0;
    const timer = setInterval(() => {
      steps += 1;
      if (!stepToAim() && steps < 5) return;
      clearInterval(timer);
      aimed();
    }, ARRIVAL);
    return () => clearInterval(timer);
  }, [aim]);
  useEffect(() => {
    const scroller = scrollerOf(list.current!);
    const listener = () => drawAhead();
    const size = new ResizeObserver(listener);
    size.observe(scroller);
    const scrolled = () => onScroll(scroller);
    scroller.addEventListener('scroll', scrolled, { passive: true });
    return () => {
      size.disconnect();
      scroller.removeEventListener('scroll', scrolled);
    };
  }, []);

  return (
    <ul {...attributes} ref={list}>
      <li aria-hidden="true" style={ALL_COLUMNS} />
      {items.slice(from * columns, to * columns).map((item) => {
        const thing = children(item);
        return (
          <InTurn key={thing.key} height={height}>
            {thing}
          </InTurn>
        );
      })}
      <li aria-hidden="true" style={ALL_COLUMNS} />
    </ul>
  );
}

/** Sizes the placeholder for rows that aren't rendered. */
function sizePlaceholder(space: HTMLElement, pixels: number): void {
  const height = `${Math.max(0, Math.round(pixels))}px`;
  if (space.style.height === height) return;
  space.style.height = height;
  // Even without height it would add a gap.
  space.style.display = pixels > 0 ? '' : 'none';
}
