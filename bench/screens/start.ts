import type { Page } from 'playwright';
import type { Measurement, NewPage } from '../measurement';

/** How many times slower than this machine a phone is. */
const SLOWER = 4;

/** Opens the app again, as on a phone, with the project that it has opened before. */
async function startOnPhone(newPage: NewPage, isFull: boolean) {
  const page = await newPage();
  if (isFull) {
    await page.goto('/bench/project.html');
    await page.evaluate(() => window.projectPage.storeTable());
  }
  await page.goto('/');
  await page.getByText('Gespeichert', { exact: true }).waitFor({ state: 'attached' });
  // Until a new project has its first element, and the changes are in the record.
  await page.waitForTimeout(2500);

  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const start = performance.now();
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('searchbox').waitFor();
  const firstPage = performance.now() - start;
  // The overview opens when the project is there.
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('dialog').waitFor();
  const project = performance.now() - start;
  const longestTask = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const read = (list: PerformanceObserverEntryList) =>
          resolve(Math.max(...list.getEntries().map(({ duration }) => duration)));
        new PerformanceObserver(read).observe({ type: 'longtask', buffered: true });
      }),
  );
  return { firstPage, project, longestTask };
}

/** How many times slower than this machine the phone of a new person is. */
const SLOWER_AT_FIRST = 6;
/** In milliseconds. After so long without a long task, the page is at rest. */
const REST = 1000;

async function newPhone(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_AT_FIRST });
  return page;
}

/** Opens the app for the first time on a device. All times are in milliseconds since the address was opened. */
async function startAnew(newPage: NewPage) {
  const page = await newPhone(newPage);
  await page.addInitScript(() => {
    const look = () => {
      const fields = [...document.querySelectorAll('input[type="search"]')];
      if (fields.some((field) => field.checkVisibility())) performance.mark('field');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByText('Gespeichert', { exact: true }).waitFor({ state: 'attached' });
  await page.waitForTimeout(2 * REST);
  return page.evaluate(async (pause) => {
    const tasks = await new Promise<PerformanceEntryList>((resolve) => {
      new PerformanceObserver((list) => resolve(list.getEntries())).observe({ type: 'longtask', buffered: true });
    });
    const [picture] = performance.getEntriesByName('first-contentful-paint');
    const [field] = performance.getEntriesByName('field');
    let rest = 0;
    for (const { startTime, duration } of tasks) {
      if (rest > field!.startTime && startTime > rest + pause) break;
      rest = startTime + duration;
    }
    return { picture: picture!.startTime, field: field!.startTime, rest };
  }, REST);
}

/** When the levels are open for somebody who presses their button at first sight, in ms since the address was opened. */
async function openLevelsAtOnce(newPage: NewPage): Promise<number> {
  const page = await newPhone(newPage);
  await page.addInitScript(() => {
    const press = () => {
      const button = [...document.querySelectorAll('button')].find(({ ariaLabel, textContent }) =>
        [ariaLabel, textContent].includes('Ebenen'),
      );
      if (button) button.click();
      else requestAnimationFrame(press);
    };
    const look = () => {
      if (document.querySelector('dialog[open]')) performance.mark('levels');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(press);
    requestAnimationFrame(look);
  });
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('dialog').waitFor();
  return page.evaluate(() => performance.getEntriesByName('levels')[0]!.startTime);
}

const measureFirst =
  (part: keyof Awaited<ReturnType<typeof startAnew>>): Measurement['run'] =>
  async (newPage) =>
    (await startAnew(newPage))[part];

type Part = keyof Awaited<ReturnType<typeof startOnPhone>>;

const measure =
  (part: Part, isFull: boolean): Measurement['run'] =>
  async (newPage) =>
    (await startOnPhone(newPage, isFull))[part];

export const START_MEASUREMENTS: readonly Measurement[] = [
  { name: 'first start: first picture', target: 500, run: measureFirst('picture') },
  { name: 'first start: search field in use', target: 500, run: measureFirst('field') },
  { name: 'first start: page at rest', target: 1500, run: measureFirst('rest') },
  { name: 'first start: levels open at first sight', target: 1500, run: openLevelsAtOnce },
  { name: 'phone: first page, empty project', target: 1000, run: measure('firstPage', false) },
  { name: 'phone: first page, full project', target: 1000, run: measure('firstPage', true) },
  { name: 'phone: longest task, full project', target: 500, run: measure('longestTask', true) },
  { name: 'phone: full project is there', target: 5000, run: measure('project', true) },
];
