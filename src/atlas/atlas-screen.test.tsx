import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../ui/styles/index.css';
import { atlasCategoriesKey } from '../shell/catalogue/atlas-categories';
import { rest, startAt } from '../testing/history-steps';
import { show } from '../testing/show';
import { AtlasScreen } from './atlas-screen';
import type { AtlasScreenProps } from './screen-props';

beforeEach(async () => {
  localStorage.clear();
  await startAt('?map=packages');
});

const nothing = () => {};

function open(own: Partial<AtlasScreenProps> = {}) {
  const props: AtlasScreenProps = {
    page: 'packages',
    scope: 'garden',
    layout: 'grid',
    preview: false,
    query: '',
    onSearch: nothing,
    onNavigate: nothing,
    onInvalidPage: nothing,
    onCollect: nothing,
    onOrder: nothing,
    ...own,
  };
  return show(<AtlasScreen {...props} />);
}

const button = (name: string) => page.getByRole('button', { name, exact: true });

test('each step back closes one hit and leads the focus back to it', async () => {
  const onCollect = vi.fn();
  open({ onCollect });
  await button('Juvra').click();
  await button('Next element').click();
  await button('Next element').click();
  await button('Zivilrecht').click();
  await button('Zu Meine Elemente hinzufügen').click();
  expect(onCollect.mock.lastCall).toMatchObject([{ title: 'Zivilrecht' }]);
  expect(history.state.korvoAtlasStack).toEqual(['korvo:juvra', 'knowledge:civil']);

  await userEvent.keyboard('{Escape}');
  await rest();
  await expect.element(button('Zivilrecht')).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await rest();
  await expect.element(button('Juvra')).toHaveFocus();
  expect(document.querySelector('[data-atlas-detail]')).toBeNull();
  expect(new URL(location.href).searchParams.has('atlasItem')).toBe(false);
});

test('a preview leaves the history alone and sends nobody away', async () => {
  const onInvalidPage = vi.fn();
  const entries = history.length;
  open({ preview: true, onInvalidPage, page: 'word:xyz' });
  open({ preview: true });
  await button('Juvra').click();
  await rest();
  expect([history.length, document.querySelector('[data-atlas-detail]')]).toEqual([entries, null]);
  expect(onInvalidPage).not.toHaveBeenCalled();
  open({ onInvalidPage, page: 'word:xyz' });
  expect(onInvalidPage).toHaveBeenCalledOnce();
});

test('chosen words are stored at once, and a full storage is reported', async () => {
  await startAt('?map=categories');
  open({ page: 'categories' });
  await button('Kategorie hinzufügen').click();
  await button('Ordnung').click();
  expect(JSON.parse(localStorage.getItem(atlasCategoriesKey('garden'))!)).toEqual([{ word: 'Ordnung' }]);

  const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  await button('Sprache').click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await expect.element(button('Sprache')).toHaveAttribute('aria-pressed', 'true');
  setItem.mockRestore();
});
