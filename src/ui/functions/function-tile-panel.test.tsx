import { afterEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { createOperation } from '../../model/blocks/registry';
import type { BoardNode } from '../../model/board/types';
import type { BlockOperation, PlainRecord } from '../../model/graph/operation';
import { boardOf, connection, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import type { TilesViewProps } from '../tiles-view-props';
import { FunctionTilePanel } from './function-tile-panel';
import { runNodeBlock, useRunningBlock } from './run-node-block';

const machine = (
  id: string,
  type: string,
  params: PlainRecord = {},
  rest: Partial<BlockOperation> = {},
  fields: Partial<BoardNode> = {},
) => {
  const operation = createOperation(type);
  return element(id, { operation: { ...operation, params: { ...operation.params, ...params }, ...rest }, ...fields });
};

/** A panel in its card, as on the map. */
function Card({ id, props }: { id: string; props: TilesViewProps }) {
  const isBusy = useRunningBlock() !== undefined;
  return (
    <FunctionTilePanel
      node={props.board.nodes.find((node) => node.id === id)!}
      props={props}
      patch={(changes) => props.onPatch(id, changes)}
      run={(nodeId, action) => void runNodeBlock(props, nodeId, action)}
      busy={isBusy}
    />
  );
}

/** Shows the panel of the first element. */
function open(...nodes: BoardNode[]) {
  const studio = studioFor(boardOf('home', nodes));
  const { place } = studio.show((props) => <Card id={nodes[0]!.id} props={props} />);
  const operation = () => studio.getRoot().nodes[0]!.operation!;
  return { ...studio, place, operation, result: () => place.querySelector('output')?.textContent };
}

const button = (name: string) => page.getByRole('button', { name, exact: true });

test('a moment is shown as a local time', () => {
  const { result } = open(machine('water', 'repeat', {}, { outputs: { out: '2026-05-01T12:00:00.000Z' } }));
  expect(result()).toMatch(/^0[12]\.05\.2026, \d\d:\d\d$/);
});

describe('a calculation', () => {
  const params = { formula: 'x*y', x: 6, y: 7 };

  test('runs with the typed value, and clears its result when a value changes', async () => {
    const { place, result, operation } = open(machine('sum', 'calculate', params));
    await userEvent.fill(page.getByLabelText('Formel'), 'x+y');
    // Clicked without moving the focus, as some browsers and tools do.
    place.querySelector<HTMLButtonElement>('.main')!.click();
    await vi.waitFor(() => expect(result()).toBe('13'));

    await userEvent.fill(page.getByLabelText('y', { exact: true }), '8');
    await userEvent.tab();
    await vi.waitFor(() => expect(result()).toBeUndefined());
    expect(operation().params).toEqual({ formula: 'x+y', x: 6, y: 8 });
  });

  test.each(['x*1,5', 'x × ١٫٥'])('takes a formula as people write it: %s', async (formula) => {
    const { result } = open(machine('price', 'calculate', params));
    await userEvent.fill(page.getByLabelText('Formel'), formula);
    await button('Ausführen').click();
    await vi.waitFor(() => expect(result()).toBe('9'));
  });

  test.each([
    ['2x', {}, 'Zwischen „2“ und „x“ fehlt ein Rechenzeichen'],
    ['x^2', {}, 'Die Formel kennt „^“ nicht. Möglich sind + - * / und Klammern'],
    ['x/y', { y: 0 }, '„y“ ist 0, und durch null lässt sich nicht teilen'],
    ['x*preis', {}, 'Die Formel kennt „preis“ nicht. Möglich sind x, y'],
    ['x*y', { y: null }, 'Bei „y“ fehlt eine Zahl'],
  ])('says what is wrong with %s %o', async (formula, changes, sentence) => {
    const { result } = open(machine('price', 'calculate', { ...params, formula, ...changes }));
    await button('Ausführen').click();
    await vi.waitFor(() => expect(result()).toBe(sentence));
  });

  test('says at each place what is wrong there', async () => {
    const { result } = open(machine('price', 'calculate', { ...params, formula: '2x', y: null }));
    await button('Ausführen').click();
    await vi.waitFor(() => expect(result()).toBe('Bei „y“ fehlt eine Zahl'));
    await expect.element(page.getByRole('alert')).toHaveTextContent('Zwischen „2“ und „x“ fehlt ein Rechenzeichen');
  });

  test('a draft keeps the result of a run in the meantime', async () => {
    const { getRoot, commit, operation } = open(machine('loop', 'transform', { key: 'a' }));
    await userEvent.fill(page.getByRole('textbox'), 'b');
    const [node] = getRoot().nodes;
    commit({ ...getRoot(), nodes: [{ ...node!, operation: { ...node!.operation!, state: { kept: 1 }, runs: 4 } }] });
    await vi.waitFor(() => expect(operation().params.key).toBe('b'));
    expect(operation()).toMatchObject({ state: { kept: 1 }, runs: 4 });
  });

  test('describes what is missing, and opens the field for it', async () => {
    const { result, place } = open(machine('both', 'compare'));
    await button('Ausführen').click();
    await vi.waitFor(() => expect(result()).toBe('Zwei Eingänge verbinden'));
    expect(place.querySelector('.vx-mm-inputs form')).not.toBeNull();
  });
});

describe('a timer', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const hide = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  };

  test('is correct after the page was hidden, pauses meanwhile, and can be reset', async () => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    const { result, place } = open(machine('dough', 'timer', {}, { state: { elapsed: 59_999, started: null } }));
    const press = (index: number) =>
      place.querySelectorAll<HTMLButtonElement>('.vx-function-actions button')[index]!.click();
    /** `vi.waitFor` would advance the time. */
    const until = async (isTrue: () => boolean) => {
      while (!isTrue()) await new Promise(requestAnimationFrame);
    };
    expect(result()).toBe('0:59');
    press(0);
    await until(() => vi.getTimerCount() > 0);
    vi.advanceTimersByTime(2000);
    await until(() => result() === '1:01');

    hide(true);
    expect(vi.getTimerCount()).toBe(0);
    vi.advanceTimersByTime(10_000);
    hide(false);
    await until(() => result() === '1:11');

    press(1);
    await until(() => result() === '0:00');
  });
});

describe('a connection', () => {
  test('is created at the selected output, and changed when it is created again with the same label', async () => {
    const { place, getRoot } = open(machine('level', 'measure'), machine('rain', 'branch'));
    const connect = async (port: string) => {
      await page.getByLabelText('Verbinden').first().selectOptions('rain');
      await userEvent.fill(page.getByLabelText('Name'), ' weiter ');
      await page.getByLabelText('Ausgang').selectOptions(port);
      await button('Verbinden').click();
    };
    await page.getByText('Eingang über Verbindung').click();
    await connect('yes');
    const line = () => place.querySelector('.vx-mm-input-list')?.textContent;
    await vi.waitFor(() => expect(line()).toBe('rain → weiter Ja'));
    await connect('no');
    await vi.waitFor(() => expect(line()).toBe('rain → weiter Nein'));
    expect(getRoot().edges).toHaveLength(1);
  });

  test('that was begun isn’t begun in a copy of its order, which has the same elements', async () => {
    const nodes = [machine('level', 'measure')];
    const { show, openBoard } = studioFor(boardOf('home', nodes, { maps: [boardOf('copy', nodes)] }));
    show((props) => <Card id="level" props={props} />);
    await page.getByText('Eingang über Verbindung').click();
    const name = page.getByLabelText('Name');
    await userEvent.fill(name, 'weiter');
    openBoard('copy');
    await expect.element(name).toHaveValue('');
    openBoard('home');
    await expect.element(name).toHaveValue('weiter');
  });
});

describe('a file', () => {
  /** Simulates the choice in a file picker. */
  const pick = (content: string) => {
    (button('Lokale Datei').element() as HTMLElement).click();
    const picker = document.querySelector<HTMLInputElement>('body > input[type="file"]')!;
    const chosen = new DataTransfer();
    chosen.items.add(new File([content], 'zaehler.csv', { type: 'text/csv' }));
    picker.files = chosen.files;
    picker.dispatchEvent(new Event('change'));
  };

  test('becomes the text of its field, and is read as what it is', async () => {
    const { operation } = open(machine('meter', 'data-source', { content: 'alt' }));
    pick('Monat;kWh');
    await vi.waitFor(() => expect(operation().params).toEqual({ content: 'Monat;kWh', format: 'csv' }));
    await expect.element(page.getByRole('textbox')).toHaveValue('Monat;kWh');
  });

  test.each([40_001, 12_000])('of %i characters is too long for a block', async (size) => {
    const { operation } = open(machine('meter', 'data-source', { content: 'alt' }));
    pick('x'.repeat(size));
    await expect.element(page.getByRole('alert')).toHaveTextContent('Datei: höchstens 10.000 Zeichen');
    expect(operation().params.content).toBe('alt');
  });
});

test.each([
  ['data-source', { format: 'csv' }, '„Datei · JSON / CSV“ ist leer'],
  ['data-source', { content: 'Monat: Juli' }, '„Datei · JSON / CSV“ ist kein JSON'],
  ['data-source', { content: 'a;b\n1;2;3', format: 'csv' }, /gleich viele Spalten/],
  ['data-source', { content: 'a;"b\n1;2', format: 'csv' }, /fehlt zu einem Anführungszeichen/],
  ['goal', { value: 1, target: 0 }, 'Die Zahl bei „Zielwert“ passt hier nicht'],
  ['feedback', {}, 'Bei „Startwert“ fehlt eine Zahl'],
  ['recognize', {}, 'Eingang verbinden'],
])('the block %s with %o says which field is wrong', async (type, params, sentence) => {
  const { result } = open(machine('block', type, params));
  await button('Ausführen').click();
  await vi.waitFor(() => expect(result()).toMatch(sentence));
});

test('a table with more rows than a result may have is called too large, not wrong', async () => {
  const content = `Tag;Betrag${'\n1;2'.repeat(257)}`;
  const { result } = open(machine('bank', 'data-source', { content, format: 'csv' }));
  await button('Ausführen').click();
  await vi.waitFor(() => expect(result()).toBe('Das Ergebnis ist zu groß'));
});

test.each([
  ['transform', { mode: 'sum' }, '„Milch“ ist keine Liste'],
  ['transform', { mode: 'field', key: 'Preis' }, '„Milch“ hat kein Feld „Preis“'],
  ['transform', { mode: 'field' }, '„Feld“ ist leer'],
  ['data-source', { format: 'csv' }, '„Milch“ ist kein Text'],
])('%s with %o names the element or the field that it can’t use', async (type, params, sentence) => {
  const nodes = [machine('total', type, params), element('milk', { text: 'Milch' })];
  const studio = studioFor(boardOf('home', nodes, { edges: [connection('milk', 'total')] }));
  const { place } = studio.show((props) => <Card id="total" props={props} />);
  await button('Ausführen').click();
  await vi.waitFor(() => expect(place.querySelector('output')!.textContent).toBe(sentence));
});

test('the elements that a block has connected are called by their names', async () => {
  const nodes = [machine('bond', 'connect'), element('milk', { text: 'Milch' }), element('bread', { text: 'Brot' })];
  const edges = [connection('milk', 'bond'), connection('bread', 'bond')];
  const { place } = studioFor(boardOf('home', nodes, { edges })).show((props) => <Card id="bond" props={props} />);
  await button('Ausführen').click();
  await vi.waitFor(() => expect(place.querySelector('output')!.textContent).toBe('Milch ↔ Brot'));
  place.querySelector<HTMLElement>('.vx-function-result summary')!.click();
  await vi.waitFor(() => expect(place.querySelector('pre')!.textContent).toBe('Milch ↔ Brot'));
});

test('a block without a result can still be seen when a file is connected that is too long for it', async () => {
  const log = {
    id: 'log',
    name: 'log.txt',
    mime: 'text/plain',
    src: `data:text/plain;base64,${btoa('x'.repeat(10_001))}`,
  };
  const nodes = [
    machine('total', 'calculate', {}, { error: 'value-required' }),
    element('log', { kind: 'file', assetId: 'log' }),
  ];
  const studio = studioFor(boardOf('home', nodes, { edges: [connection('log', 'total')], assets: { log } }));
  const { place } = studio.show((props) => <Card id="total" props={props} />);
  expect(place.querySelector('output')?.textContent).toBe('Datei: höchstens 10.000 Zeichen');
});

test('a locked element shows its result, and nothing can be changed', async () => {
  const { place, result } = open(
    machine('trip', 'check', {}, { outputs: { out: true }, error: undefined }, { locked: true }),
    element('other'),
  );
  expect(result()).toBe('Ja');
  await page.getByText('Eingang über Verbindung').click();
  const controls = [...place.querySelectorAll('button, input, select')];
  expect(controls.length).toBeGreaterThan(5);
  expect(controls.filter((control) => !control.matches(':disabled'))).toEqual([]);
});
