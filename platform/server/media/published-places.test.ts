import { expect, it } from 'vitest';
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

const asset = (id: string, mime: string, file: Buffer) => {
  return { id, name: id, mime, src: `data:${mime};base64,${file.toString('base64')}` };
};
const ASSETS = { photo: asset('photo', 'image/png', photo), film: asset('film', 'video/mp4', film) };
const read = async (path: string) => Buffer.from(await (await call('GET', path)).arrayBuffer());

/** Each publishes the files that it takes, and returns them as their readers get them. */
const WAYS: Readonly<Record<string, (cookie: string) => Promise<readonly Buffer[]>>> = {
  'on a map': async (cookie) => {
    const nodes = [createNode('image', 0, 0, { text: 'Hafen', assetId: 'photo' })];
    const map = { ...createBoard('Reise'), nodes, assets: { photo: ASSETS.photo } };
    const post = { body: 'Reise', kind: 'interpretation', visibility: 'public', language: 'de', map };
    const { id } = await (await call('POST', '/api/korvo/posts', { cookie }, JSON.stringify(post))).json();
    return [await read(/src="(\/api\/media[^"]*)"/.exec(String(await read(`/p/${id}`)))![1]!)];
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
    const { assets } = JSON.parse(String(await read(`${path}/datei`))) as { assets: { src: string }[] };
    return assets.map(({ src }) => Buffer.from(src.split(',')[1]!, 'base64'));
  },
  'on a line': async (cookie) => {
    const form = new FormData();
    form.set('title', 'Reise');
    for (const name of ['cover', 'files']) form.set(name, new File([photo], 'Hafen.png'));
    await call('POST', '/mein-element', { cookie }, form);
    const { published } = await (await call('GET', '/api/foundation/me', { cookie })).json();
    return Promise.all(published.assets.map(({ url }: { url: string }) => read(url)));
  },
};

it.each(Object.entries(WAYS))('no file that is published %s tells where it was taken', async (way, publish) => {
  expect([photo, film].every((file) => file.includes(PLACE))).toBe(true);
  const published = await publish(await signUpAuthor(way.replaceAll(' ', '-')));
  expect(published.map((file) => [file.length > 40, file.includes(PLACE)])).toEqual(published.map(() => [true, false]));
  expect(published.length).toBeGreaterThan(0);
});
