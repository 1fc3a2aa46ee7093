import type { MapHandle } from './map-handle';
import type { MapHost } from './map-host';
import type { MapState } from './map-state';

/** Reads something of a map's state and its newest props. */
export type Selector<T> = (state: MapState, host: MapHost) => T;

/** What holds at this moment, for operations. */
export const select = <T>({ store, host }: MapHandle, selector: Selector<T>): T => selector(store.getState(), host());

/** The same right after a change of the project, which the props tell only with the next render. */
export function selectNewest<T>({ store, host }: MapHandle, selector: Selector<T>): T {
  const props = host();
  return selector(store.getState(), { ...props, rootBoard: props.getRoot(), board: props.getBoard() });
}

/**
 * A derived value that is computed again only when one of its inputs has changed, so that it stays the same object for
 * whoever compares. Results are kept for each owner of a project: the tutorial's map lies above the studio's.
 */
export function derived<Inputs extends readonly unknown[], T>(
  inputs: (state: MapState, host: MapHost) => readonly [...Inputs],
  compute: (...inputs: Inputs) => T,
): Selector<T> {
  const results = new WeakMap<MapHost['getRoot'], { inputs: Inputs; value: T }>();
  return (state, host) => {
    const now = inputs(state, host) as Inputs;
    const last = results.get(host.getRoot);
    if (last && now.every((input, at) => Object.is(input, last.inputs[at]))) return last.value;
    const value = compute(...now);
    results.set(host.getRoot, { inputs: now, value });
    return value;
  };
}
