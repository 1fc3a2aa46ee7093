import type { Point } from '../../../base/geometry';
import { clampDeskCamera } from '../../../model/desk/desk-camera';
import type { DeskRect } from '../../../model/desk/desk-room';
import { type Size, UNKNOWN_VIEW } from '../../../model/desk/desk-view';
import type { DeskCamera } from '../../../model/records/desk-state';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';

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
  const hideFarItems = ({ x, y, scale }: DeskCamera): void => {
    // Reading the size would only lay out the page twice.
    if (items.size === 0) return;
    const margin = PAINTED_BESIDE / scale;
    const [right, bottom] = [x + viewport.clientWidth / scale + margin, y + viewport.clientHeight / scale + margin];
    for (const [element, item] of items) {
      const { rect } = item;
      const isBeside = rect.x > right || rect.x + rect.width < x - margin;
      const isFar = isBeside || rect.y > bottom || rect.y + rect.height < y - margin;
      if (isFar !== item.isFar) element.toggleAttribute('data-far', isFar && !carried.includes(element));
      item.isFar = isFar;
    }
  };

  const show = ({ x, y, scale }: DeskCamera): void => {
    hideFarItems({ x, y, scale });
    board.style.transform = `translate(${-x * scale}px, ${-y * scale}px) scale(${scale})`;
    viewport.dataset.deskScale = String(Math.round(scale * 1000) / 1000);
  };
  const frames = createPageCoalescer(show);
  show(camera);

  const rest = (): void => {
    clearTimeout(timer);
    timer = undefined;
    delete viewport.dataset.moving;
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

    /** Call it after cards were rendered. The pile lists them from the lowest to the topmost. */
    measure(pile: readonly string[] = []): void {
      const levels = new Map(pile.map((id, at) => [id, String(at)]));
      items.clear();
      for (const element of board.querySelectorAll<HTMLElement>('[data-desk-move]')) {
        items.set(element, { rect: rectOf(element), isFar: element.hasAttribute('data-far') });
        const level = levels.get(element.dataset.deskMove!);
        // Set here, since each drop changes the levels of many cards, which React would render again.
        if (level && element.style.getPropertyValue('--level') !== level) element.style.setProperty('--level', level);
      }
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
      for (const element of carried) element.style.translate = `${x}px ${y}px`;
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
        element.style.translate = '';
        delete element.dataset.deskLifted;
      }
      carried = [];
      this.measure();
      this.showTarget(undefined, undefined);
      delete viewport.parentElement!.dataset.deskActive;
    },
  };
}

export type DeskSurface = ReturnType<typeof createDeskSurface>;
