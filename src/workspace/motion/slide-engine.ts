import { clamp } from '../../base/clamp';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import { prefersReducedMotion } from '../../ui/media-query';
import type { Axis, Step } from '../navigation/plane-grid';

/**
 * In milliseconds. `duration` is for a whole page, shorter slides take less, and sliding back always takes the same
 * time.
 */
const SLIDE = { duration: 250, shortest: 70, back: 175, easing: 'cubic-bezier(.2, .72, .22, 1)' };
const FADE = { duration: 200, shortest: 65, back: 140, easing: 'cubic-bezier(.33, 1, .67, 1)' };

/** The neighbour has arrived when the finger has moved by this share of the page. */
const SLIDE_REACH = 1;
const FADE_REACH = 0.65;
/** Without a neighbour the page only moves a little. */
const END_REACH = 1 / 0.15;
const END_PIXELS = 24;
/** Within this distance from the start the neighbour on the other side isn't rendered. */
const MOVE_THRESHOLD = 6;

/** A page beside the current one. */
export interface SlideNeighbour {
  /** Fades in above its home instead of sliding. */
  reveal: boolean;
  /** Renders the page synchronously and keeps it unchanged until `hide` is called. */
  show(): { element: HTMLElement; hide(): void };
}

/** Changes to the next page synchronously. The old one stays rendered until the returned function is called. */
export type TurnPage = () => () => void;

interface PageBeside {
  element: HTMLElement;
  /** The offset from the current page in page lengths: 1 is right, or below. */
  place: number;
  fades: boolean;
  hide(): void;
}

/** All pages of a slide: they keep their distances, so a single position describes them. */
interface Train {
  surface: HTMLElement;
  /** The element that contains the surface, the backgrounds and the dock. */
  parent: HTMLElement;
  page: HTMLElement;
  axis: Axis;
  /** The length of a page in pixels. */
  length: number;
  /** The page's offset from its place in page lengths, to the right or down. */
  position: number;
  beside: PageBeside[];
  /** Work that is deferred until the slide has ended. */
  later: (() => void)[];
  /** The page's offset in pixels when the finger stopped it. */
  pulled: number;
  /** The animations that move the pages to their places. */
  glide: Animation[];
}

const trains = new WeakMap<HTMLElement, Train>();

export const canAnimateSlide = (motion = true): boolean => motion && !prefersReducedMotion();

/**
 * Moves the page with the finger, `way` pixels from the press. Neighbours are rendered when they first become visible,
 * and stay until the gesture ends.
 */
export function dragSurface(
  surface: HTMLElement,
  axis: Axis,
  way: number,
  neighbourAt: (axis: Axis, step: Step) => SlideNeighbour | undefined,
  motion?: boolean,
): void {
  const train = canAnimateSlide(motion) ? takeTrain(surface, axis) : undefined;
  if (!train) return;
  const pulled = train.pulled + way;
  const step = pulled < 0 ? 1 : -1;
  if (!pageAt(train, step) && Math.abs(pulled) >= MOVE_THRESHOLD) {
    const neighbour = neighbourAt(axis, step);
    if (neighbour) train.beside.push(showBeside(neighbour, step));
  }
  const lengths = Math.abs(pulled) / (reachOf(train, step) * train.length);
  train.position = -step * Math.min(lengths, pageAt(train, step) ? 1 : END_PIXELS / train.length);
  draw(train);
}

/** Stops a sliding page, so that the finger can continue from there. */
export function holdSurface(surface: HTMLElement): void {
  const train = trains.get(surface);
  if (!train?.glide.length) return;
  train.position *= 1 - (train.glide[0]!.effect!.getComputedTiming().progress ?? 1);
  train.pulled = train.position * train.length * reachOf(train, sideOf(train));
  stop(train);
  draw(train);
}

/** Moves a released page to its place. */
export function settleSurface(surface: HTMLElement, animate = true): void {
  const train = trains.get(surface);
  if (!train || train.glide.length) return;
  if (animate && train.position) glide(train, (isFading(train) ? FADE : SLIDE).back);
  else end(train);
}

/** Ends all slides at once, because the page was changed in another way. */
export function stopSurface(surface: HTMLElement): void {
  const train = trains.get(surface);
  if (train) end(train);
  // The page may just have left and still have styles from its slide.
  else putInPlace(pageOn(surface));
}

/** Changes the page with a slide. */
export const slideTransition = (surface: HTMLElement, turn: TurnPage, axis: Axis, step: Step, motion?: boolean): void =>
  changePage(surface, turn, axis, step, false, motion);

/** Changes to the page on the right, which fades in. */
export const revealTransition = (surface: HTMLElement, turn: TurnPage, motion?: boolean): void =>
  changePage(surface, turn, 'X', 1, true, motion);

function changePage(
  surface: HTMLElement,
  turn: TurnPage,
  axis: Axis,
  step: Step,
  fades: boolean,
  motion?: boolean,
): void {
  const train = canAnimateSlide(motion) ? takeTrain(surface, axis) : undefined;
  if (!train) {
    stopSurface(surface);
    turn()();
    return;
  }
  const homePosition = homePositionOf(train, progressOf(train));
  const old = train.page;
  // Changes during `turn` must not affect this slide.
  trains.delete(surface);
  const hide = turn();
  trains.set(surface, train);
  train.page = pageOn(surface);
  if (train.page === old) {
    hide();
    settleSurface(surface);
    return;
  }
  old.dataset.slideCopy = '';
  unmark(train.page);
  const pages = [...train.beside, { element: old, place: 0, fades, hide }];
  train.beside = [];
  for (const page of pages) {
    page.place -= step;
    // The new page was rendered as a neighbour of the old one so far.
    if (page.element === train.page) train.later.push(page.hide);
    else if (page.place === 0) drop(page);
    else train.beside.push(page);
  }
  train.position += step;
  const { duration, shortest } = fades ? FADE : SLIDE;
  glide(train, Math.max(shortest, Math.round(duration * Math.min(1, Math.abs(train.position)))), homePosition);
}

const pageOn = (surface: HTMLElement): HTMLElement => surface.querySelector<HTMLElement>(':scope > [data-current]')!;

function showBeside({ reveal, show }: SlideNeighbour, place: Step): PageBeside {
  const { element, hide } = show();
  element.dataset.slidePreview = '';
  if (reveal) element.dataset.homeRevealPreview = '';
  return { element, place, fades: reveal, hide };
}

function unmark({ dataset }: HTMLElement): void {
  for (const name of ['slideCopy', 'slidePreview', 'homeRevealPreview']) delete dataset[name];
}

function putInPlace(page: HTMLElement): void {
  Object.assign(page.style, UNTOUCHED);
  unmark(page);
}

/** Hides a page at once and removes it later. */
function drop({ element, hide }: PageBeside): void {
  element.style.opacity = '0';
  hide();
}

const pageAt = (train: Train, place: number): PageBeside | undefined =>
  train.beside.find((page) => page.place === place);

/** The side on which a neighbour becomes visible. */
const sideOf = ({ position }: Train): Step => (position < 0 ? 1 : -1);

const isFading = (train: Train): boolean => pageAt(train, sideOf(train))?.fades ?? false;

function reachOf(train: Train, step: Step): number {
  const page = pageAt(train, step);
  return !page ? END_REACH : page.fades ? FADE_REACH : SLIDE_REACH;
}

/** The resting pages of the surface on this axis. Undefined while the surface has no size. */
function takeTrain(surface: HTMLElement, axis: Axis): Train | undefined {
  holdSurface(surface);
  const former = trains.get(surface);
  if (former?.axis === axis) return former;
  if (former) end(former);
  const parent = surface.parentElement;
  const length = axis === 'X' ? surface.offsetWidth : surface.offsetHeight;
  if (!parent || !length) return undefined;
  const page = pageOn(surface);
  const train = { surface, parent, page, axis, length, position: 0, beside: [], later: [], pulled: 0, glide: [] };
  trains.set(surface, train);
  return train;
}

/** The styles of a page at this distance from its place. Parts beyond its place are clipped. */
const lookAt = ({ axis, length }: Train, distance: number, fades: boolean): Record<string, string> =>
  fades ? { opacity: `${clamp(1 - Math.abs(distance))}` } : { transform: `translate${axis}(${distance * length}px)` };

/** The position between the planes: 0 is the atlas, 2 the order. */
const homePositionOf = ({ parent, axis }: Train, progress: number): number =>
  clamp(PLANES.indexOf(parent.dataset.workspaceLevel as Plane) + (axis === 'Y' ? progress : 0), 0, 2);

/** How much of its way the neighbour has moved, for elements that move along with the pages. */
const progressOf = (train: Train): number => (pageAt(train, sideOf(train)) ? clamp(train.position, -1, 1) : 0);

/** CSS variables for the backgrounds, the title and the dock. */
function variablesAt(train: Train, progress: number): Record<string, string> {
  const isRevealing = isFading(train);
  return {
    '--dock-x': `${train.axis === 'X' && !isRevealing ? -progress : 0}`,
    '--dock-y': `${train.axis === 'Y' ? progress : 0}`,
    '--home-position': `${homePositionOf(train, progress)}`,
    '--home-reveal-progress': `${isRevealing ? Math.abs(progress) : 0}`,
  };
}

const isHome = (page?: HTMLElement): boolean => page?.dataset.workspaceHome === 'true';

function mark(train: Train): void {
  const { page, parent, axis } = train;
  const goesHome = axis === 'Y' && isHome(page) && isHome(pageAt(train, sideOf(train))?.element);
  const marks = { dockDragging: true, homeLineDragging: goesHome, homeRevealing: isFading(train) };
  for (const [name, isOn] of Object.entries(marks)) {
    if (isOn && !parent.dataset[name]) parent.dataset[name] = 'true';
    if (!isOn) delete parent.dataset[name];
  }
}

const pagesOf = (train: Train): Omit<PageBeside, 'hide'>[] => [
  { element: train.page, place: 0, fades: isFading(train) },
  ...train.beside,
];

/** Writes all positions, once per frame of a drag. */
function draw(train: Train): void {
  for (const { element, place, fades } of pagesOf(train)) {
    Object.assign(element.style, UNTOUCHED, lookAt(train, train.position + place, fades));
  }
  for (const [name, value] of Object.entries(variablesAt(train, progressOf(train)))) {
    train.parent.style.setProperty(name, value);
  }
  mark(train);
}

const UNTOUCHED = { transform: '', opacity: '' };

/** Animates all pages until the current one has reached its place. */
function glide(train: Train, duration: number, homePosition?: number): void {
  const { parent, position } = train;
  if (!position) {
    end(train);
    return;
  }
  const options = { duration, easing: (isFading(train) ? FADE : SLIDE).easing, fill: 'forwards' } as const;
  mark(train);
  const variables = variablesAt(train, progressOf(train));
  if (homePosition !== undefined) variables['--home-position'] = `${homePosition}`;
  const whole = parent.animate([variables, variablesAt(train, 0)], options);
  whole.onfinish = () => end(train);
  train.glide = [whole];
  for (const { element, place, fades } of pagesOf(train)) {
    const way = [lookAt(train, position + place, fades), lookAt(train, place, fades)];
    train.glide.push(element.animate(way, options));
  }
}

function stop(train: Train): void {
  for (const animation of train.glide) animation.cancel();
  train.glide = [];
}

/** Removes everything except the current page at its place. */
function end(train: Train): void {
  const { surface, parent, beside, later } = train;
  stop(train);
  trains.delete(surface);
  // After a quick step back, the leaving page becomes the current one again.
  const page = pageOn(surface);
  for (const other of beside) {
    if (other.element === page) other.hide();
    else drop(other);
  }
  for (const act of later) act();
  putInPlace(page);
  for (const name of Object.keys(variablesAt(train, 0))) parent.style.removeProperty(name);
  for (const name of ['dockDragging', 'homeLineDragging', 'homeRevealing']) delete parent.dataset[name];
}
