/*
 * Runs the element's design panel in a real browser against a small studio with one element, and
 * checks both what is shown and what ends up in the board. Each test opens the panel through the
 * same helper, acts on it by its German labels, and reads the element back from the studio.
 * Computed styles, layout sizes and pointer events matter here, which is why the stylesheet is
 * imported too.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import type { BoardNode } from '../../model/board/types';
import { renameNode } from '../../model/element/rename-node';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { DEFAULT_IMAGE_CROP, type ImageCrop } from '../../model/records/image-crop';
import { boardOf, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import '../styles/index.css';
import { ElementDesignSurface } from './element-design-surface';

/**
 * Embedded as a data URL, so it loads without a network. The crop tests depend on loading, because
 * the editor can't be applied before its frame is ready.
 */
const PICTURE = {
  id: 'p',
  name: 'p.gif',
  mime: 'image/gif',
  src: 'data:image/gif;base64,R0lGODlhAgABAIAAAP///wAAACwAAAAAAgABAAACAkQKADs=',
};

/**
 * Shows the panel for the board's first node, taken from the current props, so changes come back
 * into the panel. The node passed in only supplies the start state and the id. A new name is
 * applied to the board that getBoard returns when the name arrives, not to the one from the last
 * render.
 */
function open(node: BoardNode, onCrop?: (crop: ImageCrop) => void, flexible = true) {
  const studio = studioFor(boardOf('home', [node], { assets: { p: PICTURE } }));
  const { place, update } = studio.show((props) => (
    <ElementDesignSurface
      root={props.rootBoard}
      board={props.board}
      node={props.board.nodes[0]}
      flexible={flexible}
      tileScale={0.72}
      onPatch={(changes) => props.onPatch(node.id, changes)}
      onName={(name) => props.onChange(renameNode(props.getBoard(), { boardId: 'home', nodeId: node.id }, name))}
      onCrop={onCrop}
    />
  ));
  // A function, so that each expectation reads the element as it is at that moment.
  return { ...studio, place, update, node: () => studio.getRoot().nodes[0]! };
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const preview = (place: HTMLElement) => getComputedStyle(place.querySelector('.vx-design-element-preview')!);

test('a preset changes the element and its preview at once', async () => {
  const { place, node } = open(element('Dahlien'));
  await button('Nacht').click();
  expect(node()).toMatchObject(STYLE_PRESETS.night);
  expect(preview(place).backgroundColor).toBe('rgb(36, 44, 42)');
});

test('a slider updates continuously, and dragging it is one undo step', async () => {
  // The clock stands still, since a pause ends an undo step.
  vi.setSystemTime(Date.now());
  // Without fake timers, setSystemTime replaces only the date, so animation frames and waiting
  // still work. The real clock has to return, or later tests would run with a frozen one.
  onTestFinished(() => void vi.useRealTimers());
  const { place, node, undo } = open(element('Dahlien', { radius: 12 }));
  const slider = page.getByRole('slider', { name: 'Ecken' }).element() as HTMLInputElement;
  const move = async (value: number) => {
    slider.value = String(value);
    slider.dispatchEvent(new Event('input', { bubbles: true }));
    // Gives the panel a frame to show the value before the next one arrives.
    await new Promise(requestAnimationFrame);
  };
  for (const value of [16, 20, 24]) {
    await move(value);
    await vi.waitFor(() => expect(preview(place).borderRadius).toBe(`${value}px`));
  }
  // The last value arrives with input and change in direct succession, with no frame between them.
  // The board must hold 30 right afterwards, without waiting.
  slider.value = '30';
  slider.dispatchEvent(new Event('input', { bubbles: true }));
  slider.dispatchEvent(new Event('change', { bubbles: true }));
  expect(node().radius).toBe(30);
  undo();
  // One undo goes from 30 back to 12, past 16, 20 and 24, so the whole drag was a single step.
  expect(node().radius).toBe(12);
  await vi.waitFor(() => expect(slider.value).toBe('12'));
});

test('filling a transparent card makes it opaque, and unsupported colours are shown as white', async () => {
  const { node } = open(element('Dahlien', { fill: 'transparent', stroke: 'transparent' }));
  // The colour and the line style of the border share a label, and the colour comes first. A
  // colour input can only hold a hex colour, so 'transparent' needs a substitute.
  await expect.element(page.getByLabelText('Rand', { exact: true }).first()).toHaveValue('#ffffff');
  await button('Verlauf').click();
  expect(node()).toMatchObject({ gradient: true, fill: '#f5f1e8' });
  await button('Durchsichtig').click();
  expect(node()).toMatchObject({ gradient: false, fill: 'transparent' });
});

test('a cover can be removed, if there is one', async () => {
  const cover = { assetId: 'p', crop: DEFAULT_IMAGE_CROP };
  const { node } = open(element('Dahlien', { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, cover } }));
  await button('Titelbild entfernen').click();
  // toEqual ignores properties that are undefined, so a patch with cover: undefined counts as
  // having no cover.
  expect(node().elementPresentation).toEqual(DEFAULT_ELEMENT_PRESENTATION);
  await expect.element(button('Titelbild entfernen')).not.toBeInTheDocument();
});

test('a name being typed is saved when the panel closes', async () => {
  const { node, update } = open(element('Dahlien'));
  await userEvent.fill(page.getByLabelText('Name'), 'Dahlien teilen');
  // Takes the panel away while the name field is still being edited, without a blur or the Enter
  // key beforehand.
  update(null);
  expect(node().text).toBe('Dahlien teilen');
});

test('a locked element shows a message, and nothing can be changed', async () => {
  const { place } = open(element('Dahlien', { locked: true, assetId: 'p' }, 'image'), () => {});
  await expect.element(page.getByRole('status').first()).toHaveTextContent('geschützt');
  const controls = [...place.querySelectorAll('button, input, select')];
  // Guards the next check, which an empty list would pass as well.
  expect(controls.length).toBeGreaterThan(10);
  // The :disabled selector also matches controls inside a disabled fieldset, even if they have no
  // disabled attribute of their own.
  expect(controls.filter((control) => !control.matches(':disabled'))).toEqual([]);
});

test('a symbol is found by its name in the language of the page, in any case', async () => {
  const { node } = open(element('Dahlien'));
  await page.getByText('Symbole').click();
  await userEvent.fill(page.getByLabelText('Symbol suchen'), 'zEIT');
  await page.getByRole('radio', { name: 'Zeit', exact: true }).click();
  expect(node().elementPresentation).toMatchObject({ ...DEFAULT_ELEMENT_PRESENTATION, motif: 'time' });
});

test('a picture is rotated, moved by dragging and returned with its crop', async () => {
  const onCrop = vi.fn();
  const { place } = open(element('Foto', { assetId: 'p' }, 'image'), onCrop);
  await button('Zuschneiden').click();
  await button('2 × 1').click();
  const frame = place.querySelector<HTMLElement>('.vx-crop-frame')!;
  // At a scale of 0.72, a tile of 2 × 1 cells has the ratio 1.72 / 0.72, about 2.39. One digit of
  // precision allows a difference of just under 0.05.
  await vi.waitFor(() => expect(frame.clientWidth / frame.clientHeight).toBeCloseTo(1.72 / 0.72, 1));
  await expect.element(button('Übernehmen')).toBeEnabled();

  // Five turns are 450 degrees, which wrap round to the 90 expected below.
  for (let turn = 0; turn < 5; turn++) await button('Drehen').click();
  const shift = page.getByRole('slider', { name: '↕' });
  await userEvent.fill(shift, '0.2');
  // The browser knows no active pointer for a synthetic event, so the real method would throw.
  frame.setPointerCapture = () => {};
  const point = (type: string, clientY: number) =>
    frame.dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, clientX: 0, clientY }));
  // Dragging up by 900 pixels goes far beyond the picture, so the position stops at its limit of
  // 1. Cancelling the pointer must bring back the 0.2 from before the drag.
  point('pointerdown', 900);
  point('pointermove', 0);
  await expect.element(shift).toHaveValue('1');
  point('pointercancel', 0);
  await expect.element(shift).toHaveValue('0.2');
  await button('Übernehmen').click();
  expect(onCrop).toHaveBeenCalledWith(
    { x: 0.5, y: 0.2, zoom: 1, rotation: 90, flip: false, fit: 'cover' },
    { cols: 2, rows: 1 },
  );
});

test('a large tile is cropped in its own shape and keeps its size, also where that can’t be chosen', async () => {
  const onCrop = vi.fn();
  const span = { cols: 2, rows: 1 };
  const elementPresentation = { ...DEFAULT_ELEMENT_PRESENTATION, span };
  // The last argument turns off the choice of size, so the 2 × 1 can only come from the element
  // itself.
  const { place } = open(element('Foto', { assetId: 'p', elementPresentation }, 'image'), onCrop, false);
  await button('Zuschneiden').click();
  const frame = place.querySelector<HTMLElement>('.vx-crop-frame')!;
  await vi.waitFor(() => expect(frame.clientWidth / frame.clientHeight).toBeCloseTo(1.72 / 0.72, 1));
  await button('Übernehmen').click();
  expect(onCrop).toHaveBeenCalledWith(expect.anything(), span);
});

test('the page of a line comes back when it’s shown again, also after its panel was closed', async () => {
  const { update, node } = open(element('Dahlien'));
  const toggle = () => page.getByText('Eigene Seite zeigen').click();
  // The default is evaluated on each call, so heading() reads the current element of the first
  // studio.
  const heading = (shown = node()) => shown.elementPresentation?.lineWebsite?.sections[0]?.title;
  await page.getByText('Website der Line').click();
  await toggle();
  await page.getByLabelText('Überschrift').fill('Im Juli');
  await vi.waitFor(() => expect(heading()).toBe('Im Juli'));
  await toggle();
  expect(heading()).toBeUndefined();

  update(null);
  // Starts a second studio with the element as it is now, without its page. The heading expected
  // below therefore can't come from the element's lineWebsite.
  const again = open(node());
  await page.getByText('Website der Line').click();
  await toggle();
  // The second studio's node is passed in, since node still belongs to the first.
  expect(heading(again.node())).toBe('Im Juli');
});

test('a trembling finger chooses a part of the page, and only a drag moves it', async () => {
  const { place, node } = open(element('Dahlien'));
  await page.getByText('Website der Line').click();
  await page.getByText('Eigene Seite zeigen').click();
  // Looked up again for each use, in case a render has replaced the element.
  const part = () => place.querySelector<HTMLElement>('.vx-page-preview [role="button"]')!;
  await vi.waitFor(() => expect(part()).not.toBeNull());
  const top = () => node().elementPresentation!.lineWebsite!.sections[0]!.y;
  const before = top();
  part().setPointerCapture = () => {};
  const drag = (way: number) => {
    // Object.entries keeps the order of these keys, so the events run down, move, up.
    for (const [type, clientY] of Object.entries({ pointerdown: 0, pointermove: way, pointerup: way })) {
      part().dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, pointerType: 'touch', clientY }));
    }
  };
  // A movement of 12 pixels still counts as a tap and must leave the part in place, while 32
  // pixels count as a drag.
  drag(12);
  expect(top()).toBe(before);
  drag(32);
  await vi.waitFor(() => expect(top()).toBeGreaterThan(before));
});
