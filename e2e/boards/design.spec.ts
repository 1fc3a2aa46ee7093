import { expect, test } from '@playwright/test';
import { fingerOn } from '../finger.ts';

test.use({ hasTouch: true });

test('a slider is dragged and undone with the keyboard; a crop is still there after a reload', async ({ page }) => {
  await page.goto('/pieces.html?part=elements');
  const panel = page.locator('#element-design');
  const corners = panel.getByRole('slider', { name: 'Ecken' });
  await corners.scrollIntoViewIfNeeded();
  const start = await corners.inputValue();
  const { x, y, width, height } = (await corners.boundingBox())!;
  const finger = await fingerOn(page);
  await finger.drag({ x: x + width / 4, y: y + height / 2 }, { x: width / 2, y: 0 });
  await expect(corners).not.toHaveValue(start);
  // On a busy machine a drag may be interrupted by pauses, and each pause ends an undo step.
  await expect(async () => {
    await page.keyboard.press('Control+z');
    expect(await corners.inputValue()).toBe(start);
  }).toPass();

  await panel.getByRole('button', { name: 'Zuschneiden' }).click();
  await panel.getByRole('slider', { name: 'Vergrößern' }).fill('2');
  const frame = (await panel.locator('.vx-crop-frame').boundingBox())!;
  await finger.drag({ x: frame.x + 200, y: frame.y + 150 }, { x: -80, y: -50 });
  await expect(panel.getByRole('slider', { name: '↔' })).not.toHaveValue('0.5');
  await panel.getByRole('button', { name: 'Übernehmen' }).click();
  const picture = panel.locator('.vx-design-element-preview .vx-cropped-image');
  const crop = await picture.getAttribute('data-image-crop');
  expect(crop).toContain('"zoom":2');

  await expect(page.locator('#sample [data-state]')).toHaveAttribute('data-state', 'saved');
  await page.reload();
  await expect(picture).toHaveAttribute('data-image-crop', crop!);
});
