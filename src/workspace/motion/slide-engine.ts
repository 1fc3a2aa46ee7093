import { clamp } from '../../base/clamp';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import type { Axis, Step } from '../navigation/plane-grid';

/** Milliseconds. The whole way takes `duration`, a part of it less, and the way back always the same. */
const SLIDE = { duration: 250, shortest: 70, back: 175, easing: 'cubic-bezier(.2, .72, .22, 1)' };
const FADE = { duration: 200, shortest: 65, back: 140, easing: 'cubic-bezier(.33, 1, .67, 1)' };

/** The neighbour is there when the finger has gone this share of the page. */
const SLIDE_REACH = 1;
const FADE_REACH = 0.65;
/** Where no page follows, the current one gives way a little and no further. */
const END_REACH = 1 / 0.15;
const END_PIXELS = 24;
/** A finger that only trembles around its start doesn't need the other neighbour. */
const TREMBLE = 6;

/** The page that lies beside the current one. */
export interface SlideNeighbour {
  /** Fades in over its home instead of sliding. */
  reveal: boolean;
  /** Draws the page at once, and keeps it as it is until `hide` is called. */
  show(): { element: HTMLElement; hide(): void };
}

/** Goes on to the next page at once. The old one stays drawn until the answer is called. */
export type TurnPage = () => () => void;

interface PageBeside {
  element: HTMLElement;
  /** Page lengths from the current page: 1 lies at the right, or below. */
  place: number;
  fades: boolean;
  hide(): void;
}

/** The pages hang together: all stand whole lengths apart, and one number says where they are. */
interface Train {
  surface: HTMLElement;
  /** What holds the surface, the paintings and the dock. */
  parent: HTMLElement;
  page: HTMLElement;
  axis: Axis;
  /** Pixels of one page. */
  length: number;
  /** How many lengths the page stands to the right of its place, or below it. */
  position: number;
  beside: PageBeside[];
  /** What waits until nothing moves any more. */
  later: (() => void)[];
  /** Pixels that the page was away already when the finger took hold of it. */
  pulled: number;
  /** Lead from `position` to the place of the page. */
  glide: Animation[];
}

const trains = new WeakMap<HTMLElement, Train>();

export const canAnimateSlide = (motion = true): boolean =>
  motion && !matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Lets the page follow the finger, `way` pixels from its press. The pages beside it are drawn when they are first seen
 * and stay until the finger is gone.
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
  if (!pageAt(train, step) && Math.abs(pulled) >= TREMBLE) {
    const neighbour = neighbourAt(axis, step);
    if (neighbour) train.beside.push(showBeside(neighbour, step));
  }
  const lengths = Math.abs(pulled) / (reachOf(train, step) * train.length);
  train.position = -step * Math.min(lengths, pageAt(train, step) ? 1 : END_PIXELS / train.length);
  draw(train);
}

/** Stops a page that is still on its way, so that the finger can take it from there. */
export function holdSurface(surface: HTMLElement): void {
  const train = trains.get(surface);
  if (!train?.glide.length) return;
  train.position *= 1 - (train.glide[0]!.effect!.getComputedTiming().progress ?? 1);
  train.pulled = train.position * train.length * reachOf(train, sideOf(train));
  stop(train);
  draw(train);
}

/** Lets a page that nobody holds any more go to its place. */
export function settleSurface(surface: HTMLElement, animate = true): void {
  const train = trains.get(surface);
  if (!train || train.glide.length) return;
  if (animate && train.position) glide(train, (isFading(train) ? FADE : SLIDE).back);
  else end(train);
}

/** Ends every movement, as the pages have changed in another way. */
export function stopSurface(surface: HTMLElement): void {
  const train = trains.get(surface);
  if (train) end(train);
  // It may have left a moment ago, and wears what it had on the way.
  else putInPlace(pageOn(surface));
}

/** Changes the page with a slide. */
export const slideTransition = (surface: HTMLElement, turn: TurnPage, axis: Axis, step: Step, motion?: boolean): void =>
  changePage(surface, turn, axis, step, false, motion);

/** Changes to the page at the right, which fades in. */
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
  // What else happens as the page changes has nothing to do with this movement.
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
    // The new page has been beside the old one until now.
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

/** Out of sight at once, and soon gone. */
function drop({ element, hide }: PageBeside): void {
  element.style.opacity = '0';
  hide();
}

const pageAt = (train: Train, place: number): PageBeside | undefined =>
  train.beside.find((page) => page.place === place);

/** The place from which another page comes into sight. */
const sideOf = ({ position }: Train): Step => (position < 0 ? 1 : -1);

const isFading = (train: Train): boolean => pageAt(train, sideOf(train))?.fades ?? false;

function reachOf(train: Train, step: Step): number {
  const page = pageAt(train, step);
  return !page ? END_REACH : page.fades ? FADE_REACH : SLIDE_REACH;
}

/** The pages of the surface on this axis, standing still. None while it has no size. */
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

/** What a page wears that stands so many lengths from its place. Everything beyond the place is cut off by it. */
const lookAt = ({ axis, length }: Train, distance: number, fades: boolean): Record<string, string> =>
  fades ? { opacity: `${clamp(1 - Math.abs(distance))}` } : { transform: `translate${axis}(${distance * length}px)` };

/** 0 is the atlas, 2 the order, and what lies between them is on its way. */
const homePositionOf = ({ parent, axis }: Train, progress: number): number =>
  clamp(PLANES.indexOf(parent.dataset.workspaceLevel as Plane) + (axis === 'Y' ? progress : 0), 0, 2);

/** The part of the way that the neighbour has come, for what moves along with the pages. */
const progressOf = (train: Train): number => (pageAt(train, sideOf(train)) ? clamp(train.position, -1, 1) : 0);

/** What the styles of the paintings, the title and the dock go by. */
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

/** Writes where everything is, once for each frame of a drag. */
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

/** Lets all pages go on until the current one has reached its place. */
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

/** Leaves nothing behind but the current page at its place. */
function end(train: Train): void {
  const { surface, parent, beside, later } = train;
  stop(train);
  trains.delete(surface);
  // Whoever steps back at once meets the old page on its way out: that is the current one again.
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
