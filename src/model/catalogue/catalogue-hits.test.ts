/*
 * Checks the catalogue from its tags up to the finished map of hits: the tags stay distinct, child
 * ids lead to existing hits, and given entries cannot displace built-in ones. Most tests read one
 * German catalogue that is built when the module loads. The expected texts come from the real
 * content, so a change to that content can fail a test although the logic is the same.
 */
import { expect, test } from 'vitest';
import { LOCALES } from '../../base/languages';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import type { AtlasEntry } from './atlas-entry';
import { syntaxTags } from './catalogue-hit';
import { buildCatalogueHits, cachedHitTags } from './catalogue-hits';
import { catalogueHitKind } from './entry-hits';
import { atlasVolumeId } from './library';

/**
 * Keeps the order of the slots, so index 3 below is the tag for `beziehung`.
 */
const slugs = (thing: Parameters<typeof syntaxTags>[0]) => syntaxTags(thing).map(({ tag }) => tag);

test('an entry is described by seven different tags', () => {
  // With only a title and a kind, `grenze` falls back to the kind and the remaining slots to their
  // "open" texts or the default relation.
  const open = ['quelle-offen', 'a', 'text', 'quellenbezug', 'richtung-offen', 'wirkung-offen', 'zeit-offen'];
  expect(slugs({ title: 'A', kind: 'text' })).toEqual(open);
  // The source takes `cafe` first, so title, scope and time get their slot as a prefix. The
  // relation `…` leaves an empty slug and falls back to the slot name.
  expect(slugs({ title: 'Café', kind: 'text', source: '#cafe!', scope: 'cafe', relation: '…', time: 'Café' })).toEqual([
    'cafe',
    'element-cafe',
    'grenze-cafe',
    'beziehung',
    'quelle-zum-element',
    'wirkung-offen',
    'zeit-cafe',
  ]);
  // Prefixed tags can collide too: the scope `x` is taken by the source and becomes `grenze-x`,
  // which is also the slug of the relation, so the relation gets a prefix of its own.
  expect(slugs({ title: 'element-x', kind: 'text', source: 'x', scope: 'x', relation: 'grenze-x' })[3]).toBe(
    'beziehung-grenze-x',
  );
});

/**
 * Built without given entries, so its size is the baseline for the test that adds some.
 */
const german = buildCatalogueHits('de');

test('every entry of the atlas exists once in every language, with its contents', () => {
  for (const locale of LOCALES) {
    const hits = buildCatalogueHits(locale);
    for (const { id, title, tags, children } of hits.values()) {
      expect(title, id).not.toBe('');
      expect(new Set(tags.map(({ tag }) => tag)).size, id).toBe(7);
      // Lists the children that have no hit, so a failure names the broken ids.
      expect(
        children.filter((child) => !hits.has(child)),
        id,
      ).toEqual([]);
    }
  }
  // The same sources are also knowledge entries.
  expect(['lemo-fall-der-mauer', 'atlas-hvv', 'public-word-drift'].filter((id) => german.has(id))).toEqual([]);
  expect(german.get('knowledge:wall-article')).toMatchObject({
    title: 'Fall der Mauer',
    source: 'Lebendiges Museum Online',
    image: '/plexa/assets/products/atlas-source-covers/lemo-fall-der-mauer.webp',
  });
});

test('knowledge entries describe their function, effect or contents', () => {
  // Knowledge entries are stored under a prefixed id, not under their bare one.
  const bodyOf = (id: string) => german.get(`knowledge:${id}`)?.body;
  expect(bodyOf('bgb-362')).toBe('Eine Schuld endet, wenn das Geschuldete geleistet ist.');
  expect(bodyOf('wall-opened')).toMatch(/^Noch in der Nacht/);
  expect(bodyOf('wall-built')).toBe('Berlin · 1961-08-13 · Geschichte · Grenze · Jahreschronik 1961');
  expect(bodyOf('wall-chronicle')).toBe('Öffnung der Berliner Mauer · /');
});

test('given entries come after the built-in ones and never replace them', () => {
  // A built-in entry serves as the template, which supplies the required fields and an id that is
  // already taken.
  const own = german.get('atlas-product-finance')!.entry!;
  const post: AtlasEntry = {
    ...own,
    id: 'post:1',
    title: 'Ein Beitrag',
    kind: 'article',
    category: 'social',
    facts: [
      { property: 'location', value: 'Kiel', origin: 'source', confirmed: false },
      { property: 'topic', value: 'Wind', origin: 'source', confirmed: true },
      { property: 'eventAt', value: '2026-05-01', origin: 'source', confirmed: true },
    ],
  };
  // Only `post:1` is new. The second entry repeats a built-in id, and the third has an id that the
  // catalogue leaves out, hence a size of one more.
  const hits = buildCatalogueHits('de', [post, { ...own, title: 'Anders' }, { ...own, id: 'public-word-drift' }]);
  expect(hits.size).toBe(german.size + 1);
  expect(hits.get(own.id)?.title).toBe(own.title);
  // The location is not confirmed, so `place` stays empty, while the confirmed topic and date are
  // taken over.
  expect(hits.get('post:1')).toMatchObject({
    kind: 'post',
    place: '',
    date: '2026-05-01',
    keywords: ['Soziales', 'article', 'Wind'],
  });
});

// The id prefix `post:` outranks the kind `video`, and the category decides whether an article is
// a post.
test.each<[Partial<AtlasEntry>, string]>([
  [{ id: 'post:1', kind: 'video' }, 'post'],
  [{ kind: 'article', category: 'social' }, 'post'],
  [{ kind: 'article' }, 'element'],
  [{ kind: 'app' }, 'website'],
  [{ kind: 'audio' }, 'medium'],
  [{ kind: 'pdf' }, 'pdf'],
])('an entry with %o is listed as "%s"', (fields, kind) => {
  expect(catalogueHitKind({ id: 'x', category: 'notes', ...fields } as AtlasEntry)).toBe(kind);
});

test('words that share a document are different elements', () => {
  // The hit has the address of the whole document, and only its entry points to the page.
  const humility = german.get('dictra-model:demut')!;
  expect(humility.url).toBe(`${SITE_ORIGIN}/works/dictra-bewegung.pdf`);
  expect(humility.entry?.url).toBe(`${humility.url}#page=${humility.documentPage}`);
});

test('elements find their tags by the id under which they were imported', () => {
  expect(cachedHitTags('manifest:wall-opened')).toEqual(cachedHitTags('knowledge:wall-opened'));
  // Without a prefix the id is not found, although the same entry exists under `knowledge:`.
  expect(cachedHitTags('wall-opened')).toBeUndefined();
  expect(cachedHitTags('')).toBeUndefined();
  expect(ATLAS_VOLUMES.filter((volume) => cachedHitTags(atlasVolumeId(volume))?.length !== 7)).toEqual([]);
  // The Arabic edition gets the tags of its work.
  expect(cachedHitTags('atlas-volume:ruv-gesamt-ar')).toEqual(cachedHitTags('atlas-volume:ruv-gesamt'));
});
