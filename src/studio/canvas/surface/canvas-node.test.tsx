import { expect, test } from 'vitest';
import { createOperation } from '../../../model/blocks/registry';
import type { DatedNode } from '../../../model/board/stored-dates';
import type { BoardDocument, BoardNode, NodeKind } from '../../../model/board/types';
import { setStandardRecord } from '../../../model/element/standard-record';
import type { StandardRecord } from '../../../model/records/standard-record';
import { boardOf, connection, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import '../../../ui/styles/index.css';
import { createStudio } from '../../core/studio';
import { StudioContext } from '../../view/studio-context';
import '../canvas.css';
import { CanvasNode } from './canvas-node';

/** A card on the free canvas. */
function lay(fields: Partial<BoardNode>, kind: NodeKind = 'note', standard?: Partial<StandardRecord>) {
  const node = element('a', { w: 240, h: 187, ...fields }, kind);
  const board = boardOf('root', [node]);
  return draw(node, standard ? setStandardRecord(board, { boardId: 'root', nodeId: 'a' }, standard) : board).place;
}

function draw(node: DatedNode, board: BoardDocument) {
  const studio = createStudio();
  studio.store.setRoot(board);
  const { place } = show(
    <StudioContext value={{ studio, onImport: () => {}, onFullscreen: () => {}, motion: false, onMotion: () => {} }}>
      <div className="vx-viewport vx-mode-select">
        <CanvasNode node={node} files={board} background="dots" isSelected={false} isStart={false} isDimmed={false} />
      </div>
    </StudioContext>,
  );
  return { place, store: studio.store };
}

test('the cards of an invoice, its sum and the day on which it is due are told apart, also by ear', () => {
  const moment = new Date('2027-03-12T08:15').toISOString();
  const cards = [{}, { body: '119,00 € · aus der Datei gelesen' }, { start: '2027-03-12', moment }].map((fields) =>
    lay({ text: 'Rechnung 88', ...fields }),
  );
  expect(cards.map((place) => place.querySelector('.vx-node')!.getAttribute('aria-label')!)).toEqual([
    'Rechnung 88',
    expect.stringMatching(/^Rechnung 88 · 119,00\s€$/),
    expect.stringMatching(/^Rechnung 88 · 12\. März (2027 )?08:15$/),
  ]);
  expect(cards[2]!.querySelector('time')).toHaveTextContent('08:15');
});

test('cards say how to reach somebody, what something costs and where it is', () => {
  const saying = (standard: Partial<StandardRecord>) => {
    const place = lay({ text: 'Weiß' }, 'note', standard);
    expect(place.querySelector('.vx-node')!.getAttribute('aria-label')).toContain(
      place.querySelector('p')!.textContent,
    );
    return place.querySelector('p')!.textContent;
  };
  expect(saying({ contact: { phone: '0151 2345678' } })).toBe('0151 2345678');
  expect(saying({ finance: { amount: 81, currency: 'EUR', direction: 'expense' } })).toMatch(/^Ausgabe 81,00\s€$/);
  expect(saying({ finance: { budget: 200, currency: 'EUR' } })).toMatch(/200,00\s€$/);
  expect(saying({ place: { address: 'Lindenstraße 5' } })).toBe('Lindenstraße 5');
});

test('the result of a function block is out of date as soon as what is connected with it changes', async () => {
  const block = element('a', { operation: { ...createOperation('dependency'), outputs: { out: false } } });
  const boardWith = (status: BoardNode['status']) =>
    boardOf('root', [block, element('b', { status }, 'task')], { edges: [connection('b', 'a')] });
  const { place, store } = draw(block, boardWith('open'));
  expect(place.querySelector('.vx-function-controls')!.textContent).toBe('Nein');
  store.setRoot(boardWith('done'));
  await expect.poll(() => place.textContent).toContain('Nicht mehr aktuell');
});

const LONG = 'Tomaten in den großen Kübel, davor Kapuzinerkresse. Im Herbst Astern und Erika. '.repeat(5);

test.each<[string, NodeKind, Partial<BoardNode>, string]>([
  ['the text of a note', 'note', { text: 'Ideen für den Balkon', body: LONG }, '.vx-card-text'],
  ['the text of a task', 'task', { text: 'Gießen', body: LONG, end: '2027-01-03' }, '.vx-card-text'],
  ['a program', 'code', { text: LONG.replaceAll(' ', '\n') }, '.vx-card-text'],
  ['a long name', 'note', { text: LONG }, 'b'],
])('%s ends with a whole line on its card', async (_, kind, fields, words) => {
  const place = lay(fields, kind);
  const text = place.querySelector<HTMLElement>(words)!;
  const lines = () => {
    const { lineHeight, clipPath } = getComputedStyle(text);
    const [, cut = 0] = /inset\(0px 0px ([\d.]+)px/.exec(clipPath) ?? [];
    return (text.getBoundingClientRect().height - Number(cut)) / Number.parseFloat(lineHeight);
  };
  await expect.poll(() => Math.abs(lines() - Math.round(lines()))).toBeLessThan(0.02);
  expect(lines()).toBeGreaterThan(1);
  expect(text.scrollHeight).toBeGreaterThan(text.clientHeight);
  expect(text.getBoundingClientRect().bottom).toBeLessThanOrEqual(
    place.querySelector('.vx-node')!.getBoundingClientRect().bottom,
  );
});

test.each([
  ['W'.repeat(9000), 'none'],
  [LONG, 'auto'],
])('a card doesn’t keep the page waiting for its text: %.20s…', (body, kerning) => {
  const text = lay({ text: 'Notiz', body }).querySelector('.vx-card-text')!;
  // With it, the browser needs seconds to break such a word into lines.
  expect(getComputedStyle(text).fontKerning).toBe(kerning);
});

test('no finger reaches what a card is too low to show of its list', async () => {
  const items = ['Ausweis', 'Sonnenhut', 'Badesachen', 'Ladegerät', 'Seife', 'Salz', 'Brot'];
  const place = lay({ text: 'Einpacken', body: items.join('\n'), h: 160 }, 'list');
  const { left, top, width, height } = place.querySelector('.vx-node')!.getBoundingClientRect();
  const reached = () => {
    const found = new Set<string>();
    for (let x = 1; x < width; x += 4) {
      for (let y = 1; y < height; y += 4) {
        const item = document.elementFromPoint(left + x, top + y)?.closest('.vx-checklist button');
        if (item) found.add(item.textContent);
      }
    }
    return [...found];
  };
  await expect.poll(reached).toEqual(items.slice(0, 2));
});
