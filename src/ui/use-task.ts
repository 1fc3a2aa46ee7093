import { useRef, useState } from 'react';

/**
 * For a button whose work takes a moment and may fail. Runs one task at a time. A new one clears the failure of the last.
 */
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
