import { afterEach, describe, expect, it, vi } from 'vitest';
import { loadSession } from '../../shell/server/session';
import {
  connectionStatusLabel,
  type LineConnection,
  type LineMessage,
  mergeMessages,
  messengerUrl,
  sendMessage,
} from './contacts';
import { messengerHistoryStep, selectedThreadId } from './selection';

const A = '11111111-aaaa-4aaa-8aaa-111111111111';
const B = '22222222-BBBB-1bbb-8bbb-222222222222';
const APP = 'https://korvo.example/plexa/app?map=line-messenger';

afterEach(() => vi.unstubAllGlobals());

it('sends nothing when the other side of the connection has signed in on the device', async () => {
  let id = 'ada';
  const sent: unknown[] = [];
  vi.stubGlobal('location', new URL(APP));
  vi.stubGlobal('fetch', async (_: URL, { method, body }: RequestInit) => {
    if (method === 'POST') sent.push(body);
    return Response.json({ authenticated: true, id });
  });
  await loadSession();
  id = 'tom';
  await expect(sendMessage(A, B, 'Hallo Tom')).rejects.toThrow('account');
  expect(sent).toEqual([]);
});

it('merges messages once each, in order, the newer state first', () => {
  const message = (id: string, minute: number, body = id): LineMessage => {
    return { id, body, created_at: `2026-12-01T10:0${minute}:00Z`, own: true };
  };
  const merged = mergeMessages([message('b', 2), message('a', 1)], [message('c', 2), message('a', 1, 'neu')]);
  expect(merged.map(({ body }) => body)).toEqual(['neu', 'b', 'c']);
});

it('writes addresses of the messenger', () => {
  expect(messengerUrl('lines', { connection: 'x', returnTo: '/lines/a' })).toBe(
    '/messenger?view=lines&return_to=%2Flines%2Fa',
  );
  expect(messengerUrl('lines', { connection: B })).toBe(`/messenger?connection=${B}`);
  expect(messengerUrl('direct', { peer: 'AB' })).toBe('/messenger');
});

it.each([
  ['pending', 'incoming', 'pendingIn'],
  ['pending', 'outgoing', 'sent'],
  ['accepted', 'incoming', 'accepted'],
] as const)('%s and %s is called "%s"', (status, direction, label) => {
  expect(connectionStatusLabel({ status, direction } as LineConnection)).toBe(label);
});

describe('the open thread in the history', () => {
  it('is named by the address', () => {
    expect(selectedThreadId(`${APP}&connection=${B}`, 'workspace')).toBe(B);
    expect(selectedThreadId(`${APP}&connection=x`, 'workspace')).toBeUndefined();
  });

  it('opens with an entry of its own, and closes by a step back', () => {
    const opened = messengerHistoryStep(APP, { other: 1 }, 'workspace', A);
    expect(opened).toEqual({
      how: 'push',
      url: `${APP}&connection=${A}`,
      state: { other: 1, korvoMessengerThread: `workspace:${A}` },
    });
    if (opened.how === 'back') return;
    const turned = messengerHistoryStep(opened.url, opened.state, 'workspace', B);
    expect(turned).toMatchObject({ how: 'replace', state: { korvoMessengerThread: `workspace:${B}` } });
    expect(messengerHistoryStep(opened.url, opened.state, 'workspace')).toEqual({ how: 'back' });
  });

  it('that came with a link is closed in place', () => {
    expect(messengerHistoryStep(`https://korvo.example/messenger?connection=${A}`, {}, 'lines')).toEqual({
      how: 'replace',
      state: {},
      url: 'https://korvo.example/messenger?view=lines',
    });
  });
});
