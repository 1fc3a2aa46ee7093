import type { Plane } from '../../content/planes';
import type { Step } from '../navigation/plane-grid';

/** The page that lies beside the current one. */
export interface SlideNeighbour {
  level: Plane;
  title: string;
  /** Fades in over its home instead of sliding. */
  reveal: boolean;
  /** Draws the page into the element, at once. The answer takes it away again. */
  preview?(host: HTMLElement): () => void;
}

export interface PageBeside {
  element: HTMLElement;
  /** Page lengths from the surface: 1 is the page at the right or below. */
  place: number;
  fades: boolean;
  remove(): void;
}

/** Draws the neighbour of a page. Where it hasn't anything to show yet, its title stands for it. */
export function drawNeighbour(surface: HTMLElement, step: Step, neighbour: SlideNeighbour): PageBeside {
  const { level, title, reveal, preview } = neighbour;
  const element = document.createElement('div');
  element.className = surface.className;
  element.dataset.slidePreview = '';
  if (reveal) element.dataset.homeRevealPreview = '';
  layOver(surface, element, level);
  const dispose = preview?.(element);
  if (!preview) element.textContent = title;
  silence(element);
  return {
    element,
    place: step,
    fades: reveal,
    remove() {
      element.remove();
      dispose?.();
    },
  };
}

/** Keeps what the surface shows, for the time after it has turned to another page. */
export function copyPage(surface: HTMLElement, fades: boolean): PageBeside {
  const element = surface.cloneNode(true) as HTMLElement;
  element.dataset.slideCopy = '';
  silence(element);
  const originals = [surface, ...surface.querySelectorAll('*')];
  const scrolled = originals.map(({ scrollLeft, scrollTop }) => (scrollLeft || scrollTop) && { scrollLeft, scrollTop });
  layOver(surface, element, surface.parentElement!.dataset.workspaceLevel);
  for (const [at, copy] of [element, ...element.querySelectorAll('*')].entries()) {
    if (scrolled[at]) Object.assign(copy, scrolled[at]);
    if (copy instanceof HTMLCanvasElement) copyPicture(originals[at] as HTMLCanvasElement, copy);
  }
  return { element, place: 0, fades, remove: () => element.remove() };
}

/** Lays a page over the place of the surface, in the colours of its plane, for the eye alone. */
function layOver(surface: HTMLElement, element: HTMLElement, level = ''): void {
  const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = surface;
  element.inert = true;
  element.ariaHidden = 'true';
  element.dataset.workspaceLevel = level;
  element.dataset.plane = level;
  element.dataset.tone = surface.parentElement!.dataset[`${level}Tone`];
  element.style.cssText = `left: ${offsetLeft}px; top: ${offsetTop}px; width: ${offsetWidth}px; height: ${offsetHeight}px`;
  surface.after(element);
}

/** Twice in a document, ids lead to the wrong element, and a chosen radio button unchecks the other. */
function silence(page: HTMLElement): void {
  for (const element of [page, ...page.querySelectorAll('[id], [name], [autoplay]')]) {
    for (const name of ['id', 'name', 'autoplay']) element.removeAttribute(name);
  }
}

function copyPicture(from: HTMLCanvasElement, to: HTMLCanvasElement): void {
  if (from.width && from.height) to.getContext('2d')?.drawImage(from, 0, 0);
}
