import { completeAddresses } from './fields/complete-addresses';
import { expectFourDigitYears } from './fields/four-digit-years';
import { acceptTypedNumbers } from './fields/typed-numbers';
import { showFocusRingForKeys } from './focus-ring';
import { correctTouches } from './gestures/correct-touches';
import { scrollRowsByWheel } from './gestures/wheel-rows';

/** What holds on the whole of each page: for touches, keys, the mouse wheel and what people type. */
export function applyPageRules(): void {
  showFocusRingForKeys();
  correctTouches();
  scrollRowsByWheel();
  acceptTypedNumbers();
  completeAddresses();
  expectFourDigitYears();
}
