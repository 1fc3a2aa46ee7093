import { vi } from 'vitest';
import { Chance } from '../random-project';

// What the tests need that live a long random life, and then tell the shortest one that still breaks a law.

/** The same step makes the same ids. */
export function drawIds(seed: number): void {
  const chance = new Chance(seed);
  const digits = (count: number) =>
    chance
      .below(16 ** count)
      .toString(16)
      .padStart(count, '0');
  vi.spyOn(crypto, 'randomUUID').mockImplementation(
    () => `${digits(8)}-${digits(4)}-4${digits(3)}-8${digits(3)}-${digits(6)}${digits(6)}`,
  );
}

/** The step that broke a law. */
export interface Broken {
  at: number;
  error: Error;
}

/** Tells the laws apart. */
export const headOf = ({ message }: Error) =>
  message
    .split('\n')[0]!
    .replace(/[\d"']+/g, '#')
    .slice(0, 90);

/** Leaves out steps as long as the same law is broken. */
export async function shorten<Step>(
  steps: readonly Step[],
  head: string,
  live: (steps: readonly Step[]) => Promise<Broken | undefined>,
): Promise<readonly Step[]> {
  let left = steps;
  for (let size = Math.ceil(left.length / 2); size >= 1; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let from = left.length - 1 - size; from > -size; from -= size) {
      const fewer = left.filter((_, at) => at < from || at >= from + size);
      const broken = await live(fewer);
      if (broken && headOf(broken.error) === head) left = fewer.slice(0, broken.at + 1);
    }
  }
  return left;
}

/** Where it happened, without the steps of the test. */
export const placesOf = ({ stack = '' }: Error): readonly string[] =>
  stack
    .split('\n')
    .filter((line) => line.includes('/src/') && !line.includes('/laws/'))
    .slice(0, 6);
