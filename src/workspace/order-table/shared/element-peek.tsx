import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/language/locale';
import { FolderPicture, ItemFace } from './item-tile';
import './peek.css';
import { OVERVIEW_LABEL } from './library-texts';

interface ElementPeekProps {
  item: ElementTreeItem;
  /** Its contents, if it is a folder. */
  members?: readonly ElementTreeItem[];
  /** The work on whose table it lies. */
  work?: ElementTreeItem;
  /** Shown instead of the element itself. */
  related?: readonly ElementTreeItem[];
  /** The position of its centre. */
  style?: CSSProperties;
}

/** A preview of an element, or of related ones, above its tile. */
export function ElementPeek({ item, members, work, related = [], style }: ElementPeekProps) {
  const { p } = useLocale();
  const card = useRef<HTMLElement>(null);
  useLayoutEffect(() => moveIntoSight(card.current!));
  return (
    <figure ref={card} className="korvo-peek" style={style} aria-label={p(OVERVIEW_LABEL)}>
      <div>
        {(related.length > 0 ? related : [item]).map((shown) => (
          <span key={shown.key}>
            {members && shown === item ? <FolderPicture {...{ item, members, work }} /> : <ItemFace item={shown} />}
            <b dir="auto">{shown.title}</b>
          </span>
        ))}
      </div>
      <figcaption className="k-small">{p(OVERVIEW_LABEL)}</figcaption>
    </figure>
  );
}

/** The minimum distance to the edge in pixels. */
const EDGE = 8;

/** Keeps the preview visible for tiles at the edge of the table. */
function moveIntoSight(card: HTMLElement): void {
  card.style.translate = '';
  const room = card.closest('[data-order-unfold-root]')?.getBoundingClientRect();
  if (!room) return;
  const { left, right, top, bottom } = card.getBoundingClientRect();
  const inside = (from: number, to: number, start: number, end: number) =>
    Math.max(start + EDGE - from, Math.min(0, end - EDGE - to));
  card.style.translate = `${inside(left, right, room.left, room.right)}px ${inside(top, bottom, room.top, room.bottom)}px`;
}
