type Way = 'transform' | 'translate';

const running = new WeakMap<Element, Partial<Record<Way, Animation>>>();

function run(element: Element, way: Way, next: Animation | undefined): void {
  const animations = running.get(element) ?? {};
  running.set(element, animations);
  animations[way]?.cancel();
  animations[way] = next;
}

/**
 * Moves an element with the finger, until `restAt`. A style that changes in each frame would make the browser sort all
 * layers of the page each time, which takes the longer the more there is on it; an animation doesn't, not even one that
 * stands still.
 */
export function moveTo(element: HTMLElement, way: Way, value: string): void {
  run(element, way, element.animate({ [way]: [value, value] }, { duration: 1e7 }));
}

/** Puts an element to its place, as a style. An empty value gives it back to its style sheet. */
export function restAt(element: HTMLElement, way: Way, value: string): void {
  element.style[way] = value;
  run(element, way, undefined);
}
