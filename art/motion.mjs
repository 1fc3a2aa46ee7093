/** How drawings move: everything is a function of the clip's time, from 0 to 1. */
import { person } from './scenery.mjs';

const smooth = (share) => share * share * (3 - 2 * share);

/** 0 before `from`, 1 after `to`, and a soft way between them. */
export const between = (t, from, to) => smooth(Math.min(1, Math.max(0, (t - from) / (to - from))));

/** Where something is that has to be at [time, …values] in turn. */
export function along(t, stops) {
  const next = stops.findIndex(([time]) => time > t);
  if (next < 0) return stops.at(-1).slice(1);
  const [time, ...from] = stops[Math.max(0, next - 1)];
  const [end, ...to] = stops[next];
  const share = next ? (t - time) / (end - time) : 0;
  return from.map((value, index) => value + (to[index] - value) * share);
}

const STEPS = 26;

/** Somebody who walks from stop to stop, [time, x, y, height], and stands still where two of them are the same. */
export function walker(t, stops, { stand = 7, ...look }) {
  const [x, y, height] = along(t, stops);
  const [soonX, soonY] = along(t + 0.004, stops);
  const walks = soonX !== x || soonY !== y;
  const swing = Math.sin(t * STEPS * 2 * Math.PI);
  return person(x, y - (walks ? Math.abs(swing) * height * 0.02 : 0), height, { ...look, step: walks && t > 0 ? 13 * swing : stand });
}
