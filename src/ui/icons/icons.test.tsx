import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { MOTIF_PATHS } from '../../content/drawings/motif-paths';
import { show } from '../../testing/show';
import { MapIcon } from './map-icon';
import { MotifActionButton, MotifIcon } from './motif-icon';
import { AgendaKindIcon, GlyphIcon, PlainSymbolIcon, SymbolIcon } from './system-icon';

test('an unknown motif shows the default drawing and keeps its name', () => {
  const { place } = show(<MotifIcon name="constructor" />);
  const drawing = place.querySelector('svg')!;
  const element = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
  element.innerHTML = MOTIF_PATHS.element;
  expect(drawing.innerHTML).toBe(element.innerHTML);
  expect(drawing).toHaveAttribute('data-symbol', 'constructor');
  expect(drawing).toHaveAttribute('class', 'vx-mm-motif');
});

test('an action is marked as pressed only while it is, and can be disabled', async () => {
  const onClick = vi.fn();
  const { update } = show(<MotifActionButton name="Drehen" motif="rotate" onClick={onClick} />);
  const button = page.getByRole('button', { name: 'Drehen' });
  await expect.element(button).not.toHaveAttribute('aria-pressed');
  update(<MotifActionButton name="Drehen" motif="rotate" onClick={onClick} active disabled />);
  await expect.element(button).toHaveAttribute('aria-pressed', 'true');
  (button.element() as HTMLElement).click();
  expect(onClick).not.toHaveBeenCalled();
});

test('system icons come from the current set, regardless of the requested path', () => {
  const { place } = show(
    <>
      <GlyphIcon kind="calendar" />
      <SymbolIcon name="messenger" />
      <PlainSymbolIcon src="/projects/order.webp" />
      <AgendaKindIcon kind="event" />
      <MapIcon map="collected-lines" />
      <MapIcon map="work-table" />
      <MapIcon map="constructor" />
    </>,
  );
  expect(Array.from(place.querySelectorAll('img'), (image) => new URL(image.src).pathname)).toEqual([
    '/plexa/assets/icons-574/calendar.jpg',
    '/plexa/assets/icons-574/messages.png',
    '/projects/order.webp',
    '/plexa/assets/icons-574/appointment.webp',
    '/plexa/assets/korvo-navigation/elements-posts.webp',
    '/plexa/assets/icons-574/structure.webp',
    '/plexa/assets/icons-574/structure.webp',
  ]);
});
