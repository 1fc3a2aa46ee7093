import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { boardOf } from '../../testing/boards';
import { showKeyboard } from '../../testing/keyboard';
import { show } from '../../testing/show';
import { FormFoot } from '../../ui/fields/form-foot';
import { closeNotices, showNotice } from '../../ui/notices/notices';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import { Sheet } from '../../ui/overlay/sheet';
import { createStudioStore } from '../core/store';
import { NoticeLine } from './notice-line';

afterEach(() => closeNotices(() => true));

test('a notice is added to an existing live region, and answering it by keyboard restores the focus', async () => {
  const { place } = show(
    <>
      <button type="button">Weiter</button>
      <NoticeLine store={createStudioStore(boardOf('home', []))} onSave={async () => {}} />
    </>,
  );
  const region = place.querySelector('[aria-live]');
  expect(region).toBeEmptyDOMElement();
  const run = vi.fn();
  showNotice({ text: 'Entfernt.', action: { label: 'Rückgängig', run } });
  await expect.element(page.getByText('Entfernt.')).toBeVisible();
  expect(region).toHaveTextContent('Entfernt.');

  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  expect(run).toHaveBeenCalledOnce();
  expect(region).toBeEmptyDOMElement();
  await expect.element(page.getByRole('button', { name: 'Weiter' })).toHaveFocus();
});

test('a notice stands above the keyboard, also when that comes later', async () => {
  show(<NoticeLine store={createStudioStore(boardOf('home', []))} onSave={async () => {}} />);
  showNotice({ text: 'Das Feld ist voll.' });
  const notice = page.getByText('Das Feld ist voll.');
  await expect.element(notice).toBeVisible();
  const free = showKeyboard(350);
  expect(notice.element().getBoundingClientRect().bottom).toBeLessThan(free);
});

const tall = <div style={{ height: 3000 }} />;

test.each([
  ['sheet', { long: true, footer: <button type="button">Übernehmen</button>, children: tall }],
  [
    'form',
    {
      children: (
        <form className="k-form">
          {tall}
          <FormFoot save="Speichern" onBack={vi.fn()} />
        </form>
      ),
    },
  ],
])('a notice covers neither the header nor the footer of a %s that fills the screen', async (_, content) => {
  show(
    <>
      <Sheet open title="Werkzeuge" closeLabel="Schließen" onClose={vi.fn()} {...content} />
      <NoticeLine store={createStudioStore(boardOf('home', []))} onSave={async () => {}} />
    </>,
  );
  showNotice({ text: 'Element hinzugefügt.' });
  const box = (element: Element) => element.getBoundingClientRect();
  const notice = page.getByText('Element hinzugefügt.');
  await expect.element(notice).toBeVisible();
  await vi.waitFor(() => expect(document.querySelector('[data-place]')).toContainElement(notice.element()));
  const sheet = document.querySelector('.k-sheet')!;
  await vi.waitFor(() => {
    const { top, bottom } = box(notice.element());
    expect(top).toBeGreaterThan(box(sheet.querySelector('header')!).bottom);
    expect(bottom).toBeLessThan(box(sheet.querySelector('footer')!).top);
  });
});

test.each([
  ['foot', () => ({ x: 0, y: innerHeight })],
  ['top', () => ({ x: 0, y: 0 })],
])('a notice leaves every item of a menu at the %s of the screen free', async (_, anchor) => {
  await page.viewport(375, 667);
  const items = ['Bearbeiten', 'Merken', 'Archivieren'];
  show(
    <>
      <Menu open label="Mehr" anchor={anchor} onClose={vi.fn()}>
        {items.map((item) => (
          <MenuItem key={item} onSelect={vi.fn()}>
            {item}
          </MenuItem>
        ))}
      </Menu>
      <NoticeLine store={createStudioStore(boardOf('home', []))} onSave={async () => {}} />
    </>,
  );
  showNotice({ text: 'Gespeichert', more: 'Beim nächsten Mal geht es schneller.' });
  // The rest of the page is inert: the notice moves into the menu.
  await vi.waitFor(() => expect(document.querySelector('.k-menu')).toHaveTextContent('Gespeichert'));
  await vi.waitFor(() => {
    for (const name of items) {
      const item = page.getByRole('menuitem', { name }).element();
      const { left, top, width, height } = item.getBoundingClientRect();
      expect(document.elementFromPoint(left + width / 2, top + height / 2)).toBe(item);
    }
  });
});
