import { useMediaQuery } from '../../ui/media-query';
import { useMapState } from '../state/map-context';

/** Whether things may move by themselves: the person can forbid it here, and for the whole device. */
export function useMotionAllowed(): boolean {
  const isReduced = useMediaQuery('(prefers-reduced-motion: reduce)');
  return useMapState((_state, { motion }) => motion) && !isReduced;
}
