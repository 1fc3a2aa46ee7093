import { describe, expect, test, vi } from 'vitest';
import { installAndroid } from '../../../platform/android/stand-in';
import { createOperation } from '../../model/blocks/registry';
import type { BoardNode } from '../../model/board/types';
import { boardOf, connection, element } from '../../testing/boards';
import { propsFor } from '../../testing/studio-for';
import type { TilesViewProps } from '../tiles-view-props';
import { runNodeBlock } from './run-node-block';

const machine = (id: string, type: string, fields: Partial<BoardNode> = {}) =>
  element(id, { operation: createOperation(type), ...fields });

function setUp(root = boardOf('home', [machine('a', 'export'), machine('b', 'measure')])) {
  const { props, getRoot, commit, setRoot, undo } = propsFor(root);
  const run = (id: string, own: Partial<TilesViewProps> = {}) => runNodeBlock({ ...props(), ...own }, id);
  const node = (id: string) => getRoot().nodes.find((other) => other.id === id);
  return { getRoot, commit, setRoot, undo, run, node };
}

/** Simulates a dialog of the device that stays open until it is answered. */
function exporting() {
  let end!: (failure?: unknown) => void;
  const outcome = { action: 'export', format: 'ruv-project', status: 'saved' } as const;
  const answer = new Promise<typeof outcome>((resolve, reject) => {
    end = (failure) => (failure ? reject(failure) : resolve(outcome));
  });
  return { onExport: () => answer, end };
}

describe('while a block waits for the device', () => {
  test('no other one runs, and its result is added to the current project', async () => {
    const { run, node, getRoot, commit } = setUp();
    const { onExport, end } = exporting();
    const exported = run('a', { onExport });
    await run('b');
    expect(node('b')!.operation!.error).toBeUndefined();
    commit({ ...getRoot(), title: 'Umbenannt' });
    end();
    await exported;
    expect(getRoot().title).toBe('Umbenannt');
    expect(node('a')!.operation!.outputs.out).toMatchObject({ status: 'saved' });
    await run('b');
    expect(node('b')!.operation!.error).toBe('value-required');
  });

  test.each([
    ['its element is removed', boardOf('home', [element('c')])],
    ['another project is opened', boardOf('other', [machine('a', 'export')])],
  ])('nothing is written when %s', async (_, next) => {
    const { run, setRoot, getRoot } = setUp();
    const { onExport, end } = exporting();
    const exported = run('a', { onExport });
    setRoot(next);
    end(new Error('export-cancelled'));
    await exported;
    expect(getRoot()).toBe(next);
  });
});

test.each([
  ['camera', new DOMException('', 'NotAllowedError'), 'capture-permission'],
  ['camera', new DOMException('', 'NotFoundError'), 'capture-unavailable'],
  ['camera', { name: 'OverconstrainedError' }, 'capture-unavailable'],
  ['camera', new Error('capture-cancelled'), undefined],
  ['share', new DOMException('', 'NotAllowedError'), 'share-unavailable'],
  ['share', new DOMException('', 'AbortError'), undefined],
])('the error of a %s block for %s', async (type, failure, code) => {
  const { run, node } = setUp(boardOf('home', [machine('a', type)]));
  const fail = () => Promise.reject(failure);
  await run('a', { onCapture: fail, onShare: fail });
  expect(node('a')!.operation!.error).toBe(code);
});

test('a photo and the result of the block that has taken it are taken back together', async () => {
  const { run, getRoot, commit, undo } = setUp(boardOf('home', [machine('a', 'camera')]));
  const before = getRoot().nodes;
  const onCapture = async () => {
    commit({ ...getRoot(), nodes: [...getRoot().nodes, element('photo')] });
    return { action: 'camera', element: 'photo', mime: 'image/png' } as const;
  };
  await run('a', { onCapture });
  expect(getRoot().nodes).toMatchObject([{ operation: { outputs: { out: { element: 'photo' } } } }, { id: 'photo' }]);
  undo();
  expect(getRoot().nodes).toEqual(before);
});

describe('a reminder', () => {
  test('uses the time from a connection and stores it in normal form', async () => {
    const android = installAndroid();
    vi.stubGlobal('__PLEXA_ANDROID__', true);
    const text = element('x', { customElement: true, body: '2031-03-09T08:15+01:00' });
    const { run, node } = setUp(
      boardOf('home', [machine('bins', 'reminder'), { ...text, id: 'plan' }], { edges: [connection('plan', 'bins')] }),
    );
    await run('bins');
    expect(node('bins')).toMatchObject({
      moment: '2031-03-09T07:15:00.000Z',
      start: '2031-03-09',
      reminderEnabled: true,
    });
    expect(node('bins')!.operation!.outputs.out).toBe('2031-03-09T07:15:00.000Z');
    expect(android.requests.at(-1)).toMatchObject({ type: 'reminder-plan', id: 'bins', scope: 'home' });
    vi.unstubAllGlobals();
    delete window.KorvoNative;
  });

  test('needs the app', async () => {
    const { run, node } = setUp(boardOf('home', [machine('bins', 'reminder')]));
    await run('bins');
    expect(node('bins')!.operation!.error).toBe('reminder-android');
  });
});
