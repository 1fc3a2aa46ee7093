import { resolveAssetUrl } from '../../shell/files/assets';

/** The picture for a gesture lesson. */
export const tutorialImageUrl = (gesture: 'swipe' | 'pinch'): string =>
  resolveAssetUrl(`/plexa/assets/rc1/${gesture}.webp`);
