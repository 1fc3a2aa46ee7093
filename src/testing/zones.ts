import { afterAll, beforeAll, describe } from 'vitest';

/** Runs tests of local times in zones east and west of Greenwich. Node reads TZ again after each change. */
export function describeInZones(title: string, tests: (zone: string) => void): void {
  describe.each(['Europe/Berlin', 'America/New_York'])(`${title} (%s)`, (zone) => {
    const before = process.env.TZ;
    beforeAll(() => {
      process.env.TZ = zone;
    });
    afterAll(() => {
      if (before === undefined) delete process.env.TZ;
      else process.env.TZ = before;
    });
    tests(zone);
  });
}

/** Runs something as if the device were in another time zone. */
export function inZone<Result>(zone: string, run: () => Result): Result {
  const before = process.env.TZ;
  process.env.TZ = zone;
  try {
    return run();
  } finally {
    if (before === undefined) delete process.env.TZ;
    else process.env.TZ = before;
  }
}
