import { type CSSProperties, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { WORDS } from '../../../content/texts/words';
import { shownTitle } from '../../../model/board/shown-title';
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
  onOpen(item: ElementTreeItem): void;
  onClose(): void;
}

/** A preview of an element, or of related ones, above its tile. Pressing it opens the element. */
export function ElementPeek({ item, members, work, related = [], style, onOpen, onClose }: ElementPeekProps) {
  const { locale, p } = useLocale();
  const card = useRef<HTMLElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => moveIntoSight(card.current!));
  useLayoutEffect(() => {
    const [preview, tile] = [card.current!, document.activeElement];
    button.current!.focus({ preventScroll: true });
    return () => {
      if (preview.contains(document.activeElement)) (tile as HTMLElement | null)?.focus({ preventScroll: true });
    };
  }, []);
  useCloseOutside(card, onClose);
  const hasRelated = related.length > 0;
  const name = `${p(WORDS.open)} · ${shownTitle(item.title, locale)}`;
  return (
    <figure ref={card} className="korvo-peek" style={style} aria-label={p(OVERVIEW_LABEL)}>
      <figcaption className="k-small">{p(OVERVIEW_LABEL)}</figcaption>
      <div>
        {hasRelated ? (
          related.map((shown) => (
            <button key={shown.key} type="button" onClick={() => onOpen(shown)}>
              <ItemFace item={shown} />
              <b dir="auto">{shownTitle(shown.title, locale)}</b>
            </button>
          ))
        ) : (
          <span>
            {members ? <FolderPicture {...{ item, members, work }} /> : <ItemFace item={item} />}
            <b dir="auto">{shownTitle(item.title, locale)}</b>
          </span>
        )}
      </div>
      <button ref={button} type="button" className="k-button main open" aria-label={name} onClick={() => onOpen(item)}>
        <bdi>{hasRelated ? name : p(WORDS.open)}</bdi>
      </button>
    </figure>
  );
}

/**
 * A tap beside the preview closes it, and so does going on by keys, since it covers tiles. Taps on tiles open the preview of
 * another one, or the element.
 */
function useCloseOutside(card: RefObject<HTMLElement | null>, onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const table = card.current!.closest('[data-order-unfold-root]');
    const look = ({ target }: Event) => {
      if (!(target as Element).closest('.korvo-peek, [data-room-item], [data-order-tile]')) close();
    };
    const leave = ({ target }: Event) => {
      if (!card.current?.contains(target as Element) && (target as Element).matches(':focus-visible')) close();
    };
    table?.addEventListener('click', look);
    table?.addEventListener('focusin', leave);
    return () => {
      table?.removeEventListener('click', look);
      table?.removeEventListener('focusin', leave);
    };
  }, [card]);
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
  const { scrollMarginTop, scrollMarginBottom } = getComputedStyle(card);
  const belowClock = Math.max(room.top, Number.parseFloat(scrollMarginTop) || 0);
  const aboveBars = Math.min(room.bottom, innerHeight - (Number.parseFloat(scrollMarginBottom) || 0));
  card.style.translate = `${inside(left, right, room.left, room.right)}px ${inside(top, bottom, belowClock, aboveBars)}px`;
}
