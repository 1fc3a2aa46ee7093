/*
 * Tests the cards in a browser, mostly through the elements, attributes and styles they show.
 * `lay` mounts one element through `NodeCard` and plays the part of the board around it: a patch
 * from the card is merged into the node, and the card is drawn again. The tests then act on the
 * card and look at the page, the node or the events that got through. The locale is `de`, so
 * buttons are found by their German labels.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { createOperation } from '../../model/blocks/registry';
import { storedDates } from '../../model/board/stored-dates';
import type { BoardDocument, BoardNode, NodeKind } from '../../model/board/types';
import { readFileAsset } from '../../model/files/board-asset';
import { boardOf, element } from '../../testing/boards';
import { playTune } from '../../testing/sample-files';
import { show } from '../../testing/show';
import '../styles/index.css';
import { NodeCard } from './node-card';

/** The card after each change of its node. */
async function lay(kind: NodeKind, fields: Partial<BoardNode>, file?: File) {
  // The asset's id is fixed to `file`, and `assetId` has to match it. It's written after `fields`,
  // so a test can't set another one.
  let node: BoardNode = element('a', { ...fields, assetId: file ? 'file' : '' }, kind);
  const assets: BoardDocument['assets'] = file ? { file: { ...(await readFileAsset(file)), id: 'file' } } : {};
  // A press that reaches the surrounding box counts as one on the canvas, which the controls of a
  // card have to prevent.
  const onCanvas = vi.fn();
  // A function, because `node` is replaced by each patch and the card has to be built from the
  // current one.
  const draw = () => (
    <div className="k-node" style={{ width: 300, height: 200 }} onPointerDown={onCanvas}>
      <NodeCard
        node={node}
        board={boardOf('board', [node], { assets })}
        locale="de"
        selected
        dates={storedDates(node)}
        onPatch={(patch) => {
          node = { ...node, ...patch };
          update(draw());
        }}
      />
    </div>
  );
  const { place, update } = show(draw());
  // `node` is a function too, as a plain value would stay the one from before the patches.
  // Rendering null in `close` unmounts the card and runs its cleanups.
  return { place, onCanvas, node: () => node, close: () => update(null) };
}

test('a checkbox on a card changes the element without events for the canvas below', async () => {
  // The body mixes a marker without a space, an empty line and an item without a marker. The click
  // writes it in a tidy form: the marker gets its space, the empty line goes and `Milch` stays
  // unmarked.
  const list = await lay('list', { body: '[x]Brot\n\nMilch' });
  const bread = page.getByRole('button', { name: 'Brot' });
  await expect.element(bread).toHaveAttribute('aria-pressed', 'true');
  await bread.click();
  expect(list.node().body).toBe('[ ] Brot\nMilch');
  await expect.element(bread).toHaveAttribute('aria-pressed', 'false');
  expect(list.onCanvas).not.toHaveBeenCalled();

  // With both dates set, the card's `time` element carries the end.
  const task = await lay('task', { text: 'Miete', start: '2026-12-28', end: '2026-12-31' });
  expect(task.place.querySelector('time')).toHaveAttribute('datetime', '2026-12-31');
  await page.getByRole('button', { name: 'Erledigt' }).click();
  expect(task.node().status).toBe('done');
  expect(task.place.querySelector('s')).toHaveTextContent('Miete');
});

test('a function shows its result, or what it lacks', async () => {
  const operation = { ...createOperation('calculate'), outputs: { out: 42 } };
  const { place } = await lay('note', { text: 'Preis', operation });
  expect(place.querySelector('output')).toHaveTextContent('42');
  // The copied operation still has the output 42, so this also shows that the error takes its
  // place.
  const failed = await lay('note', { operation: { ...operation, error: 'two-inputs' } });
  expect(failed.place.querySelector('output')).toHaveTextContent('Zwei Eingänge verbinden');
});

test('a quote shows its further text too', async () => {
  const { place } = await lay('quote', { text: 'Das Meer war nie weg.', body: 'Ada' });
  expect(place.querySelector('blockquote')).toHaveTextContent('Das Meer war nie weg.');
  expect(place).toHaveTextContent('Ada');
});

test.each([
  ['https://gezeiten.example/cascais', 1],
  ['javascript:alert(1)', 0],
])('the unchecked address %s gives %i links', async (url, links) => {
  const { place } = await lay('link', { url });
  // Counts anchors with an `href`, which the script address must not get.
  expect(place.querySelectorAll('a[href]')).toHaveLength(links);
});

test('a shape refers to its gradient, whatever the id of its element', async () => {
  // The quote, bracket, space and backslash in the id could each break a `url(#…)` reference, so
  // the id in the fill is compared with that of the gradient.
  const { place } = await lay('shape', { id: 'a") b\\', gradient: true, shape: 'heart' });
  const [, id] = /#([^"]+)/.exec(place.querySelector('path')!.getAttribute('fill')!)!;
  expect(place.querySelector('linearGradient')!.id).toBe(id);
});

test('a file is saved under the name of its element, and an error shows a message', async () => {
  const { place } = await lay(
    'file',
    { text: 'Vertrag' },
    new File(['Miete'], 'Mietvertrag.txt', { type: 'text/plain' }),
  );
  // Saving goes through a click on an anchor. The first stub throws, like a download that is
  // refused; the second notes the file name and keeps the browser from saving anything.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {
    throw new Error('blocked');
  });
  const button = page.getByRole('button', { name: 'Herunterladen' });
  await button.click();
  await vi.waitFor(() => expect(place.querySelector('[role="alert"]')).toHaveTextContent('nicht geklappt'));
  // The button has to work again after the error, as the second try uses the same one.
  await expect.element(button).toBeEnabled();

  const saved: string[] = [];
  click.mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  await button.click();
  // The name comes from the element and the ending from the file, so it isn't `Mietvertrag.txt`.
  await vi.waitFor(() => expect(saved).toEqual(['Vertrag.txt']));
  // The alert element stays on the page; a successful try empties it.
  expect(place.querySelector('[role="alert"]')).toBeEmptyDOMElement();
  click.mockRestore();
});

test('a sound pauses when its card is hidden, and frees its file when the card closes', async () => {
  const { place, close } = await lay('audio', {}, playTune());
  // The tall block gives the page room to scroll, so that the card can leave the view.
  const below = document.body.appendChild(document.createElement('div'));
  below.style.height = '3000px';
  const player = place.querySelector('audio')!;
  // The file loads asynchronously, so the test waits for its duration before it presses play.
  await vi.waitFor(() => expect(player.duration).toBeCloseTo(6));
  await page.getByRole('button', { name: 'Abspielen' }).click();
  await vi.waitFor(() => expect(player.paused).toBe(false));
  below.scrollIntoView({ block: 'end' });
  await vi.waitFor(() => expect(player.paused).toBe(true));
  below.remove();
  close();
  // The reference outlives the card, so the missing `src` shows that the cleanup ran.
  expect(player).not.toHaveAttribute('src');
});

test('the controls of a sound have a ground of their own, since cards and pages may be dark', async () => {
  const { place } = await lay('audio', {}, playTune());
  // Without one, its colour has an alpha value.
  expect(getComputedStyle(place.querySelector('.k-player')!).backgroundColor).toMatch(/^rgb\(/);
});
