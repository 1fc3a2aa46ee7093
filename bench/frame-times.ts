import type { Page } from 'playwright';

/** Times in microseconds. */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  /** The CPU time of the thread, which excludes other programs. */
  tdur?: number;
  args?: { name?: string };
}

const CATEGORIES = ['devtools.timeline', 'disabled-by-default-devtools.timeline'];

/**
 * An estimate of how much slower a phone's processor is. Times are multiplied by it, since the browser's own throttling
 * would also include the load of other programs.
 */
const SLOWER = 4;

/**
 * The page's work per frame in milliseconds while `act` runs: events, scripts, styles, layout and paint. Rasterisation
 * isn't included, since many machines have no graphics card.
 */
export async function frameTimes(page: Page, act: () => Promise<unknown>): Promise<number[]> {
  return workPerFrame(await recordEvents(page, act)).map((work) => work * SLOWER);
}

/** The longest time in which the page can't answer a touch while `act` runs, in milliseconds. */
export async function longestTask(page: Page, act: () => Promise<unknown>): Promise<number> {
  const tasks = tasksOfPage(await recordEvents(page, act));
  return SLOWER * Math.max(...tasks.map(({ dur = 0, tdur = dur }) => tdur / 1000));
}

async function recordEvents(page: Page, act: () => Promise<unknown>): Promise<TraceEvent[]> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: CATEGORIES });
  await act();
  const trace = await browser.stopTracing();
  return JSON.parse(trace.toString()).traceEvents;
}

function eventsOfPage(events: readonly TraceEvent[]): TraceEvent[] {
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid}:${tid}`;
  const pages = new Set(
    events.filter((event) => event.name === 'thread_name' && event.args?.name === 'CrRendererMain').map(threadOf),
  );
  return events.filter((event) => pages.has(threadOf(event))).sort((a, b) => a.ts - b.ts);
}

const tasksOfPage = (events: readonly TraceEvent[]): TraceEvent[] =>
  eventsOfPage(events).filter(({ name }) => name === 'RunTask');

/** Sums up the tasks of the page's thread; a frame ends with the task that commits it. */
export function workPerFrame(events: readonly TraceEvent[]): number[] {
  const handovers = eventsOfPage(events).flatMap(({ name, ts }) => (name === 'Commit' ? ts : []));
  const frames: number[] = [];
  let work = 0;
  for (const { ts, dur = 0, tdur = dur } of tasksOfPage(events)) {
    work += tdur / 1000;
    if (handovers.some((handover) => handover >= ts && handover <= ts + dur)) {
      frames.push(work);
      work = 0;
    }
  }
  return frames;
}
