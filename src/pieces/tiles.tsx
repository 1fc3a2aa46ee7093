/*
 * Shows 200 tiles that can be dragged onto one another to trade places. React renders the order,
 * while makeDraggable works on the elements directly during a drag: it moves the held tile by its
 * style and marks the target by an attribute. Only on release does it report two positions, and a
 * single state change swaps them.
 */
import { useEffect, useRef, useState } from 'react';
import { createPageCoalescer } from '../ui/motion/frame-coalescer';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

const KINDS = ['note', 'task', 'document', 'image', 'link', 'audio', 'calendar', 'book', 'folder', 'person'];
const TILE_COUNT = 200;

interface Place {
  tile: HTMLElement;
  x: number;
  y: number;
}

/** A board with many tiles, to measure dragging: one style update per frame, and one state change at the end. */
export function Tiles() {
  const sampleText = useSample();
  const table = useRef<HTMLDivElement>(null);
  const [order, setOrder] = useState(() => Array.from({ length: TILE_COUNT }, (_, index) => index));

  useEffect(() => {
    const ground = table.current;
    if (!ground) return;
    // The effect runs once, so the exchange uses the update form of setOrder to work on the
    // current order. The returned function becomes the cleanup of the effect.
    return makeDraggable(ground, (from, to) =>
      setOrder((current) => {
        const next = [...current];
        // With the order 0, 1, 2, 3, an exchange of positions 0 and 2 gives 2, 1, 0, 3.
        [next[from], next[to]] = [next[to]!, next[from]!];
        return next;
      }),
    );
  }, []);

  return (
    <Specimen wide id="tiles" title={sampleText('200 Dinge zum Ziehen', '200 شيء للسحب')}>
      <div ref={table} className="table">
        {order.map((number) => {
          // The kind follows the number, not the position, so a tile keeps its look after a swap.
          // Number 12 gives KINDS[2] and the name 'document 13'.
          const kind = KINDS[number % KINDS.length]!;
          return (
            <Tile key={number} name={`${kind} ${number + 1}`}>
              <TileArt plane="order" name={kind} />
            </Tile>
          );
        })}
      </div>
    </Specimen>
  );
}

function makeDraggable(ground: HTMLElement, exchange: (from: number, to: number) => void): () => void {
  const abort = new AbortController();
  const on = (
    type: 'pointerdown' | 'pointermove' | 'pointerup' | 'pointercancel',
    act: (event: PointerEvent) => void,
  ) => ground.addEventListener(type, act, { signal: abort.signal });

  // Set only during a drag. The centres of the other tiles are measured once at the start, so
  // moving needs no layout reads.
  let held: { tile: HTMLElement; startX: number; startY: number; places: Place[] } | undefined;
  let target: HTMLElement | undefined;

  const aim = (next?: HTMLElement) => {
    if (next === target) return;
    target?.removeAttribute('data-active');
    next?.setAttribute('data-active', 'true');
    target = next;
  };
  const frames = createPageCoalescer<{ x: number; y: number }>(({ x, y }) => {
    if (!held) return;
    held.tile.style.transform = `translate(${x - held.startX}px, ${y - held.startY}px)`;
    // Distance runs from the pointer to a centre: 10 px off on both axes is about 14 and hits, 20
    // px on both is about 28 and misses.
    aim(held.places.find((place) => Math.hypot(place.x - x, place.y - y) < 24)?.tile);
  });

  on('pointerdown', (event) => {
    const tile = (event.target as Element).closest<HTMLElement>('.k-tile');
    if (!tile || !event.isPrimary) return;
    // With capture, moves and the release still reach this tile, and bubble to the ground, when
    // the pointer leaves both.
    tile.setPointerCapture(event.pointerId);
    tile.dataset.lifted = '';
    const places = [...ground.children]
      .filter((other) => other !== tile)
      .map((other) => {
        const { left, top, width, height } = other.getBoundingClientRect();
        return { tile: other as HTMLElement, x: left + width / 2, y: top + height / 2 };
      });
    held = { tile, startX: event.clientX, startY: event.clientY, places };
  });
  on('pointermove', (event) => {
    if (held) frames.push({ x: event.clientX, y: event.clientY });
  });
  const letGo = (event: PointerEvent) => {
    // The target is set only in the frame callback, so a waiting move has to be applied before the
    // target is read.
    frames.flush();
    if (!held) return;
    const tiles = [...ground.children];
    // A cancelled pointer skips the exchange but goes through the same reset below.
    if (target && event.type === 'pointerup') exchange(tiles.indexOf(held.tile), tiles.indexOf(target));
    aim();
    held.tile.style.transform = '';
    delete held.tile.dataset.lifted;
    held = undefined;
  };
  on('pointerup', letGo);
  on('pointercancel', letGo);

  return () => {
    abort.abort();
    frames.cancel();
  };
}
