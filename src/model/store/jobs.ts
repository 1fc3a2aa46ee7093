import { ModelError } from '../../base/refuse';
import { withConnection } from './databases';
import { addToJournal } from './journal';
import { listProjects } from './list-projects';
import { readWithoutFiles, takeNextFile } from './read-without-files';
import { updateProjectRecord } from './update-project-record';
import { writeProject } from './write-project';

/** Jobs that run in a worker, because large records would block the page. */
const JOBS = { addToJournal, listProjects, readWithoutFiles, takeNextFile, updateProjectRecord, writeProject };

type Jobs = typeof JOBS;
export type Job = keyof Jobs;
export type JobInput<J extends Job> = Parameters<Jobs[J]>;
export type JobResult<J extends Job> = Awaited<ReturnType<Jobs[J]>>;

export interface JobRequest {
  ticket: number;
  job: Job;
  input: JobInput<Job>;
}

export interface JobAnswer {
  ticket: number;
  outcome: JobOutcome;
}

/** Browsers differ in how they pass errors between threads, so only the code is sent: "storage" for those of the device. */
export type JobOutcome = { result: unknown } | { failure: string };

export async function runJob(job: Job, input: JobInput<Job>): Promise<JobOutcome> {
  const work = JOBS[job] as (...input: readonly unknown[]) => Promise<unknown>;
  try {
    return { result: await withConnection(() => work(...input)) };
  } catch (error) {
    return { failure: error instanceof ModelError ? error.message : 'storage' };
  }
}
