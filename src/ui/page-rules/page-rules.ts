import { showFocusRingForKeys } from '../focus-ring';
import { completeAddresses } from './complete-addresses';
import { leaveComposingKeys } from './composing-keys';
import { correctTouches } from './correct-touches';
import { expectFourDigitYears } from './four-digit-years';
import { ignoreRestingHand } from './resting-hand';
import { outliveTranslators } from './translated-texts';
import { acceptTypedNumbers } from './typed-numbers';
import { scrollRowsByWheel } from './wheel-rows';

/** What holds on the whole of each page: for touches, keys, the mouse wheel and what people type. */
export function applyPageRules(): void {
  // Before all others that listen to keys
  leaveComposingKeys();
  outliveTranslators();
  showFocusRingForKeys();
  ignoreRestingHand();
  correctTouches();
  scrollRowsByWheel();
  acceptTypedNumbers();
  completeAddresses();
  expectFourDigitYears();
}
