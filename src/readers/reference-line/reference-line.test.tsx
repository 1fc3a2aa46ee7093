import { useState } from 'react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { rest, startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { isAnythingOpen } from '../../ui/overlay/layers';
import type { ReferenceLineProps } from '../reader-props';
import { ReferenceLine } from './reference-line';

vi.mock('../pdf/pdf-viewer', () => ({
  PdfViewer: ({ title }: { title: string }) => (
    <div data-vx-pdf role="document" tabIndex={-1}>
      {title}
    </div>
  ),
}));

const onClose = vi.fn();

/** A page with a picture out of which the line opens. */
function Page(props: Partial<ReferenceLineProps>) {
  const [target, setTarget] = useState<Element>();
  const close = () => {
    onClose();
    setTarget(undefined);
  };
  return (
    <>
      <button type="button" onClick={({ currentTarget }) => setTarget(currentTarget)}>
        Bild
      </button>
      {target && <ReferenceLine id="stein-und-weg" target={target} {...props} onClose={close} />}
    </>
  );
}

const lines = () => [...document.querySelectorAll<HTMLElement>('[data-reference-line]')];
const content = () => document.querySelector<HTMLElement>('[data-reference-line] > .content')!;
const entries = () => history.state.korvoEntry.number as number;

async function open(props: Partial<ReferenceLineProps> = {}): Promise<void> {
  show(<Page {...props} />);
  await page.getByText('Bild').click();
  await vi.waitFor(() => expect(lines()).toHaveLength(1));
  await rest();
}

beforeEach(async () => {
  onClose.mockClear();
  localStorage.clear();
  await startAt();
});

test('the browser’s back closes a document, then folds the line onto its picture; later it stands where it stood', async () => {
  await open();
  content().scrollTop = 1200;
  await page.getByRole('button', { name: 'VELKAR' }).last().click();
  await expect.element(page.getByRole('document')).toBeVisible();
  await rest();
  expect(history.state).toMatchObject({ korvoReference: expect.any(String), korvoLineDocument: expect.any(String) });

  history.back();
  await vi.waitFor(() => expect(document.querySelector('[data-vx-pdf]')).toBeNull());
  expect(lines()).toHaveLength(1);
  history.back();
  await vi.waitFor(() => expect(lines()[0]?.dataset.folding).toBe('true'));
  await vi.waitFor(() => expect(lines()).toHaveLength(0));
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('Bild'));
  expect(onClose).toHaveBeenCalledOnce();

  await rest();
  await page.getByText('Bild').click();
  await vi.waitFor(() => expect(content().scrollTop).toBeGreaterThan(0));
});

test('a turned tablet shows the same clip, although covers and clips lie side by side then', async () => {
  onTestFinished(() => page.viewport(412, 900));
  await open();
  const clip = content().querySelector('video')!;
  const distance = () => clip.getBoundingClientRect().top - content().getBoundingClientRect().top;
  content().scrollTop += distance();
  const narrow = content().scrollTop;
  await vi.waitFor(() => expect(Object.values(localStorage)).toContain(String(narrow)));
  await page.viewport(1180, 820);
  await vi.waitFor(() => expect(distance()).toBeCloseTo(0, 0));
  expect(content().scrollTop).toBeLessThan(narrow - 100);
  await page.viewport(412, 900);
  await vi.waitFor(() => expect(content().scrollTop).toBeCloseTo(narrow, 0));
});

/** Two fingers beside each other that come together from 200 pixels. */
function pinchTo(distance: number): void {
  const line = lines()[0]!;
  const fingers = (apart: number) =>
    [-1, 1].map(
      (side) => new Touch({ identifier: side + 1, target: line, clientX: 200 + (side * apart) / 2, clientY: 300 }),
    );
  const send = (type: string, touches: Touch[]) =>
    line.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }));
  send('touchstart', fingers(200));
  send('touchmove', fingers(distance));
  send('touchend', fingers(distance).slice(1));
}

test('a pinch folds the line, one that stops early lets it spring back', async () => {
  await open();
  pinchTo(180);
  expect([lines()[0]!.style.transform, lines()[0]!.dataset.folding]).toEqual(['', undefined]);
  pinchTo(150);
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
});

test('Escape closes only the upper of two lines', async () => {
  await open({ id: 'ruv' });
  await page.getByRole('button', { name: 'Line öffnen · Stein und Weg' }).click();
  await vi.waitFor(() => expect(lines()).toHaveLength(2));
  await rest();
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(lines().map(({ dataset }) => dataset.referenceLine)).toEqual(['ruv']));
  expect(onClose).not.toHaveBeenCalled();
});

test('takes the packet, or the document that is open', async () => {
  const onTake = vi.fn();
  await open({ onTake, takeToOrder: true });
  await page.getByRole('button', { name: 'In Order öffnen · Stein und Weg' }).click();
  await page.getByRole('button', { name: 'TAMIREN' }).last().click();
  await page.getByRole('button', { name: 'Zu Meine Elemente hinzufügen · TAMIREN' }).click();
  expect(onTake.mock.calls).toEqual([['bib-packet:stein-und-weg'], ['atlas-volume:tamiren']]);
});

test('adds no step to the history when its caller has made one', async () => {
  const before = entries();
  await open({ atlasHistoryEntry: true, id: 'tutorial' });
  await expect.element(page.getByText('Viel Spaß mit Korvo Ruv!')).toBeInTheDocument();
  expect(entries()).toBe(before);
});

test('on a page of the elements it leaves the page in use', async () => {
  const place = document.body.appendChild(document.createElement('main'));
  place.className = 'kfw-surface';
  place.innerHTML = '<div data-current="true"><div class="korvo-map-page" data-map="elements"></div></div>';
  await open({ allowPlaneSwipe: true });
  expect(place.querySelector('[data-personal-line]')).not.toBeNull();
  expect([isAnythingOpen(), document.querySelector(':modal')]).toEqual([false, null]);
  await userEvent.keyboard('{Escape}');
  await vi.waitFor(() => expect(lines()).toHaveLength(0));
  place.remove();
});
