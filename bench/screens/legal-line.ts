import type { Measurement } from '../measurement';
import { plainMouse } from '../mouse';

const SLOWED = 4;
const STATIONS = 5;

/** Measures the time from the release of a swipe to the next frame, for each station. */
const timesToStation = (stations: number) =>
  new Promise<number[]>((resolve) => {
    const times: number[] = [];
    window.addEventListener('pointerup', ({ timeStamp }) => {
      // The first task after an animation frame runs when that frame has been rendered.
      requestAnimationFrame(() =>
        setTimeout(() => {
          times.push(performance.now() - timeStamp);
          if (times.length === stations) resolve(times);
        }),
      );
    });
  });

export const LEGAL_LINE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'legal page, next station',
    target: 50,
    run: async (newPage) => {
      const page = await newPage();
      await page.goto('/plexa/juvra-line/index.html');
      await page.locator('#timeline li').first().waitFor();
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
      const times = page.evaluate(timesToStation, STATIONS);
      const mouse = await plainMouse(page);
      for (let station = 0; station < STATIONS; station++) {
        await mouse.move(300, 180);
        await mouse.down();
        await mouse.move(200, 180, 5);
        await mouse.up();
        await page.waitForTimeout(300);
      }
      return times;
    },
  },
];
