import { completeAddresses } from './complete-addresses';
import { expectFourDigitYears } from './four-digit-years';
import { acceptTypedNumbers } from './typed-numbers';
import { scrollRowsByWheel } from './wheel-rows';

/** What holds on each page as well, for fields with values and for long rows. The first screen of the app has neither. */
export function applyFormRules(): void {
  scrollRowsByWheel();
  acceptTypedNumbers();
  completeAddresses();
  expectFourDigitYears();
}
