import { openProjectStore } from './databases';
import { type JobAnswer, type JobRequest, runJob } from './jobs';

addEventListener('message', async ({ data: { ticket, job, input } }: MessageEvent<JobRequest>) => {
  const answer: JobAnswer = { ticket, outcome: await runJob(job, input) };
  postMessage(answer);
});

// The page waits for this first answer, which belongs to no job: it tells that the worker has started and that the
// database answers here.
const tellReady = () => postMessage({ ticket: 0, outcome: { result: undefined } } satisfies JobAnswer);
openProjectStore().then(tellReady, tellReady);
