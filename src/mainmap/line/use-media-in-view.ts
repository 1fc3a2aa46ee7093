import { type RefObject, useEffect } from 'react';
import { useMapState } from '../state/map-context';
import { isLineCompact } from './line-metrics';

/** The visible share from which a film plays. */
const ENOUGH = 0.6;

const mediaIn = (line: HTMLElement) => [...line.querySelectorAll<HTMLMediaElement>('video, audio')];

/** Plays films while they are visible, and pauses all media that aren't, also when the page is hidden. */
export function useMediaInView(line: RefObject<HTMLElement | null>): void {
  const isCompact = useMapState(isLineCompact);
  const card = useMapState(({ lineCard }) => lineCard);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another card brings other media
  useEffect(() => {
    const root = line.current;
    if (!root) return;
    const pause = () => {
      for (const player of mediaIn(root)) player.pause();
    };
    if (isCompact) return pause();
    const visibility = new IntersectionObserver(
      (entries) => {
        for (const { target, intersectionRatio } of entries) {
          const player = target as HTMLMediaElement;
          if (intersectionRatio < ENOUGH) player.pause();
          else if (player instanceof HTMLVideoElement && !document.hidden) void player.play().catch(() => {});
        }
      },
      { threshold: [0, ENOUGH, 1] },
    );
    const observeAll = () => {
      for (const player of mediaIn(root)) visibility.observe(player);
    };
    observeAll();
    // Players appear when their card, or their file, has been loaded.
    const arrivals = new MutationObserver(observeAll);
    arrivals.observe(root, { childList: true, subtree: true });
    window.addEventListener('blur', pause);
    document.addEventListener('visibilitychange', pause);
    return () => {
      visibility.disconnect();
      arrivals.disconnect();
      window.removeEventListener('blur', pause);
      document.removeEventListener('visibilitychange', pause);
      pause();
    };
  }, [line, isCompact, card]);
}
