import type { Page } from 'playwright';

/** Times in a trace are microseconds. */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  /** The part of it in which the thread really worked: other programs may keep the machine busy. */
  tdur?: number;
  args?: { name?: string };
}

const CATEGORIES = ['devtools.timeline', 'disabled-by-default-devtools.timeline'];

/**
 * The processor of a phone is about this much slower than ours. We reckon with it instead of having the browser slowed
 * down, which would count whatever else the machine is busy with.
 */
const SLOWER = 4;

/**
 * Milliseconds that the page itself works for each frame while `act` runs: events, scripts, styles, layout and paint.
 * How long the picture takes afterwards says little, since many machines draw without a graphics card.
 */
export async function frameTimes(page: Page, act: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: CATEGORIES });
  await act();
  const trace = await browser.stopTracing();
  return workPerFrame(JSON.parse(trace.toString()).traceEvents).map((work) => work * SLOWER);
}

/** Adds up the tasks of the page's thread; a frame ends with the task that hands it over. */
export function workPerFrame(events: readonly TraceEvent[]): number[] {
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid}:${tid}`;
  const pages = new Set(
    events.filter((event) => event.name === 'thread_name' && event.args?.name === 'CrRendererMain').map(threadOf),
  );
  const ofPage = events.filter((event) => pages.has(threadOf(event))).sort((a, b) => a.ts - b.ts);
  const handovers = ofPage.filter((event) => event.name === 'Commit').map((event) => event.ts);
  const frames: number[] = [];
  let work = 0;
  for (const { name, ts, dur = 0, tdur = dur } of ofPage) {
    if (name !== 'RunTask') continue;
    work += tdur / 1000;
    if (handovers.some((handover) => handover >= ts && handover <= ts + dur)) {
      frames.push(work);
      work = 0;
    }
  }
  return frames;
}
