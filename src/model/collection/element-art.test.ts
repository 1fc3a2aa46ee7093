import { expect, test } from 'vitest';
import type { Locale } from '../../base/languages';
import { treeItem } from '../../testing/tree-item';
import { WORK_PAPER } from '../board/create';
import { findAtlasVolume } from '../catalogue/library';
import {
  customImageOnly,
  elementMediaKind,
  folderMotifForName,
  itemCover,
  packetWallpaper,
  referenceLineKind,
  titleInitials,
} from './element-art';
import type { ElementTreeItem } from './element-tree-item';
import { folderColour, workPaper } from './folder-colour';

const item = (fields: Partial<ElementTreeItem>) => treeItem('Ding', fields);
const VOLUME = 'atlas-volume:sittra';

test.each<[fields: Partial<ElementTreeItem>, kind: string]>([
  [{}, 'text'],
  [{ url: 'https://a.example/plan.PDF?page=2' }, 'pdf'],
  [{ url: 'https://a.example/plan.pdfx' }, 'text'],
  [{ media: { src: 'data:;base64,AAAA', mime: 'Image/PNG; charset=binary', name: '' } }, 'image'],
  [{ media: { src: 'data:application/pdf;base64,AAAA', mime: '', name: '' } }, 'pdf'],
  [{ kind: 'link', url: 'https://a.example/film.webm#t=3' }, 'video'],
  [{ kind: 'link', url: 'https://a.example/wiki/File:Haus.jpg' }, 'link'],
  [{ sourceId: VOLUME }, 'pdf'],
  [{ url: 'https://a.example/plan.pdf', children: [item({})] }, 'collection'],
])('an element with %j is a "%s"', (fields, kind) => {
  expect(elementMediaKind(item(fields))).toBe(kind);
});

test('a volume shows its cover instead of a system icon', () => {
  const { cover } = findAtlasVolume(VOLUME)!;
  const systemIcon = '/plexa/assets/icons-573/book.webp';
  expect(itemCover(item({ sourceId: VOLUME }))).toBe(cover);
  expect(itemCover(item({ sourceId: VOLUME, cover: systemIcon }))).toBe(cover);
  expect(itemCover(item({ sourceId: VOLUME, cover: '/projects/order.webp' }))).toBe('/projects/order.webp');
  expect(itemCover(item({ cover: systemIcon }))).toBe(systemIcon);
  expect(customImageOnly(systemIcon)).toBeUndefined();
});

test.each<[title: string, initials: string, locale?: Locale]>([
  ['Mein Garten', 'MG'],
  ['Rechnung', 'RE'],
  ['„ölpreis“', 'ÖL'],
  ['2026: Steuer', '2S'],
  ['𝒜𝓁𝓁', '𝒜𝓁'],
  ['🌱', '🌱'],
  ['الشقة الجديدة', 'شج'],
  ['Kitaplar', 'Kİ', 'tr'],
])('the initials of %s are %s', (title, initials, locale = 'de') => {
  expect(titleInitials(title, locale)).toBe(initials);
});

test('a work has the colours chosen by the person, else those of its packet', () => {
  const series = item({ sourceId: 'bib-packet:stein-und-weg' });
  const own = item({ ...series, authorColor: '#aabbcc' });
  expect([workPaper(series), folderColour(item({}), series)]).toEqual(['#17343d', '#e9dcc0']);
  expect([workPaper(own), folderColour(own, series)]).toEqual(['#aabbcc', '#aabbcc']);
  // New works have a colour that nobody has chosen. It would shine between dark pages.
  expect(workPaper(item({ authorColor: WORK_PAPER }))).toBeUndefined();
  expect([packetWallpaper(series), packetWallpaper(own)]).toEqual([expect.stringContaining('stein'), undefined]);
});

test('a folder has the motif of its title', () => {
  expect([' LEKTÜREN ', 'Ferien', 'constructor'].map(folderMotifForName)).toEqual(['book', 'folder', 'folder']);
});

test('three entries open as a line', () => {
  const ids = ['korvo:tutorial:gestures', 'catalogue:bib-packet:ruv', 'bib-packet:stein-und-weg', VOLUME, ''];
  expect(ids.map(referenceLineKind)).toEqual(['tutorial', 'ruv', 'stein-und-weg', undefined, undefined]);
});
