import type { Page } from '@playwright/test';

/**
 * Presses the device's back button. Returns whether the page had something to close, after the step in the browser's
 * history that this takes: until then another press would be ignored.
 */
export const pressBack = (page: Page): Promise<boolean> =>
  page.evaluate(async () => {
    const arrived = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }));
    const detail = { handled: false };
    window.dispatchEvent(new CustomEvent('plexa-back', { detail }));
    if (detail.handled) await arrived;
    return detail.handled;
  });
