import type { Page } from '@playwright/test';
import type { Place } from './finger.ts';

export async function dragMouse(page: Page, from: Place, to: Place): Promise<void> {
  await page.mouse.move(from.x, from.y);
  // Together, since a pause before the first movement would hold what is pressed.
  await Promise.all([page.mouse.down(), page.mouse.move(to.x, to.y, { steps: 6 })]);
  await page.mouse.up();
}
