import { expect, it } from 'vitest';
import { workPerFrame } from './frame-times';

it('sums up the page’s tasks until each frame is committed', () => {
  const page = { pid: 1, tid: 1 };
  const browser = { pid: 2, tid: 2 };
  const events = [
    { name: 'thread_name', ts: 0, ...page, args: { name: 'CrRendererMain' } },
    { name: 'thread_name', ts: 0, ...browser, args: { name: 'CrBrowserMain' } },
    { name: 'RunTask', ts: 1000, dur: 2000, ...page },
    { name: 'RunTask', ts: 1000, dur: 90_000, ...browser },
    { name: 'Commit', ts: 9000, dur: 500, ...page },
    { name: 'RunTask', ts: 5000, dur: 5000, ...page },
    { name: 'RunTask', ts: 20_000, dur: 3000, ...page },
    { name: 'Commit', ts: 22_000, dur: 500, ...page },
    { name: 'RunTask', ts: 30_000, dur: 1000, ...page },
  ];
  expect(workPerFrame(events)).toEqual([7, 3]);
});
