import { useEffect, useEffectEvent } from 'react';

/** Calls back when the window has another size, as after turning a tablet. */
export function useResize(onResize: () => void): void {
  const latest = useEffectEvent(onResize);
  useEffect(() => {
    const follow = () => latest();
    window.addEventListener('resize', follow);
    return () => window.removeEventListener('resize', follow);
  }, []);
}
