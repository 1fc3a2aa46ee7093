import { type RefObject, useEffect } from 'react';
import { useMapState } from '../state/map-context';
import { isLineCompact } from './line-metrics';

/** So much of a film has to be in sight for it to play. */
const ENOUGH = 0.6;

const mediaIn = (line: HTMLElement) => [...line.querySelectorAll<HTMLMediaElement>('video, audio')];

/** Films play while they can be seen; nothing plays on when it has left the view, or the page has. */
export function useMediaInView(line: RefObject<HTMLElement | null>): void {
  const isCompact = useMapState(isLineCompact);
  const card = useMapState(({ lineCard }) => lineCard);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another card brings other media
  useEffect(() => {
    const media = line.current ? mediaIn(line.current) : [];
    const pause = () => {
      for (const player of media) player.pause();
    };
    if (isCompact || media.length === 0) return pause();
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { target, intersectionRatio } of entries) {
          const player = target as HTMLMediaElement;
          if (intersectionRatio < ENOUGH) player.pause();
          else if (player instanceof HTMLVideoElement && !document.hidden) void player.play().catch(() => {});
        }
      },
      { threshold: [0, ENOUGH, 1] },
    );
    for (const player of media) observer.observe(player);
    window.addEventListener('blur', pause);
    document.addEventListener('visibilitychange', pause);
    return () => {
      observer.disconnect();
      window.removeEventListener('blur', pause);
      document.removeEventListener('visibilitychange', pause);
      pause();
    };
  }, [line, isCompact, card]);
}
