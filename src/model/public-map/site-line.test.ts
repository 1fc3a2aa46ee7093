/*
 * Checks how the server's answer about a site becomes articles: what they take over from the site,
 * which faults cost a whole article and which only a part of it, and how dates are read.
 */
import { describe, expect, test } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import type { CatalogueEntry } from './catalogue-entry';
import { parseSiteDate, parseSourceRecord, readSiteLine } from './site-line';

const site: CatalogueEntry = {
  id: 'web-a',
  title: 'Anzeiger',
  body: '',
  source: '',
  url: 'https://www.a.example/',
  tags: ['nachrichten'],
};
const item = { id: 'web-a-read-1', title: 'Hochwasser', body: 'Der Fluss steigt.', url: 'https://a.example/1' };

describe('the line of a site', () => {
  test('an article has the traits of its site, and the day on which it was read', () => {
    // The stamp is made from a local time, so the day expected below holds in any time zone in
    // which the test runs.
    const [read] = readSiteLine(site, {
      updatedAt: utcText(localTime('2026-12-01', '10:00')),
      items: [{ ...item, image: 'http://a.example/x.png', ruvAspect: 'time', more: 1 }],
    });
    // The image is gone because of its http address, and the field more because only known fields
    // are copied. Undefined traits, such as the region, don't matter to toEqual.
    expect(read).toEqual({
      ...item,
      tags: ['nachrichten'],
      source: 'Anzeiger · www.a.example',
      contentType: 'article',
      catalogue: true,
      extracted: true,
      ruvAspect: 'time',
      verification: { checkedAt: '2026-12-01', status: 'retrieved' },
    });
  });

  test.each([
    { url: 'http://a.example/' },
    { url: 'https://a.example:8443/' },
    { url: 'https://du@a.example/' },
    { url: 'https://127.0.0.1/' },
    { id: 'web-b-read-1' },
    { title: 3 },
  ])('an article with %j is left out', (fields) => {
    // Each case spoils one field of the only article, so nothing is left to return.
    expect(() => readSiteLine(site, { items: [{ ...item, ...fields }] })).toThrow('site-empty');
  });

  test('no more than 20 are read, whatever was wrong with them', () => {
    // The twenty nulls use up the places, so the good article after them is not reached.
    const items = [...Array.from({ length: 20 }, () => null), item];
    expect(() => readSiteLine(site, { items })).toThrow('site-empty');
    expect(() => readSiteLine(site, { error: 'x' })).toThrow('site-unavailable');
  });

  test('a search keeps the parameters that can be sent', () => {
    const siteAction = {
      kind: 'search',
      url: 'https://a.example/s',
      queryName: 'q[1]',
      parameters: { go: 'ja', 'ä b': 'x', zahl: 3 },
    };
    const actionOf = (action: object) =>
      readSiteLine(site, { items: [{ ...item, siteAction: action }] })[0]?.siteAction;
    // Only go has both a permitted name and a text as its value. The label is the article's title,
    // since the action brings none.
    expect(actionOf(siteAction)).toEqual({ ...siteAction, label: 'Hochwasser', parameters: { go: 'ja' } });
    expect(actionOf({ ...siteAction, queryName: 'a b' })).toBeUndefined();
  });
});

// 2026-02-30 fits the pattern but is no day of the calendar, while T24:15 fails the pattern
// itself.
test.each([
  ['2026-02-30', undefined],
  ['2026-02-28', '2026-02-28'],
  ['2026-02-28T23:15', '2026-02-28'],
  ['2026-02-28T23:15:10.5Z', '2026-02-28T23:15:10.5Z'],
  ['2026-02-28T24:15Z', undefined],
  ['28.2.2026', undefined],
])('the date %s is read as %s', (text, date) => {
  expect(parseSiteDate(text)).toBe(date);
});

test('a record without a valid date is no event, but still an article', () => {
  expect(parseSourceRecord({ type: 'event', eventAt: 'morgen' })).toBeUndefined();
  expect(parseSourceRecord({ type: 'article', publishedAt: 'morgen', author: ' Ada\n ' })).toEqual({
    type: 'article',
    author: 'Ada',
  });
});
