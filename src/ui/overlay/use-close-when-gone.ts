import { useEffect, useEffectEvent } from 'react';

/** Closes a screen when what it shows was deleted, perhaps in another window. */
export function useCloseWhenGone(isGone: boolean, onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isGone) close();
  }, [isGone]);
}
