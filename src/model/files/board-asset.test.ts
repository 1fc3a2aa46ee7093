import { expect, test } from 'vitest';
import { createBoard } from '../board/create';
import type { BoardAsset } from '../board/types';
import { assetBlob, assetUrl, decodeAssetBytes, pictureFile, readFileAsset } from './board-asset';

const fileOf = (bytes: Uint8Array<ArrayBuffer>, name: string, type = '') => new File([bytes], name, { type });
/** A file that reports this size. */
const sizedFile = (size: number) => Object.defineProperty(fileOf(new Uint8Array(3), 'a.zip'), 'size', { value: size });

test('a picked file becomes an asset with the same bytes', async () => {
  // Longer than one piece, and not a multiple of three.
  const bytes = Uint8Array.from({ length: 3 * 2 ** 20 + 4 }, (_, i) => i % 251);
  const asset = await readFileAsset(fileOf(bytes, `${'n'.repeat(600)}.pdf`));
  expect(asset.mime).toBe('application/pdf');
  expect(asset.name).toHaveLength(500);
  expect(Buffer.compare(decodeAssetBytes(asset), bytes)).toBe(0);
  expect(assetBlob(asset)).toMatchObject({ size: bytes.length, type: 'application/pdf' });
});

test('invalid files are refused', async () => {
  const limit = 20_971_520;
  await expect(readFileAsset(fileOf(new Uint8Array(3), 'seite.html', 'text/plain'))).rejects.toThrow('invalid');
  await expect(readFileAsset(fileOf(new Uint8Array(0), 'leer.txt'))).rejects.toThrow('file-empty');
  await expect(readFileAsset(sizedFile(limit + 1))).rejects.toThrow('limit');
  await expect(readFileAsset(sizedFile(limit))).resolves.toHaveProperty('mime');
});

test('data with another type can’t be decoded', () => {
  const asset = (src: string): BoardAsset => ({ id: 'a', name: '', mime: 'text/plain', src });
  for (const src of ['data:text/csv;base64,QUJD', 'data:text/plain;base64,QUJ=D', 'data:text/plain,ABC']) {
    expect(() => decodeAssetBytes(asset(src))).toThrow('element-asset-data');
    expect(() => assetBlob(asset(src))).toThrow('media');
  }
  expect(decodeAssetBytes(asset('data:text/plain;base64,QU\r\nJD'))).toEqual(Uint8Array.of(65, 66, 67));
});

test('packaged pictures are addressed by their path', () => {
  const src = 'data:text/plain;base64,QUJD';
  const board = { ...createBoard(''), assets: { a: { id: 'a', name: '', mime: 'text/plain', src } } };
  expect(assetUrl('builtin:paper-flower')).toBe('/plexa/assets/paper-flower.png');
  expect(assetUrl('a', board)).toBe(src);
  for (const id of ['builtin:other', 'toString', '']) expect(assetUrl(id, board)).toBe('');
});

test('photos and uploaded documents have a small picture, other files have none', () => {
  const files = {
    photo: 'data:image/png;base64,QUJD',
    pages: 'data:application/pdf;base64,QUJD',
    film: 'data:video/mp4;base64,QUJD',
  };
  const assets = Object.fromEntries(Object.entries(files).map(([id, src]) => [id, { id, name: '', mime: '', src }]));
  const board = { ...createBoard(''), assets };
  expect(pictureFile({ kind: 'image', assetId: 'photo' }, board)).toBe(files.photo);
  expect(pictureFile({ kind: 'file', assetId: 'pages' }, board)).toBe(files.pages);
  expect(pictureFile({ kind: 'video', assetId: 'film' }, board)).toBe('');
  expect(pictureFile({ kind: 'note', assetId: '' }, board)).toBe('');
});
