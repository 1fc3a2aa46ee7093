import { useState } from 'react';

/** Runs one request at a time and keeps the error of the last failed one. */
export function useRequest() {
  const [isRunning, setIsRunning] = useState(false);
  const [error, setError] = useState<unknown>();
  const run = async (request: () => Promise<unknown>) => {
    if (isRunning) return;
    setIsRunning(true);
    setError(undefined);
    try {
      await request();
    } catch (failure) {
      setError(failure);
    }
    setIsRunning(false);
  };
  return { isRunning, error, run };
}
