import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import { dropAt, holds, type TableDrop } from './table-drop';
import type { Place } from './table-gesture';
import { pointAt, pullAtEdge, type TableGround, tileAt } from './table-ground';
import type { TableScreen } from './table-screen';

/** A tile as far as something can be dropped on it. */
export interface DropTarget {
  point: SlotPoint;
  isFolder: boolean;
  /** The work whose table it is. */
  isWork: boolean;
}

interface HandOptions {
  screen: TableScreen;
  /** Shows what is in the hand. */
  hand: HTMLElement;
  key: ElementKey;
  targets: ReadonlyMap<ElementKey, DropTarget>;
  /** Another folder, or none, lies below it. */
  onFolder(key: ElementKey | null): void;
}

export interface TableDrag {
  /** Covered: a folder has unfolded below the finger, so the table rests. */
  follow(finger: Place, isCovered: boolean): void;
  /** What letting go at the place would do. */
  dropAt(finger: Place, unfolded: ElementKey | null): TableDrop;
  /** Nothing is in the hand any more, and the table looks as usual. */
  empty(): void;
}

/** Pixels a second: twelve for each sixtieth. */
const SCROLL_SPEED = 720;

/** Takes a tile, or something from the library, into the hand. React draws nothing for it until it lies down again. */
export function startDrag({ screen, hand, key, targets, onFolder }: HandOptions): TableDrag {
  const { region, viewport } = screen;
  const edges = viewport.getBoundingClientRect();
  const origin = region.getBoundingClientRect();
  const size = screen.tileSize();
  let ground: TableGround = screen.ground();
  let finger: Place | undefined;
  let rests = false;
  let target: { key: ElementKey; tile: HTMLElement } | undefined;
  let frame: number | undefined;
  let lastFrame: number | undefined;

  const source = screen.tile(key);
  const picture = source?.querySelector('.face') ?? offeredPicture(region, key);
  hand.replaceChildren(...(picture ? [picture.cloneNode(true)] : []));
  hand.toggleAttribute('data-folder', source?.dataset.folder !== undefined);
  for (const colour of ['--folder', '--folder-ink']) {
    hand.style.setProperty(colour, source?.style.getPropertyValue(colour) ?? '');
  }
  hand.style.setProperty('--size', `${size}px`);
  hand.hidden = false;
  source?.toggleAttribute('data-away', true);
  source?.toggleAttribute('data-laid', false);
  screen.fadeLines(key, true);

  const aimAt = (found: ElementKey | undefined) => {
    if (found === target?.key) return;
    if (target) {
      delete target.tile.dataset.active;
      delete target.tile.dataset.becomes;
    }
    const tile = found === undefined ? undefined : screen.tile(found);
    target = tile && { key: found!, tile };
    const isFolder = !!found && targets.get(found)!.isFolder;
    if (tile && !targets.get(found!)!.isWork) {
      tile.dataset.active = 'true';
      if (!isFolder) tile.dataset.becomes = 'folder';
    }
    onFolder(isFolder ? found! : null);
  };
  const library = region.querySelector('[data-order-library]');
  const isOutside = (place: Place) =>
    !holds(edges, place) || (!!library && holds(library.getBoundingClientRect(), place));

  const draw = (time: number) => {
    frame = undefined;
    if (!finger) return;
    if (!rests) pullAndAim(finger, time);
    // Last, or asking how far the table is scrolled would lay it out once more.
    hand.style.translate = `${finger.x - origin.left}px ${finger.y - origin.top}px`;
  };
  const pullAndAim = (finger: Place, time: number) => {
    const pull = pullAtEdge(edges.left, edges.right, finger.x);
    if (pull !== 0) {
      // In the first frame nobody knows yet how long it takes.
      const passed = lastFrame === undefined ? 1 / 60 : (time - lastFrame) / 1000;
      const before = viewport.scrollLeft;
      viewport.scrollLeft += pull * SCROLL_SPEED * passed;
      ground = { ...ground, left: ground.left + before - viewport.scrollLeft };
      frame = requestAnimationFrame(draw);
    }
    lastFrame = pull === 0 ? undefined : time;
    aimAt(isOutside(finger) ? undefined : tileAt(ground, targets, size, finger, key));
  };

  return {
    follow(place, isCovered) {
      finger = place;
      rests = isCovered;
      frame ??= requestAnimationFrame(draw);
    },
    dropAt(place, unfolded) {
      const over = tileAt(ground, targets, size, place, key);
      // Somebody quick lets go before the folder has come into sight: then it takes the tile as it lies there.
      const map = region.querySelector('[data-folder-map]')?.getBoundingClientRect();
      return dropAt({
        at: place,
        point: pointAt(ground, place),
        over: over === undefined ? undefined : { key: over, ...targets.get(over)! },
        unfolded: unfolded !== null && map ? { key: unfolded, map } : undefined,
        isOutside: isOutside(place),
      });
    },
    empty() {
      if (frame !== undefined) cancelAnimationFrame(frame);
      finger = undefined;
      aimAt(undefined);
      source?.toggleAttribute('data-away', false);
      source?.toggleAttribute('data-laid', true);
      screen.fadeLines(key, false);
      hand.hidden = true;
      hand.replaceChildren();
    },
  };
}

function offeredPicture(region: HTMLElement, key: ElementKey): Element | null | undefined {
  const offers = [...region.querySelectorAll<HTMLElement>('[data-add-order-item]')];
  const offer = offers.find(({ dataset }) => dataset.addOrderItem === key);
  return offer?.closest('.k-row')?.querySelector('.k-art, .order-folder-face');
}
