import { clamp } from '../../base/clamp';
import { PLANES, type Plane } from '../../content/planes';
import type { Axis, Step } from '../navigation/plane-grid';
import { copyPage, drawNeighbour, type PageBeside, type SlideNeighbour } from './pages-beside';

/** Milliseconds. The whole way takes `duration`, a part of it less, and the way back always the same. */
const SLIDE = { duration: 250, shortest: 70, back: 175, easing: 'cubic-bezier(.2, .72, .22, 1)' };
const FADE = { duration: 200, shortest: 65, back: 140, easing: 'cubic-bezier(.33, 1, .67, 1)' };

/** The neighbour is there when the finger has gone this share of the page. */
const SLIDE_REACH = 1;
const FADE_REACH = 0.65;
/** Where no page follows, the surface gives way a little and no further. */
const END_REACH = 1 / 0.15;
const END_PIXELS = 24;
/** A finger that only trembles around its start doesn't need the other neighbour. */
const TREMBLE = 6;

/** The pages hang together: all stand whole lengths apart, and one number says where they are. */
interface Train {
  surface: HTMLElement;
  parent: HTMLElement;
  axis: Axis;
  /** Pixels of one page. */
  length: number;
  /** How many lengths the surface stands to the right of its place, or below it. */
  position: number;
  beside: PageBeside[];
  /** Pixels that the surface was away already when the finger took hold of it. */
  pulled: number;
  /** Lead from `position` to the place of the surface. */
  glide: Animation[];
}

const trains = new WeakMap<HTMLElement, Train>();

export const canAnimateSlide = (motion = true): boolean =>
  motion && !matchMedia('(prefers-reduced-motion: reduce)').matches;

/**
 * Lets the surface follow the finger, `way` pixels from its press. The pages beside it are drawn when they are first
 * seen and stay until the finger is gone.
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
    if (neighbour) train.beside.push(drawNeighbour(surface, step, neighbour));
  }
  const lengths = Math.abs(pulled) / (reachOf(train, step) * train.length);
  train.position = -step * Math.min(lengths, pageAt(train, step) ? 1 : END_PIXELS / train.length);
  draw(train);
}

/** Stops a surface that is still on its way, so that the finger can take it from there. */
export function holdSurface(surface: HTMLElement): void {
  const train = trains.get(surface);
  if (!train?.glide.length) return;
  train.position *= 1 - (train.glide[0]!.effect!.getComputedTiming().progress ?? 1);
  train.pulled = train.position * train.length * reachOf(train, sideOf(train));
  stop(train);
  draw(train);
}

/** Lets a surface that nobody holds any more go to its place. */
export function settleSurface(surface: HTMLElement, animate = true): void {
  const train = trains.get(surface);
  if (!train || train.glide.length) return;
  if (animate && train.position) glide(train, (isFading(train) ? FADE : SLIDE).back);
  else end(train);
}

/** Changes the page with a slide. `commit` draws the new page at once, before anything moves. */
export const slideTransition = (
  surface: HTMLElement,
  commit: () => void,
  axis: Axis,
  step: Step,
  motion?: boolean,
): void => changePage(surface, commit, axis, step, false, motion);

/** Changes to the page at the right, which fades in. `commit` draws it at once. */
export const revealTransition = (surface: HTMLElement, commit: () => void, motion?: boolean): void =>
  changePage(surface, commit, 'X', 1, true, motion);

function changePage(
  surface: HTMLElement,
  commit: () => void,
  axis: Axis,
  step: Step,
  fades: boolean,
  motion = true,
): void {
  const train = canAnimateSlide(motion) ? takeTrain(surface, axis) : undefined;
  if (!train) {
    settleSurface(surface, false);
    commit();
    return;
  }
  const { position, beside } = train;
  const homePosition = homePositionOf(train, progressOf(train));
  Object.assign(surface.style, UNTOUCHED);
  beside.push(copyPage(surface, fades));
  // Whatever the new page does to gestures has nothing to do with the pages that are leaving.
  trains.delete(surface);
  commit();
  trains.set(surface, train);

  // What was drawn beside the old page is now the page itself.
  for (const page of beside) page.place -= step;
  train.beside = beside.filter(({ place }) => place !== 0);
  for (const page of beside.filter(({ place }) => place === 0)) page.remove();
  train.position = position + step;
  const { duration, shortest } = fades ? FADE : SLIDE;
  glide(train, Math.max(shortest, Math.round(duration * Math.min(1, Math.abs(train.position)))), homePosition);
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

/** The pages of the surface on this axis, standing still. None while the surface has no size. */
function takeTrain(surface: HTMLElement, axis: Axis): Train | undefined {
  holdSurface(surface);
  const former = trains.get(surface);
  if (former?.axis === axis) return former;
  if (former) end(former);
  const parent = surface.parentElement;
  const length = axis === 'X' ? surface.offsetWidth : surface.offsetHeight;
  if (!parent || !length) return undefined;
  const train = { surface, parent, axis, length, position: 0, beside: [], pulled: 0, glide: [] };
  trains.set(surface, train);
  return train;
}

/** What a page wears that stands so many lengths from its place. The clip keeps it inside of the surface's box. */
function lookAt({ axis, length }: Train, distance: number, fades: boolean): Record<string, string> {
  if (fades) return { opacity: `${clamp(1 - Math.abs(distance))}` };
  const offset = distance * length;
  const [before, after] = [Math.max(0, -offset), Math.max(0, offset)];
  return {
    transform: `translate${axis}(${offset}px)`,
    clipPath: axis === 'X' ? `inset(0 ${after}px 0 ${before}px)` : `inset(${before}px 0 ${after}px 0)`,
  };
}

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
  const { surface, parent, axis } = train;
  const goesHome = axis === 'Y' && isHome(surface) && isHome(pageAt(train, sideOf(train))?.element);
  const marks = { dockDragging: true, homeLineDragging: goesHome, homeRevealing: isFading(train) };
  for (const [name, isOn] of Object.entries(marks)) {
    if (isOn && !parent.dataset[name]) parent.dataset[name] = 'true';
    if (!isOn) delete parent.dataset[name];
  }
}

const pagesOf = (train: Train): Omit<PageBeside, 'remove'>[] => [
  { element: train.surface, place: 0, fades: isFading(train) },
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

const UNTOUCHED = { transform: '', clipPath: '', opacity: '' };

/** Lets all pages go on until the surface has reached its place. */
function glide(train: Train, duration: number, homePosition?: number): void {
  const { parent, position } = train;
  if (!position) {
    end(train);
    return;
  }
  const options = { duration, easing: (isFading(train) ? FADE : SLIDE).easing, fill: 'forwards' } as const;
  const run = (element: HTMLElement, looks: Record<string, string>[], offset: number[] = []) => {
    // One animation for each property: beside a clip, the transform would wait for the page's busy thread.
    for (const name of Object.keys(looks[0]!)) {
      train.glide.push(element.animate({ [name]: looks.map((look) => look[name]!), offset }, options));
    }
  };
  mark(train);
  for (const { element, place, fades } of pagesOf(train)) {
    const from = position + place;
    // The clip changes sides where a page passes its place.
    const stops = from * place < 0 ? [from, 0, place] : [from, place];
    run(
      element,
      stops.map((distance) => lookAt(train, distance, fades)),
      stops.map((distance) => (distance - from) / (place - from)),
    );
    Object.assign(element.style, UNTOUCHED);
  }
  const variables = variablesAt(train, progressOf(train));
  if (homePosition !== undefined) variables['--home-position'] = `${homePosition}`;
  run(parent, [variables, variablesAt(train, 0)]);
  train.glide[0]!.onfinish = () => end(train);
}

function stop(train: Train): void {
  for (const animation of train.glide) animation.cancel();
  train.glide = [];
}

/** Leaves nothing behind but the surface at its place. */
function end(train: Train): void {
  const { surface, parent, beside } = train;
  stop(train);
  trains.delete(surface);
  for (const page of beside) page.remove();
  Object.assign(surface.style, UNTOUCHED);
  for (const name of Object.keys(variablesAt(train, 0))) parent.style.removeProperty(name);
  for (const name of ['dockDragging', 'homeLineDragging', 'homeRevealing']) delete parent.dataset[name];
}
