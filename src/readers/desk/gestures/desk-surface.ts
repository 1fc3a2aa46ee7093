import type { Point, Size } from '../../../base/geometry';
import { clampDeskCamera } from '../../../model/desk/desk-camera';
import type { DeskRect } from '../../../model/desk/desk-room';
import { UNKNOWN_VIEW } from '../../../model/desk/desk-view';
import type { DeskCamera } from '../../../model/records/desk-state';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import { moveTo, restAt } from '../../../ui/motion/move-to';

/** Time without any movement after which the desk rests, in milliseconds. */
const REST = 220;

/** Items further outside the view aren't painted: each costs time in every frame. In pixels. */
const PAINTED_BESIDE = 160;

/**
 * The elements that gestures move, without React: the board under the camera, and the lifted cards. The desk rests when
 * no finger is down and the camera hasn't moved for a moment.
 */
export function createDeskSurface(
  viewport: HTMLElement,
  board: HTMLElement,
  start: DeskCamera,
  onRest: (camera: DeskCamera) => void,
) {
  let camera = clampDeskCamera(start);
  let carried: HTMLElement[] = [];
  let isHeld = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: (() => void)[] = [];

  const rectOf = ({
    offsetLeft: x,
    offsetTop: y,
    offsetWidth: width,
    offsetHeight: height,
  }: HTMLElement): DeskRect => ({
    x,
    y,
    width,
    height,
  });

  const items = new Map<HTMLElement, { rect: DeskRect; isFar: boolean }>();
  // Asking for its size after a change would make the browser lay out the page once more.
  let view: Size | undefined;
  const sizes = new ResizeObserver((changed) => {
    for (const { target, borderBoxSize } of changed) {
      const { inlineSize: width, blockSize: height } = borderBoxSize[0]!;
      if (target === viewport) view = { width, height };
      const item = items.get(target as HTMLElement);
      if (item) item.rect = { ...item.rect, width, height };
    }
    hideFarItems(camera);
  });
  sizes.observe(viewport);
  const hideFarItems = ({ x, y, scale }: DeskCamera): void => {
    if (!view) return;
    const margin = PAINTED_BESIDE / scale;
    const [right, bottom] = [x + view.width / scale + margin, y + view.height / scale + margin];
    for (const [element, item] of items) {
      const { rect } = item;
      const isBeside = rect.x > right || rect.x + rect.width < x - margin;
      const isOutside = isBeside || rect.y > bottom || rect.y + rect.height < y - margin;
      const isFar = isOutside && !carried.includes(element);
      if (isFar !== item.isFar) element.toggleAttribute('data-far', isFar);
      item.isFar = isFar;
    }
  };

  const show = ({ x, y, scale }: DeskCamera): void => {
    hideFarItems({ x, y, scale });
    const place = timer === undefined ? restAt : moveTo;
    place(board, 'transform', `translate(${-x * scale}px, ${-y * scale}px) scale(${scale})`);
    viewport.dataset.deskScale = String(Math.round(scale * 1000) / 1000);
  };
  const frames = createPageCoalescer(show);
  show(camera);

  const rest = (): void => {
    clearTimeout(timer);
    timer = undefined;
    delete viewport.dataset.moving;
    show(camera);
    onRest(camera);
    const due = waiting;
    waiting = [];
    for (const action of due) action();
  };
  const restSoon = (): void => {
    viewport.dataset.moving = '';
    clearTimeout(timer);
    timer = setTimeout(() => !isHeld && rest(), REST);
  };
  const cards = () => [...board.querySelectorAll<HTMLElement>(':is(.desk-book, .desk-note)')];

  return {
    viewport,
    camera: () => camera,
    /** The size of the view, without the part below the buttons. */
    size(): Size {
      const { clientWidth: width, clientHeight } = viewport;
      return width
        ? { width, height: clientHeight - Number.parseFloat(getComputedStyle(viewport).paddingBottom) }
        : UNKNOWN_VIEW;
    },

    look(next: DeskCamera): void {
      camera = clampDeskCamera(next);
      frames.push(camera);
      restSoon();
    },
    isResting: () => timer === undefined && !isHeld,
    /** Runs at once, or when the desk rests. */
    whenResting(action: () => void): void {
      if (this.isResting()) action();
      else waiting.push(action);
    },
    hold(): void {
      isHeld = true;
      restSoon();
    },
    release(): void {
      isHeld = false;
      restSoon();
    },
    /** Ends the movement at once, before leaving. */
    finish(): void {
      frames.flush();
      if (timer !== undefined) rest();
    },
    end(): void {
      this.finish();
      sizes.disconnect();
    },

    /** Call it after cards were added, moved or removed. The pile lists them from the lowest to the topmost. */
    arrange(pile: readonly string[]): void {
      const levels = new Map(pile.map((id, at) => [id, String(at)]));
      const before = new Map(items);
      items.clear();
      for (const element of board.querySelectorAll<HTMLElement>('[data-desk-move]')) {
        const { style, dataset } = element;
        const { width = 0, height = 0 } = before.get(element)?.rect ?? {};
        // Asking the browser for places would lay out the whole desk.
        const rect = { x: Number.parseFloat(style.left), y: Number.parseFloat(style.top), width, height };
        items.set(element, { rect, isFar: element.hasAttribute('data-far') });
        if (!before.delete(element)) sizes.observe(element);
        const level = levels.get(dataset.deskMove!);
        // Set here, since each drop changes the levels of many cards, which React would render again.
        if (level && style.getPropertyValue('--level') !== level) style.setProperty('--level', level);
      }
      for (const element of before.keys()) sizes.unobserve(element);
      hideFarItems(camera);
    },

    /** The card or frame with this key or id. */
    item: (id: string) => board.querySelector<HTMLElement>(`[data-desk-move="${CSS.escape(id)}"]`),
    rectOf,
    /** The areas of all rendered cards, in desk units. */
    occupied: (): DeskRect[] => cards().map(rectOf),

    lift(ids: readonly string[]): void {
      carried = ids.flatMap((id) => this.item(id) ?? []);
      for (const element of carried) {
        element.dataset.deskLifted = '';
        element.removeAttribute('data-far');
      }
      viewport.parentElement!.dataset.deskActive = '';
    },
    carry({ x, y }: Point): void {
      for (const element of carried) moveTo(element, 'translate', `${x}px ${y}px`);
    },
    /** Marks where a card will be placed, and the frame that will take it. */
    showTarget(spot: DeskRect | undefined, frame: string | undefined): void {
      const mark = board.querySelector<HTMLElement>('.drop')!;
      mark.hidden = !spot;
      if (spot) {
        mark.style.translate = `${spot.x}px ${spot.y}px`;
        mark.style.width = `${spot.width}px`;
      }
      for (const element of board.querySelectorAll<HTMLElement>('[data-desk-target]')) {
        if (element.dataset.deskMove !== frame) delete element.dataset.deskTarget;
      }
      const target = frame === undefined ? null : this.item(frame);
      if (target) target.dataset.deskTarget = '';
    },
    putDown(): void {
      for (const element of carried) {
        restAt(element, 'translate', '');
        delete element.dataset.deskLifted;
      }
      carried = [];
      hideFarItems(camera);
      this.showTarget(undefined, undefined);
      delete viewport.parentElement!.dataset.deskActive;
    },
  };
}

export type DeskSurface = ReturnType<typeof createDeskSurface>;
