import { fork } from 'node:child_process';

/** A shell's numbers for programs that somebody has ended with Ctrl+C or `kill`. */
const ENDED = [0, 130, 143];
const END_SIGNALS = ['SIGHUP', 'SIGINT', 'SIGKILL', 'SIGTERM'];

/**
 * Runs a module of Node that tells with a message when it's ready, and starts it anew whenever it dies of itself after
 * that. Resolves with its exit code when somebody has ended it, or when it never got ready.
 */
export async function keepRunning(file, args, onReady) {
  for (let isFirst = true; ; isFirst = false) {
    const { code, signal, wasReady } = await run(file, args, isFirst ? onReady : () => {});
    if (!wasReady || ENDED.includes(code) || END_SIGNALS.includes(signal)) return code ?? 0;
    console.error(`\n${new Date().toISOString()} The server has died (${signal ?? `code ${code}`}). It starts anew.`);
  }
}

function run(file, args, onReady) {
  return new Promise((resolve) => {
    let wasReady = false;
    fork(file, args)
      .once('message', () => {
        wasReady = true;
        onReady();
      })
      .once('exit', (code, signal) => resolve({ code, signal, wasReady }));
  });
}
