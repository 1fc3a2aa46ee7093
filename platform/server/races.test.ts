import { expect, it, vi } from 'vitest';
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
  expect((await publish({ title: 'Garten', text: 'Neues Beet', cover }, `?block=${id}`)).status).toBe(303);
  expect(await read()).toMatchObject({ line: [{ text: 'Neues Beet', materialIds: [] }], materials: [] });
});
