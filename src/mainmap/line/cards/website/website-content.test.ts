import { expect, test } from 'vitest';
import { localDateOf, timeOf } from '../../../../base/dates';
import { FRONT_PAGES_AS_OF } from '../../../../content/websites/website';
import { findPublicEntry } from '../../../../model/public-map/public-tree';
import { builtInSiteItems } from '../../../../model/public-map/site-items';
import { type SiteEntry, type SiteState, websiteContent } from './website-content';

const wikipedia = findPublicEntry('web-wikipedia')!;
const section = (id: string, more: Partial<SiteEntry> = {}): SiteEntry => ({
  ...{ id, title: id, body: id, source: '', ...more },
});
const contentOf = (entries: readonly SiteEntry[], state: SiteState = 'ready', source = wikipedia) =>
  websiteContent(source, entries, state);

test('the first section says what a site is, the others follow in their groups', () => {
  const content = contentOf([
    section('Überblick'),
    section('a'),
    section('b', { ruvAspect: 'time' }),
    section('c', { ruvAspect: 'overview' }),
    section('d', { ruvAspect: 'element' }),
  ]);
  expect(content).toMatchObject({ address: 'https://de.wikipedia.org/', glance: 'Überblick', isPending: false });
  const groups = content.sections.map(({ aspect, entries }) => [aspect, entries.map(({ id }) => id)]);
  expect(groups).toEqual([
    ['element', ['a', 'd']],
    ['time', ['b']],
  ]);
});

test('without a reading the catalogue describes the site, and its links are the actions', () => {
  const content = contentOf([], 'unavailable');
  const readAt = localDateOf(timeOf(FRONT_PAGES_AS_OF));
  expect(content).toMatchObject({ isPending: true, areActionsRead: false, readAt });
  expect(content.glance).toContain('Lexikon');
  expect(content.actions.map(({ label }) => label)).toEqual(['Wissen', 'Sprache', 'Wissenschaft', 'Nachhaltigkeit']);
  expect(contentOf(builtInSiteItems(wikipedia)).sections.length).toBeGreaterThan(0);
});

test('no more than eight actions show', () => {
  const actions = Array.from({ length: 9 }, (_, index) => {
    const url = `https://a.example/${index}`;
    return section(`${index}`, { siteAction: { kind: 'open', label: `${index}`, url } });
  });
  expect(contentOf(actions)).toMatchObject({ areActionsRead: true, isPending: true });
  expect(contentOf(actions).actions).toHaveLength(8);
});

test('the pages of a project are actions, each once', () => {
  const source = section('x', { url: '/projekte/korvo', title: 'Korvo' });
  const entries = [section('alt', { url: '/a' }), section('neu', { url: '/a' }), section('b')];
  expect(contentOf(entries, 'owned', source)).toMatchObject({
    isPending: false,
    actions: [{ kind: 'open', label: 'neu', url: 'https://korvo.example/a' }],
  });
});
