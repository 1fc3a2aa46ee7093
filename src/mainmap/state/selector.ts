import type { Locale } from '../../base/languages';
import { pageLocale } from '../../shell/language/page-locale';
import type { MapHandle } from './map-handle';
import type { MapHost } from './map-host';
import type { MapState } from './map-state';

/** Reads something of a map's state and its newest props. */
export type Selector<T> = (state: MapState, host: MapHost) => T;

/** Reads a selector once, for operations. */
export const select = <T>({ store, host }: MapHandle, selector: Selector<T>): T => selector(store.getState(), host());

/** The same with the newest project, also before the change was rendered. */
export function selectNewest<T>({ store, host }: MapHandle, selector: Selector<T>): T {
  const props = host();
  return selector(store.getState(), { ...props, rootBoard: props.getRoot(), board: props.getBoard() });
}

interface Derived<Inputs, T> {
  inputs: Inputs;
  value: T;
  /** The inputs of the cached value. Hundreds of components read the same one after each change. */
  state: MapState;
  host: MapHost;
  locale: Locale;
}

/** Two empty lists are equal inputs. */
const isSameInput = (one: unknown, other: unknown): boolean =>
  Object.is(one, other) || (Array.isArray(one) && Array.isArray(other) && one.length + other.length === 0);

/** The project that is rendered and the newest one, which operations read before it is rendered. */
const KEPT = 2;

/**
 * A derived value that is computed again only when one of its inputs or the language has changed, so that it stays the
 * same object for whoever compares. Results are kept for each owner of a project: the tutorial's map lies above the studio's.
 */
export function derived<Inputs extends readonly unknown[], T>(
  inputs: (state: MapState, host: MapHost) => readonly [...Inputs],
  compute: (...inputs: Inputs) => T,
): Selector<T> {
  const results = new WeakMap<MapHost['getRoot'], readonly Derived<Inputs, T>[]>();
  return (state, host) => {
    const known = results.get(host.getRoot) ?? [];
    const [last] = known;
    const locale = pageLocale();
    if (last?.state === state && last.host === host && last.locale === locale) return last.value;
    const now = inputs(state, host) as Inputs;
    const same = known.find(
      (one) => one.locale === locale && one.inputs.every((input, at) => isSameInput(input, now[at])),
    );
    const value = same ? same.value : compute(...now);
    const others = known.filter((one) => one !== same);
    results.set(host.getRoot, [{ inputs: now, value, state, host, locale }, ...others].slice(0, KEPT));
    return value;
  };
}
