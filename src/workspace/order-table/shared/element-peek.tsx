import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/locale';
import { ItemFace } from './item-tile';
import './peek.css';
import { OVERVIEW_LABEL } from './library-texts';

interface ElementPeekProps {
  item: ElementTreeItem;
  /** What is shown instead of the element itself. */
  related?: readonly ElementTreeItem[];
  /** Where its middle lies. */
  style?: CSSProperties;
}

/** A look at an element, or at what belongs to it, above its tile. */
export function ElementPeek({ item, related = [], style }: ElementPeekProps) {
  const { p } = useLocale();
  const card = useRef<HTMLElement>(null);
  useLayoutEffect(() => moveIntoSight(card.current!));
  return (
    <figure ref={card} className="korvo-peek" style={style} aria-label={p(OVERVIEW_LABEL)}>
      <div>
        {(related.length > 0 ? related : [item]).map((shown) => (
          <span key={shown.key}>
            <ItemFace item={shown} />
            <b dir="auto">{shown.title}</b>
          </span>
        ))}
      </div>
      <figcaption className="k-small">{p(OVERVIEW_LABEL)}</figcaption>
    </figure>
  );
}

/** Pixels that stay free around it. */
const EDGE = 8;

/** A tile may lie at the edge of the table. */
function moveIntoSight(card: HTMLElement): void {
  card.style.translate = '';
  const room = card.closest('[data-order-unfold-root]')?.getBoundingClientRect();
  if (!room) return;
  const { left, right, top, bottom } = card.getBoundingClientRect();
  const inside = (from: number, to: number, start: number, end: number) =>
    Math.max(start + EDGE - from, Math.min(0, end - EDGE - to));
  card.style.translate = `${inside(left, right, room.left, room.right)}px ${inside(top, bottom, room.top, room.bottom)}px`;
}
