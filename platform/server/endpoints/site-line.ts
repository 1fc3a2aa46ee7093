import { WEBSITES } from '../../../src/content/websites/websites';
import { builtInSiteItems } from '../../../src/model/public-map/site-items';
import type { SiteLineItem } from '../../../src/model/public-map/site-line';
import { redirect } from '../responses';
import type { Call } from '../rows';

/** The catalogue's texts are German. */
const SEARCH_WIKIPEDIA = 'In Wikipedia suchen';

const siteOf = ({ request }: Call) => {
  const id = new URL(request.url).searchParams.get('source');
  return WEBSITES.find((site) => site.id === id);
};

/** The packaged sections of a web site. They have no date, since this server reads no sites. */
export function siteLine(call: Call): Response {
  const site = siteOf(call);
  const items: Partial<SiteLineItem>[] = site ? [...builtInSiteItems(site)] : [];
  if (site?.id === 'web-wikipedia') {
    const { id, url, links = [] } = site;
    const search = new URL('/w/index.php', url).href;
    items.push(
      ...links.map(([title, body, path], index) => {
        const address = new URL(path, url).href;
        const siteAction = { kind: 'open', label: title, url: address } as const;
        return { id: `${id}-read-link-${index + 1}`, title, body, url: address, siteAction };
      }),
      {
        id: `${id}-read-search`,
        title: SEARCH_WIKIPEDIA,
        body: '',
        url: search,
        siteAction: { kind: 'search', label: SEARCH_WIKIPEDIA, url: search, queryName: 'search' },
      },
    );
  }
  return Response.json({ items });
}

/** The packaged logo of a web site. */
export function siteLogo(call: Call): Response {
  const site = siteOf(call);
  if (site) return redirect(`/plexa/assets/catalogue/${site.id}.png`);
  return new Response(null, { headers: { 'x-korvo-logo': 'unavailable' } });
}
