import { keyboardHeight } from '../overlay/keyboard-height';

/**
 * Some browsers lay the keyboard over the page. Then `--keyboard` says how much of it is covered, so that sheets and panels
 * end above it, and the page has the attribute `data-keyboard`. What one writes stays in sight in the smaller sheet.
 */
export function keepRoomForKeyboard(signal: AbortSignal): void {
  const page = document.documentElement;
  const measure = () => {
    const height = keyboardHeight();
    page.style.setProperty('--keyboard', `${height}px`);
    page.toggleAttribute('data-keyboard', height > 0);
    if (height > 0) document.activeElement?.scrollIntoView({ block: 'nearest' });
  };
  measure();
  window.visualViewport?.addEventListener('resize', measure, { signal });
}
