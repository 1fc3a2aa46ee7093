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
/** Nothing before the first job, and where a page can't have one. */
let worker: Worker | undefined;
let canWork = true;

/** Does a job of the store in its worker, or right here where there can be none. */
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

/** Pages opened from a file learn only now that their worker never came. */
function takeOver(): void {
  canWork = false;
  worker = undefined;
  for (const { request, finish } of waiting.values()) finish(runJob(request.job, request.input));
  waiting.clear();
}
