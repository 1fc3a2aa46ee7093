import { onPageKept, onPageRestored } from '../../base/page-cache';
import { refuse } from '../../base/refuse';
import {
  type Job,
  type JobAnswer,
  type JobInput,
  type JobOutcome,
  type JobRequest,
  type JobResult,
  runJob,
} from './jobs';

interface WaitingJob {
  request: JobRequest;
  finish(outcome: JobOutcome | Promise<JobOutcome>): void;
}

let canWork = true;

/** A worker that hasn't answered after so many pauses of this length, in ms, never will. On a slow phone it takes seconds. */
const PATIENCE = { pauses: 10, length: 1000 } as const;

/** Runs jobs in a worker, or on this thread if there is none. */
function createRunner() {
  const waiting = new Map<number, WaitingJob>();
  let tickets = 0;
  /** Undefined before the first job, and where workers aren't available. */
  let worker: Worker | undefined;
  let isKept = false;

  const startWorker = (): Worker | undefined => {
    try {
      const started = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
      let isSilent = true;
      // Several pauses, since a page that was busy hears only after the first one what the worker has said.
      const listen = (pauses: number): void => {
        if (!isSilent || worker !== started) return;
        if (pauses === 0) takeOver();
        else setTimeout(listen, PATIENCE.length, pauses - 1);
      };
      setTimeout(listen, PATIENCE.length, PATIENCE.pauses - 1);
      started.onmessage = ({ data: { ticket, outcome } }: MessageEvent<JobAnswer>) => {
        isSilent = false;
        waiting.get(ticket)?.finish(outcome);
        waiting.delete(ticket);
      };
      started.onerror = takeOver;
      return started;
    } catch {
      canWork = false;
      return undefined;
    }
  };

  /** In pages opened from a file, the worker's failure to load is only reported now. */
  const takeOver = (): void => {
    canWork = false;
    worker?.terminate();
    worker = undefined;
    for (const { request, finish } of waiting.values()) finish(runJob(request.job, request.input));
    waiting.clear();
  };

  const begin = (jobs: Iterable<WaitingJob>): void => {
    if (isKept) return;
    worker ??= canWork ? startWorker() : undefined;
    if (!worker) takeOver();
    else for (const { request } of jobs) worker.postMessage(request);
  };

  onPageKept(() => {
    isKept = true;
    worker?.terminate();
    worker = undefined;
  });
  // Whether the worker has done them before it ended isn't known. Each job can be done twice.
  onPageRestored(() => {
    isKept = false;
    if (waiting.size > 0) begin(waiting.values());
  });

  return (job: Job, input: JobInput<Job>): Promise<JobOutcome> =>
    new Promise((finish) => {
      tickets += 1;
      const waitingJob = { request: { ticket: tickets, job, input }, finish };
      waiting.set(tickets, waitingJob);
      begin([waitingJob]);
    });
}

const saving = createRunner();
/** For what takes long in large projects: nobody waits for it, and saving doesn't either. */
const background = createRunner();
const BACKGROUND_JOBS: ReadonlySet<Job> = new Set(['listProjects', 'updateProjectRecord']);

/** Runs a job in one of the store's workers. Refuses with the code of its error. */
export async function runInWorker<J extends Job>(job: J, ...input: JobInput<J>): Promise<JobResult<J>> {
  const outcome = await (BACKGROUND_JOBS.has(job) ? background : saving)(job, input);
  return 'failure' in outcome ? refuse(outcome.failure) : (outcome.result as JobResult<J>);
}
