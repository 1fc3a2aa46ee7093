import { showFocusRingForKeys } from '../focus-ring';
import { leaveComposingKeys } from './composing-keys';
import { correctTouches } from './correct-touches';
import { ignoreRestingHand } from './resting-hand';
import { outliveTranslators } from './translated-texts';

/** What holds on the whole of each page from its first moment on: for touches, keys and translators. */
export function applyPageRules(): void {
  // Before all others that listen to keys
  leaveComposingKeys();
  outliveTranslators();
  showFocusRingForKeys();
  ignoreRestingHand();
  correctTouches();
}
