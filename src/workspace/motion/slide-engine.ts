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
type TurnPage = () => () => void;

interface PageBeside {
  element: HTMLElement;
  /** The offset from the current page in page lengths: 1 is right, or below. */
  place: number;
  fades: boolean;
  hide(): void;
}

/** The pages that move together. They keep their distances, so a single position describes them. */
interface Slide {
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

const slides = new WeakMap<HTMLElement, Slide>();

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
  const slide = canAnimateSlide(motion) ? beginSlide(surface, axis) : undefined;
  if (!slide) return;
  const pulled = slide.pulled + way;
  const step = pulled < 0 ? 1 : -1;
  if (!pageAt(slide, step) && Math.abs(pulled) >= MOVE_THRESHOLD) {
    const neighbour = neighbourAt(axis, step);
    if (neighbour) slide.beside.push(showBeside(neighbour, step));
  }
  const lengths = Math.abs(pulled) / (reachOf(slide, step) * slide.length);
  slide.position = -step * Math.min(lengths, pageAt(slide, step) ? 1 : END_PIXELS / slide.length);
  draw(slide);
}

/** Stops a sliding page, so that the finger can continue from there. */
export function holdSurface(surface: HTMLElement): void {
  const slide = slides.get(surface);
  if (!slide?.glide.length) return;
  slide.position *= 1 - (slide.glide[0]!.effect!.getComputedTiming().progress ?? 1);
  slide.pulled = slide.position * slide.length * reachOf(slide, sideOf(slide));
  stop(slide);
  draw(slide);
}

/** Moves a released page to its place. */
export function settleSurface(surface: HTMLElement, animate = true): void {
  const slide = slides.get(surface);
  if (!slide || slide.glide.length) return;
  if (animate && slide.position) glide(slide, (isFading(slide) ? FADE : SLIDE).back);
  else end(slide);
}

/** Ends all slides at once, because the page was changed in another way. */
export function stopSurface(surface: HTMLElement): void {
  const slide = slides.get(surface);
  if (slide) end(slide);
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
  const slide = canAnimateSlide(motion) ? beginSlide(surface, axis) : undefined;
  if (!slide) {
    stopSurface(surface);
    turn()();
    return;
  }
  const homePosition = homePositionOf(slide, progressOf(slide));
  const old = slide.page;
  // Changes during `turn` must not affect this slide.
  slides.delete(surface);
  const hide = turn();
  slides.set(surface, slide);
  slide.page = pageOn(surface);
  if (slide.page === old) {
    hide();
    settleSurface(surface);
    return;
  }
  old.dataset.slideCopy = '';
  unmark(slide.page);
  const pages = [...slide.beside, { element: old, place: 0, fades, hide }];
  slide.beside = [];
  for (const page of pages) {
    page.place -= step;
    // The new page was rendered as a neighbour of the old one so far.
    if (page.element === slide.page) slide.later.push(page.hide);
    else if (page.place === 0) drop(page);
    else slide.beside.push(page);
  }
  slide.position += step;
  const { duration, shortest } = fades ? FADE : SLIDE;
  glide(slide, Math.max(shortest, Math.round(duration * Math.min(1, Math.abs(slide.position)))), homePosition);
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

const pageAt = (slide: Slide, place: number): PageBeside | undefined =>
  slide.beside.find((page) => page.place === place);

/** The side on which a neighbour becomes visible. */
const sideOf = ({ position }: Slide): Step => (position < 0 ? 1 : -1);

const isFading = (slide: Slide): boolean => pageAt(slide, sideOf(slide))?.fades ?? false;

function reachOf(slide: Slide, step: Step): number {
  const page = pageAt(slide, step);
  return !page ? END_REACH : page.fades ? FADE_REACH : SLIDE_REACH;
}

/** Continues the slide on this axis, or begins one. Undefined while the surface has no size. */
function beginSlide(surface: HTMLElement, axis: Axis): Slide | undefined {
  holdSurface(surface);
  const former = slides.get(surface);
  if (former?.axis === axis) return former;
  if (former) end(former);
  const parent = surface.parentElement;
  const length = axis === 'X' ? surface.offsetWidth : surface.offsetHeight;
  if (!parent || !length) return undefined;
  const page = pageOn(surface);
  const slide = { surface, parent, page, axis, length, position: 0, beside: [], later: [], pulled: 0, glide: [] };
  slides.set(surface, slide);
  return slide;
}

/** The styles of a page at this distance from its place. Parts beyond its place are clipped. */
const stylesAt = ({ axis, length }: Slide, distance: number, fades: boolean): Record<string, string> =>
  fades ? { opacity: `${clamp(1 - Math.abs(distance))}` } : { transform: `translate${axis}(${distance * length}px)` };

/** The position between the planes: 0 is the atlas, 2 the order. */
const homePositionOf = ({ parent, axis }: Slide, progress: number): number =>
  clamp(PLANES.indexOf(parent.dataset.workspaceLevel as Plane) + (axis === 'Y' ? progress : 0), 0, 2);

/** How much of its way the neighbour has moved, for elements that move along with the pages. */
const progressOf = (slide: Slide): number => (pageAt(slide, sideOf(slide)) ? clamp(slide.position, -1, 1) : 0);

/** CSS variables for the backgrounds, the title and the dock. */
function variablesAt(slide: Slide, progress: number): Record<string, string> {
  const isRevealing = isFading(slide);
  return {
    '--dock-x': `${slide.axis === 'X' && !isRevealing ? -progress : 0}`,
    '--dock-y': `${slide.axis === 'Y' ? progress : 0}`,
    '--home-position': `${homePositionOf(slide, progress)}`,
    '--home-reveal-progress': `${isRevealing ? Math.abs(progress) : 0}`,
  };
}

const isHome = (page?: HTMLElement): boolean => page?.dataset.workspaceHome === 'true';

function mark(slide: Slide): void {
  const { page, parent, axis } = slide;
  const goesHome = axis === 'Y' && isHome(page) && isHome(pageAt(slide, sideOf(slide))?.element);
  const marks = { dockDragging: true, homeLineDragging: goesHome, homeRevealing: isFading(slide) };
  for (const [name, isOn] of Object.entries(marks)) {
    if (isOn && !parent.dataset[name]) parent.dataset[name] = 'true';
    if (!isOn) delete parent.dataset[name];
  }
}

const pagesOf = (slide: Slide): Omit<PageBeside, 'hide'>[] => [
  { element: slide.page, place: 0, fades: isFading(slide) },
  ...slide.beside,
];

/** Writes all positions, once per frame of a drag. */
function draw(slide: Slide): void {
  for (const { element, place, fades } of pagesOf(slide)) {
    Object.assign(element.style, UNTOUCHED, stylesAt(slide, slide.position + place, fades));
  }
  for (const [name, value] of Object.entries(variablesAt(slide, progressOf(slide)))) {
    slide.parent.style.setProperty(name, value);
  }
  mark(slide);
}

const UNTOUCHED = { transform: '', opacity: '' };

/** Animates all pages until the current one has reached its place. */
function glide(slide: Slide, duration: number, homePosition?: number): void {
  const { parent, position } = slide;
  if (!position) {
    end(slide);
    return;
  }
  const options = { duration, easing: (isFading(slide) ? FADE : SLIDE).easing, fill: 'forwards' } as const;
  mark(slide);
  const variables = variablesAt(slide, progressOf(slide));
  if (homePosition !== undefined) variables['--home-position'] = `${homePosition}`;
  const whole = parent.animate([variables, variablesAt(slide, 0)], options);
  whole.onfinish = () => end(slide);
  slide.glide = [whole];
  for (const { element, place, fades } of pagesOf(slide)) {
    const way = [stylesAt(slide, position + place, fades), stylesAt(slide, place, fades)];
    slide.glide.push(element.animate(way, options));
  }
}

function stop(slide: Slide): void {
  for (const animation of slide.glide) animation.cancel();
  slide.glide = [];
}

/** Removes everything except the current page at its place. */
function end(slide: Slide): void {
  const { surface, parent, beside, later } = slide;
  stop(slide);
  slides.delete(surface);
  // After a quick step back, the leaving page becomes the current one again.
  const page = pageOn(surface);
  for (const other of beside) {
    if (other.element === page) other.hide();
    else drop(other);
  }
  for (const act of later) act();
  putInPlace(page);
  for (const name of Object.keys(variablesAt(slide, 0))) parent.style.removeProperty(name);
  for (const name of ['dockDragging', 'homeLineDragging', 'homeRevealing']) delete parent.dataset[name];
}
