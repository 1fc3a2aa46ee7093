import { expect, it, vi } from 'vitest';
import { generateId } from '../../src/base/ids';
import { createBoard, createNode } from '../../src/model/board/create';
import { selectRows } from './database/database';
import { answer } from './site';
import { call, ORIGIN, PASSWORD, prepareTestData, signUpAuthor } from './test-client';

prepareTestData();

it('refuses what an account has sent while it was being deleted', async () => {
  const cookie = await signUpAuthor('Ida');
  let finish = () => {};
  const body = new ReadableStream({
    start(controller) {
      finish = () => {
        controller.enqueue(Buffer.from('{"body":"Hallo"}'));
        controller.close();
      };
    },
  });
  const sent = { method: 'POST', headers: { cookie }, body, duplex: 'half' };
  const reply = answer(new Request(`${ORIGIN}/api/korvo/reply/element:x`, sent));
  await call('POST', '/konto/loeschen', { cookie }, new URLSearchParams({ password: PASSWORD }));
  finish();
  expect((await reply)?.status).toBe(404);
});

it('keeps the words of a section that another window removes while its new cover is read', async () => {
  const cookie = await signUpAuthor('Eva');
  const publish = (fields: Record<string, string | File>, query = '') => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.set(name, value);
    return call('POST', `/mein-element${query}`, { cookie }, form);
  };
  const read = async () => (await (await call('GET', '/api/foundation/me', { cookie })).json()).published.draft;
  const file = (name: string) => new File(['%PDF-1.7'], name);
  await publish({ title: 'Garten', text: 'Beet', files: file('Plan.pdf') });
  const [{ id }] = (await read()).line;

  const pixel = 'R0lGODlhAQABAAAAACwAAAAAAQABAAACAkQBADs=';
  const readFile = Blob.prototype.arrayBuffer;
  vi.spyOn(Blob.prototype, 'arrayBuffer').mockImplementationOnce(async function (this: Blob) {
    await call('POST', '/mein-element/entfernen', { cookie }, new URLSearchParams({ remove: id }));
    return readFile.call(this);
  });
  const cover = new File([Buffer.from(pixel, 'base64')], 'Bild.gif');
  const refused = await publish({ title: 'Garten', text: 'Neues Beet', cover, block: id });
  expect([refused.status, await refused.text()]).toEqual([
    400,
    expect.stringMatching(/name="block" value="".*>Neues Beet</s),
  ]);
  expect(await read()).toMatchObject({ line: [], materials: [] });
  // Told about it, one may publish it as a new section.
  expect((await publish({ title: 'Garten', text: 'Neues Beet', block: '' })).status).toBe(303);
  expect(await read()).toMatchObject({ line: [{ text: 'Neues Beet', materialIds: [] }], materials: [] });

  const { lines } = await (await call('GET', '/api/foundation/public', { cookie })).json();
  const own = lines.find(({ isOwner }: { isOwner: boolean }) => isOwner);
  await call('POST', '/konto/entfernen', { cookie }, new URLSearchParams({ kind: 'line', id: own.id }));
  const alone = await publish({ block: id, blockTitle: 'Hochbeet', text: 'Noch da', summary: 'Neu' });
  expect(await alone.text()).toMatch(/value="Hochbeet".*>Noch da<.*value="Neu"/s);
});

it('adds nothing when the same comes again because its answer got lost', async () => {
  const cookie = await signUpAuthor('Kim');
  const send = async (path: string, body: object) =>
    (await call('POST', `/api/korvo${path}`, { cookie }, JSON.stringify(body))).json();
  const reply = (id?: string) => send('/reply/element:y', { id, body: 'Danke' });
  const id = generateId();
  expect([await reply(id), await reply(id)]).toEqual([{ id }, { id }]);
  // Whoever says the same once more means it.
  expect(await reply(generateId())).not.toEqual({ id });
  expect(await reply()).not.toEqual(await reply());
  const other = await signUpAuthor('Lou');
  const taken = await call(
    'POST',
    '/api/korvo/reply/element:y',
    { cookie: other },
    JSON.stringify({ id, body: 'Nein' }),
  );
  expect(taken.status).toBe(400);

  const map = { ...createBoard('Garten'), nodes: [createNode('text', 0, 0, { text: 'Beet' })] };
  const publish = (body: string) =>
    send('/posts', { body, kind: 'interpretation', visibility: 'public', language: 'de', map });
  const post = await publish('Garten');
  expect([await publish('Garten'), await publish('Hof')]).toEqual([post, { id: expect.not.stringMatching(post.id) }]);

  const { replies } = await (await call('GET', '/api/korvo/elements/y')).json();
  expect(replies).toHaveLength(4);
  for (const reason of ['spam', 'spam', 'hate']) {
    await send('/reports', { kind: 'reply', target: replies[0].id, reason, details: '' });
  }
  expect(selectRows('SELECT reason FROM report')).toEqual([{ reason: 'spam' }, { reason: 'hate' }]);
});
