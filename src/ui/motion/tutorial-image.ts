import { resolveAssetUrl } from '../../shell/assets';

/** The picture that teaches a gesture. */
export const tutorialImageUrl = (gesture: 'swipe' | 'pinch'): string =>
  resolveAssetUrl(`/plexa/assets/rc1/${gesture}.webp`);
