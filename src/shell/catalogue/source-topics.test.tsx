import { beforeEach, expect, test } from 'vitest';
import { readSourceTopics, saveSourceTopics } from './source-topics';

const KEY = 'korvo_source_topics_v1';
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null');

beforeEach(() => localStorage.removeItem(KEY));

test('all pages of a site share its topics', () => {
  saveSourceTopics('https://beispiel.de/a', [' natur ', '', 'x'.repeat(90)]);
  expect(readSourceTopics('https://beispiel.de/b?c')).toEqual(['natur', 'x'.repeat(80)]);
  expect(readSourceTopics('https://constructor/')).toBeUndefined();
  expect(readSourceTopics('keine Adresse')).toBeUndefined();
});

test('the oldest sites are removed first', () => {
  localStorage.setItem(
    KEY,
    JSON.stringify(Object.fromEntries(Array.from({ length: 250 }, (_, i) => [`s${i}.de`, []]))),
  );
  saveSourceTopics('https://neu.de/', ['natur']);
  const hosts = Object.keys(stored());
  expect([hosts.length, hosts[0], hosts.at(-1)]).toEqual([200, 's51.de', 'neu.de']);
});

test('damaged data is replaced', () => {
  localStorage.setItem(KEY, '{"beispiel.de": [');
  expect(readSourceTopics('https://beispiel.de/')).toBeUndefined();
  saveSourceTopics('https://beispiel.de/', ['natur']);
  expect(stored()).toEqual({ 'beispiel.de': ['natur'] });
});
