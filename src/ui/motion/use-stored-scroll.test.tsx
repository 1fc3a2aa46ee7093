import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { followScroll } from './use-stored-scroll';

/** Some browsers hold the place themselves, but not in every layout: the page is tested without that. */
test.each([
  ['a page', 'position: absolute; inset: 0; overflow-y: auto; overflow-anchor: none'],
  ['the window', ''],
])('%s shows the same after turning, although more stands side by side then', async (_, style) => {
  await page.viewport(820, 1180);
  const place = document.createElement('main');
  place.style.cssText = style;
  place.innerHTML = `<header style="position: sticky; top: 0; height: 50px"></header>
    <ul style="display: grid; grid-template-columns: repeat(auto-fill, 400px); margin: 0; padding: 0">
      ${'<li style="height: 100px"></li>'.repeat(200)}
    </ul>`;
  document.body.append(place);
  const scroller = style ? place : document.scrollingElement!;
  const store = vi.fn();
  const end = followScroll(scroller, store);
  onTestFinished(async () => {
    end();
    place.remove();
    await page.viewport(412, 900);
  });
  const item = place.querySelectorAll('li')[100]!;
  const distance = () => Math.round(item.getBoundingClientRect().top);
  scroller.scrollTop += distance();
  const upright = Math.round(scroller.scrollTop);
  await vi.waitFor(() => expect(store).toHaveBeenCalledWith(upright));
  await page.viewport(1300, 820);
  await vi.waitFor(() => expect(distance()).toBe(0), 5000);
  expect(scroller.scrollTop).toBeLessThan(upright - 1000);
  await page.viewport(820, 1180);
  await vi.waitFor(() => expect(distance()).toBe(0), 5000);
});
