import { useRef, useState } from 'react';

/** Runs one task at a time. A new task clears the failure of the last one. */
export function useTask() {
  const [state, setState] = useState<'idle' | 'busy' | 'failed'>('idle');
  const isRunning = useRef(false);
  const run = async (task: () => Promise<unknown>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setState('busy');
    const end = await task().then(
      () => 'idle' as const,
      () => 'failed' as const,
    );
    isRunning.current = false;
    setState(end);
  };
  return {
    isBusy: state === 'busy',
    hasFailed: state === 'failed',
    run: (task: () => Promise<unknown>) => void run(task),
  };
}
