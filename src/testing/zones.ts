import { afterAll, beforeAll, describe } from 'vitest';

/** Runs tests about days and clock times east and west of Greenwich. Node reads TZ anew after each change. */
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
