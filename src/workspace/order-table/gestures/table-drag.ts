import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import { dropAt, holds, type TableDrop } from './table-drop';
import type { Place } from './table-gesture';
import { pointAt, pullAtEdge, type TableGround, tileAt } from './table-ground';
import type { TableScreen } from './table-screen';

/** A tile as a drop target. */
export interface DropTarget {
  point: SlotPoint;
  isFolder: boolean;
  /** Whether it is the work that owns the table. */
  isWork: boolean;
}

interface DragOptions {
  screen: TableScreen;
  /** The element that shows the dragged tile. */
  dragImage: HTMLElement;
  key: ElementKey;
  /** The tiles as they lie now: another window may move or remove some during the drag. */
  getTargets(): ReadonlyMap<ElementKey, DropTarget>;
  /** Called when another folder, or none, is below the dragged tile. */
  onFolder(key: ElementKey | null): void;
}

export interface TableDrag {
  /** `isCovered`: a folder has opened below the finger, so the table doesn't scroll. */
  follow(finger: Place, isCovered: boolean): void;
  /** The effect of a drop at this place. */
  dropAt(finger: Place, unfolded: ElementKey | null): TableDrop;
  /** Ends the drag and resets the styles of the table. */
  end(): void;
}

/** In pixels per second: twelve per frame. */
const SCROLL_SPEED = 720;

/** How far the finger moves within an unfolded folder to choose a position there. */
const CHOOSING = 24;

/** Starts dragging a tile or a library item. React doesn't render until the drop. */
export function startDrag({ screen, dragImage, key, getTargets, onFolder }: DragOptions): TableDrag {
  const { region, viewport } = screen;
  const edges = viewport.getBoundingClientRect();
  const origin = region.getBoundingClientRect();
  const size = screen.tileSize();
  const targets = getTargets();
  let ground: TableGround = screen.ground();
  let finger: Place | undefined;
  let isPaused = false;
  /** Where the folder unfolded below the finger. */
  let unfoldedAt: Place | undefined;
  let target: { key: ElementKey; tile: HTMLElement } | undefined;
  let frame: number | undefined;
  let lastFrame: number | undefined;

  const source = screen.tile(key);
  const picture = source?.querySelector('.face') ?? offeredPicture(region, key);
  dragImage.replaceChildren(...(picture ? [picture.cloneNode(true)] : []));
  dragImage.toggleAttribute('data-folder', source?.dataset.folder !== undefined);
  for (const colour of ['--folder', '--folder-ink']) {
    dragImage.style.setProperty(colour, source?.style.getPropertyValue(colour) ?? '');
  }
  dragImage.style.setProperty('--size', `${size}px`);
  dragImage.hidden = false;
  source?.toggleAttribute('data-away', true);
  source?.toggleAttribute('data-laid', false);
  screen.markLines(key, 'data-faded');
  screen.stopAtPages(false);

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
    if (!isPaused) pullAndAim(finger, time);
    // Written last, since reading the scroll position after it would force another layout.
    dragImage.style.translate = `${finger.x - origin.left}px ${finger.y - origin.top}px`;
  };
  const pullAndAim = (finger: Place, time: number) => {
    const pull = pullAtEdge(edges.left, edges.right, finger.x);
    if (pull !== 0) {
      // The duration of the first frame is unknown.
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
      unfoldedAt = isCovered ? (unfoldedAt ?? finger) : undefined;
      finger = place;
      isPaused = isCovered;
      frame ??= requestAnimationFrame(draw);
    },
    dropAt(place, unfolded) {
      const lying = getTargets();
      const over = tileAt(ground, lying, size, place, key);
      // After a fast drop, the folder may not be rendered yet: it gets the tile without a position.
      const map = region.querySelector('[data-folder-map]')?.getBoundingClientRect();
      return dropAt({
        at: place,
        point: pointAt(ground, place),
        over: over === undefined ? undefined : { key: over, ...lying.get(over)! },
        unfolded: unfolded !== null && map ? { key: unfolded, map, isAimed: hasMoved(unfoldedAt, place) } : undefined,
        isOutside: isOutside(place),
      });
    },
    end() {
      if (frame !== undefined) cancelAnimationFrame(frame);
      finger = undefined;
      aimAt(undefined);
      source?.toggleAttribute('data-away', false);
      source?.toggleAttribute('data-laid', true);
      screen.markLines(undefined, 'data-faded');
      screen.stopAtPages(true);
      dragImage.hidden = true;
      dragImage.replaceChildren();
    },
  };
}

const hasMoved = (from: Place | undefined, to: Place): boolean =>
  from !== undefined && Math.hypot(to.x - from.x, to.y - from.y) > CHOOSING;

function offeredPicture(region: HTMLElement, key: ElementKey): Element | null | undefined {
  const offers = [...region.querySelectorAll<HTMLElement>('[data-add-order-item]')];
  const offer = offers.find(({ dataset }) => dataset.addOrderItem === key);
  return offer?.closest('.k-row')?.querySelector('.k-art, .order-folder-face');
}
