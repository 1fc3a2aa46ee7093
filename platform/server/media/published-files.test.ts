import { describe, expect, it } from 'vitest';
import { createBoard, createNode } from '../../../src/model/board/create';
import { call, PIXEL, prepareTestData, signUpAuthor } from '../test-client';

prepareTestData();

const PLACE = 'Bremen 53.08, 8.8';
const sized = (size: number, text: string): string => String.fromCharCode(0, 0, 0, size) + text;
const box = (content: string): string => sized(content.length + 4, content);
/** As phones and programs note it, in a picture that is no JPEG and in a film. */
const photo = Buffer.concat([
  PIXEL.subarray(0, -12),
  Buffer.from(`${sized(PLACE.length, `tEXt${PLACE}`)}\0\0\0\0`, 'latin1'),
  PIXEL.subarray(-12),
]);
const film = Buffer.from(box('ftypisom\0\0\0\0') + box(`moov${box(`udta${box(`\xa9xyz${PLACE}`)}`)}`), 'latin1');

/** Photos of a screen are called after the program that it showed. */
const NAME = 'Screenshot_Kündigung';
const asset = (id: string, mime: string, file: Buffer) => {
  return { id, name: NAME, mime, src: `data:${mime};base64,${file.toString('base64')}` };
};
const ASSETS = { photo: asset('photo', 'image/png', photo), film: asset('film', 'video/mp4', film) };
const read = async (path: string) => Buffer.from(await (await call('GET', path)).arrayBuffer());
const pictureOn = async (path: string) => /src="(\/[^"]*)"/.exec(String(await read(path)))![1]!;

/** Each publishes the files that it takes, and returns the addresses at which their readers get them. */
const WAYS: Readonly<Record<string, (cookie: string) => Promise<readonly string[]>>> = {
  'on a map': async (cookie) => {
    const nodes = [createNode('image', 0, 0, { text: 'Hafen', assetId: 'photo' })];
    const map = { ...createBoard('Reise'), nodes, assets: { photo: ASSETS.photo } };
    const post = { body: 'Reise', kind: 'interpretation', visibility: 'public', language: 'de', map };
    const { id } = await (await call('POST', '/api/korvo/posts', { cookie }, JSON.stringify(post))).json();
    return [await pictureOn(`/p/${id}`)];
  },
  'in a work': async (cookie) => {
    const item = { id: 'root', parent: null, folder: true, title: 'Reise', body: '', color: '#ffffff', kind: 'text' };
    const files = Object.keys(ASSETS).map((id) => ({
      ...item,
      id,
      parent: 'root',
      folder: false,
      asset: id,
      line: [],
    }));
    const items = [{ ...item, line: Object.keys(ASSETS) }, ...files];
    const work = { format: 'korvo-element', version: 1, root: 'root', items, assets: Object.values(ASSETS) };
    const { path } = await (await call('POST', '/api/editor-share/publish', { cookie }, JSON.stringify(work))).json();
    return [`${path}/datei`, await pictureOn(path)];
  },
  'on a line': async (cookie) => {
    const form = new FormData();
    form.set('title', 'Reise');
    for (const name of ['cover', 'files']) form.set(name, new File([photo], `${NAME}.png`));
    await call('POST', '/mein-element', { cookie }, form);
    const { published } = await (await call('GET', '/api/foundation/me', { cookie })).json();
    return published.assets.map(({ url }: { url: string }) => url);
  },
};

/** What lies at an address, with the files in it. */
async function contentAt(address: string): Promise<string> {
  const content = await read(address);
  if (!address.endsWith('/datei')) return content.toString('latin1');
  return String(content).replace(/base64,([\w+/=]+)/g, (_, data) => Buffer.from(data, 'base64').toString('latin1'));
}

describe.each(Object.entries(WAYS))('a file that is published %s', (way, publish) => {
  const name = way.replaceAll(' ', '-');

  it('tells neither where it was taken nor how it was called', async () => {
    expect([photo, film].every((file) => file.includes(PLACE))).toBe(true);
    const published = await Promise.all((await publish(await signUpAuthor(name))).map(contentAt));
    expect(published.length).toBeGreaterThan(0);
    for (const content of published) {
      expect(content.length).toBeGreaterThan(40);
      expect(content).not.toContain(PLACE);
      expect(content).not.toContain(NAME);
    }
  });

  it('isn’t given to whoever its author has blocked', async () => {
    const [author, reader] = [await signUpAuthor(`author-${name}`), await signUpAuthor(`reader-${name}`)];
    const addresses = await publish(author);
    const statuses = () =>
      Promise.all(addresses.map(async (address) => (await call('GET', address, { cookie: reader })).status));
    expect(await statuses()).toEqual(addresses.map(() => 200));
    for (const address of addresses) {
      const { headers } = await call('GET', address);
      expect(headers.get('cache-control'), 'no cache answers without asking').toMatch(/^(private, no-cache|no-store)$/);
    }
    const { id } = await (await call('GET', '/api/korvo/me', { cookie: reader })).json();
    await call('POST', `/api/korvo/blocks/${id}`, { cookie: author });
    expect(await statuses()).toEqual(addresses.map(() => 404));
  });
});
