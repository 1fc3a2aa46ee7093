import { showFocusRingForKeys } from '../focus-ring';
import { completeAddresses } from './complete-addresses';
import { correctTouches } from './correct-touches';
import { expectFourDigitYears } from './four-digit-years';
import { acceptTypedNumbers } from './typed-numbers';
import { scrollRowsByWheel } from './wheel-rows';

/** What holds on the whole of each page: for touches, keys, the mouse wheel and what people type. */
export function applyPageRules(): void {
  showFocusRingForKeys();
  correctTouches();
  scrollRowsByWheel();
  acceptTypedNumbers();
  completeAddresses();
  expectFourDigitYears();
}
