import {
  type ComponentProps,
  type ReactElement,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { InTurn } from './in-turn';
import { coversRows, heightOfRows, type RowRange, rowsInSight } from './rows-in-sight';

interface LongListProps<Item> extends Omit<ComponentProps<'ul'>, 'children' | 'ref'> {
  items: readonly Item[];
  /** Draws one thing as a list item with its key. */
  children(item: Item): ReactElement;
}

/** As long as a page takes to come in, in milliseconds. Until then it needs no more than what one sees. */
const ARRIVAL = 300;

interface Drawn extends RowRange {
  columns: number;
  /** What one thing needs, in pixels, as far as is known. */
  height?: number;
}

/** It tells how high the others may be. */
const FIRST_THING: Drawn = { from: 0, to: 1, columns: 1 };

const ALL_COLUMNS = { gridColumn: '1 / -1' };

/**
 * A list or grid of any length, of which only the things in sight are drawn. Its class makes it a grid. Rows may have
 * different heights: those that nobody has seen yet are estimated.
 */
export function LongList<Item>({ items, children, ...attributes }: LongListProps<Item>) {
  const list = useRef<HTMLUListElement>(null);
  const heights = useRef(new Map<number, number>());
  const [drawn, setDrawn] = useState<Drawn>();
  const { from, to, columns, height } = drawn ?? FIRST_THING;

  /** Learns from the rows that are drawn, and draws others when they have come near: `spare` is in screens. */
  const update = (spare: number) => {
    const element = list.current!;
    const view = scrollerOf(element).getBoundingClientRect();
    const { gridTemplateColumns, rowGap } = getComputedStyle(element);
    const gap = Number.parseFloat(rowGap) || 0;
    const now = gridTemplateColumns.split(' ').length;
    if (now !== columns) heights.current.clear();
    const [before, ...things] = [...element.children] as HTMLElement[];
    const after = things.pop()!;
    for (let row = from; row < to; row += 1) {
      const thing = things[(row - from) * columns];
      if (thing) heights.current.set(row, thing.offsetHeight + gap);
    }
    const rows = { count: Math.ceil(items.length / now), known: heights.current };
    const top = view.top - element.getBoundingClientRect().top;
    standFor(before!, heightOfRows(rows, 0, from) - gap);
    standFor(after, heightOfRows(rows, to, rows.count) - gap);

    const near = (screens: number) => rowsInSight(rows, top - screens * view.height, top + (1 + screens) * view.height);
    // Only when the list has its height, the page around it can be scrolled to where it was.
    if (!drawn) setDrawn({ ...FIRST_THING, columns: now, height: things[0]?.offsetHeight });
    else if (now !== columns || !coversRows(drawn, near(spare / 2)))
      setDrawn({ ...drawn, ...near(spare), columns: now });
  };

  useLayoutEffect(() => update(0));

  const drawAhead = useEffectEvent(() => {
    // Nobody scrolls a page that is only seen beside another.
    if (list.current && !list.current.closest('[inert]')) update(1);
  });
  useEffect(() => {
    const timer = setTimeout(() => drawAhead(), ARRIVAL);
    return () => clearTimeout(timer);
  });
  useEffect(() => {
    const scroller = scrollerOf(list.current!);
    const hear = () => drawAhead();
    const size = new ResizeObserver(hear);
    size.observe(scroller);
    scroller.addEventListener('scroll', hear, { passive: true });
    return () => {
      size.disconnect();
      scroller.removeEventListener('scroll', hear);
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

/** Takes the place of rows that aren't drawn. */
function standFor(space: HTMLElement, pixels: number): void {
  const height = `${Math.max(0, Math.round(pixels))}px`;
  if (space.style.height === height) return;
  space.style.height = height;
  // Without height it would still bring a gap.
  space.style.display = pixels > 0 ? '' : 'none';
}

function scrollerOf(element: HTMLElement): HTMLElement {
  for (let outer = element.parentElement; outer; outer = outer.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(outer).overflowY)) return outer;
  }
  return document.documentElement;
}
