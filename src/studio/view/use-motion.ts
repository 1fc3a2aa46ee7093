import { useCallback, useState } from 'react';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { prefersReducedMotion } from '../../ui/media-query';

const MOTION_KEY = 'korvo_plexa_motion';

/** Whether animations are enabled: the person's choice, else the device's setting. */
export function useMotion(): [motion: boolean, setMotion: (motion: boolean) => void] {
  const [motion, setMotion] = useState(() => {
    const stored = readStoredText(MOTION_KEY);
    return stored === undefined ? !prefersReducedMotion() : stored === '1';
  });
  const onMotion = useCallback((next: boolean) => {
    setMotion(next);
    writeStoredText(MOTION_KEY, next ? '1' : '0');
  }, []);
  return [motion, onMotion];
}
