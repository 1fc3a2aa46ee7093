import { type JobAnswer, type JobRequest, runJob } from './jobs';

addEventListener('message', async ({ data: { ticket, job, input } }: MessageEvent<JobRequest>) => {
  const answer: JobAnswer = { ticket, outcome: await runJob(job, input) };
  postMessage(answer);
});
