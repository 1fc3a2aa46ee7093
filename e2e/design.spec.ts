import { expect, test } from '@playwright/test';

test('a slider is dragged and undone with the keyboard; a crop is still there after a reload', async ({ page }) => {
  await page.goto('/pieces.html?part=elements');
  const panel = page.locator('#element-design');
  const corners = panel.getByRole('slider', { name: 'Ecken' });
  await corners.scrollIntoViewIfNeeded();
  const start = await corners.inputValue();
  const { x, y, width, height } = (await corners.boundingBox())!;
  await page.mouse.move(x + width / 4, y + height / 2);
  await page.mouse.down();
  for (let step = 0; step < 20; step++) await page.mouse.move(x + width * (0.25 + step / 40), y + height / 2);
  await page.mouse.up();
  await expect(corners).not.toHaveValue(start);
  // On a busy machine a drag may be interrupted by pauses, and each pause ends an undo step.
  await expect(async () => {
    await page.keyboard.press('Control+z');
    expect(await corners.inputValue()).toBe(start);
  }).toPass();

  await panel.getByRole('button', { name: 'Zuschneiden' }).click();
  await panel.getByRole('slider', { name: 'Vergrößern' }).fill('2');
  const frame = (await panel.locator('.vx-crop-frame').boundingBox())!;
  await page.mouse.move(frame.x + 200, frame.y + 150);
  await page.mouse.down();
  await page.mouse.move(frame.x + 120, frame.y + 100, { steps: 4 });
  await page.mouse.up();
  await expect(panel.getByRole('slider', { name: '↔' })).not.toHaveValue('0.5');
  await panel.getByRole('button', { name: 'Übernehmen' }).click();
  const picture = panel.locator('.vx-design-element-preview .vx-cropped-image');
  const crop = await picture.getAttribute('data-image-crop');
  expect(crop).toContain('"zoom":2');

  await expect(page.locator('#sample [data-state]')).toHaveAttribute('data-state', 'saved');
  await page.reload();
  await expect(picture).toHaveAttribute('data-image-crop', crop!);
});
