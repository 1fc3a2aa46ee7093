import { expect, it } from 'vitest';
import { WEBSITES } from '../../../src/content/websites/websites';
import { readSiteLine } from '../../../src/model/public-map/site-line';
import { websiteCatalogue } from '../../../src/model/public-map/websites';
import { answer } from '../site';

const ask = async (path: string) => (await answer(new Request(`http://127.0.0.1:5870/api/korvo/${path}`)))!;

it('tells of a site what the app can read, and no date', async () => {
  for (const site of websiteCatalogue()) {
    const known = await (await ask(`site-line?source=${site.id}`)).json();
    expect(Object.keys(known)).toEqual(['items']);
    if (known.items.length === 0) continue;
    const items = readSiteLine(site, known);
    expect(items, site.id).toHaveLength(Math.min(20, known.items.length));
    expect(items[0]?.verification).toBeUndefined();
  }
  expect(await (await ask('site-line?source=nix')).json()).toEqual({ items: [] });
});

it('offers to search in Wikipedia', async () => {
  const site = websiteCatalogue().find(({ id }) => id === 'web-wikipedia')!;
  const items = readSiteLine(site, await (await ask('site-line?source=web-wikipedia')).json());
  const actions = items.flatMap(({ siteAction }) => siteAction ?? []);
  expect(actions.map(({ kind }) => kind)).toEqual(['open', 'open', 'open', 'open', 'search']);
  expect(actions.at(-1)).toMatchObject({ url: 'https://de.wikipedia.org/w/index.php', queryName: 'search' });
});

it('has the packaged logos', async () => {
  const response = await ask(`site-logo?source=${WEBSITES[0]!.id}`);
  expect(response.headers.get('location')).toBe(`/plexa/assets/catalogue/${WEBSITES[0]!.id}.png`);
  expect((await ask('site-logo?source=../x')).headers.get('x-korvo-logo')).toBe('unavailable');
});
