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

const waiting = new Map<number, WaitingJob>();
let tickets = 0;
/** Undefined before the first job, and where workers aren't available. */
let worker: Worker | undefined;
let canWork = true;

/** Runs a job in the store's worker, or on this thread if there is none. */
export async function runInWorker<J extends Job>(job: J, ...input: JobInput<J>): Promise<JobResult<J>> {
  worker ??= canWork ? startWorker() : undefined;
  const outcome = await (worker ? ask(worker, job, input) : runJob(job, input));
  return 'failure' in outcome ? refuse(outcome.failure) : (outcome.result as JobResult<J>);
}

function ask(worker: Worker, job: Job, input: JobInput<Job>): Promise<JobOutcome> {
  return new Promise((finish) => {
    tickets += 1;
    const request = { ticket: tickets, job, input };
    worker.postMessage(request);
    waiting.set(tickets, { request, finish });
  });
}

function startWorker(): Worker | undefined {
  try {
    const started = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
    started.onmessage = ({ data: { ticket, outcome } }: MessageEvent<JobAnswer>) => {
      waiting.get(ticket)?.finish(outcome);
      waiting.delete(ticket);
    };
    started.onerror = takeOver;
    return started;
  } catch {
    canWork = false;
    return undefined;
  }
}

/** In pages opened from a file, the worker's failure to load is only reported now. */
function takeOver(): void {
  canWork = false;
  worker = undefined;
  for (const { request, finish } of waiting.values()) finish(runJob(request.job, request.input));
  waiting.clear();
}
