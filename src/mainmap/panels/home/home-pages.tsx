import { dateOfNode, timeOf } from '../../../base/dates';
import { localizedText, sameText } from '../../../base/languages';
import { timeFormats } from '../../../base/time-formats';
import { entryToday } from '../../../model/element/due';
import { HOME_PAGES, type HomePage } from '../../../model/pages/map-home';
import { useLocale } from '../../../shell/language/locale';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { useMinute } from '../../../ui/use-minute';
import { itemSource } from '../../items/item-source';
import { type MapItem, refOfItem } from '../../items/map-item';
import { openItemLine } from '../../operations/places/open-line';
import { openMe } from '../../operations/places/planes';
import { useMap, useMapState } from '../../state/map-context';
import { TileFace } from '../../surface/tile-face';
import { MapSearch } from '../search/map-search';
import { menuItems, scheduledItems } from './home-items';

const PAGE_TITLES: Readonly<Record<HomePage, ReturnType<typeof localizedText>>> = {
  schedule: localizedText(
    'Terminierte Elemente',
    'Scheduled elements',
    'Éléments planifiés',
    'العناصر المجدولة',
    'Zamanlanmış öğeler',
    'Elementos programados',
  ),
  search: sameText('Korvo Home'),
  menu: localizedText('Meine Elemente', 'My elements', 'Mes éléments', 'عناصري', 'Öğelerim', 'Mis elementos'),
};
const HOME_PAGES_LABEL = localizedText(
  'Home-Seiten',
  'Home pages',
  'Pages d’accueil',
  'صفحات البداية',
  'Ana sayfalar',
  'Páginas de inicio',
);
const NOTHING_SCHEDULED = localizedText(
  'Hier erscheinen deine terminierten Elemente.',
  'Your scheduled elements appear here.',
  'Tes éléments planifiés apparaissent ici.',
  'تظهر هنا عناصرك المجدولة.',
  'Zamanlanmış öğelerin burada görünür.',
  'Aquí aparecen tus elementos programados.',
);

/** What is planned, the search, and "Meine Elemente": one page each, with a dot for each. */
export function HomePages() {
  const map = useMap();
  const { p } = useLocale();
  const page = useMapState(({ homePage }) => homePage);
  return (
    <>
      {page === 'search' ? <SearchPage /> : <HomeSheet key={page} page={page} />}
      <nav ref={keepClearOfNotices} className="vx-home-pages-controls" aria-label={p(HOME_PAGES_LABEL)} data-vx-control>
        {HOME_PAGES.map((other) => (
          <button
            key={other}
            type="button"
            aria-label={p(PAGE_TITLES[other])}
            aria-pressed={other === page}
            onClick={() => map.store.setState({ homePage: other })}
          />
        ))}
      </nav>
    </>
  );
}

const ME: MapItem = { id: '@me', title: 'Me', motif: 'profile', system: 'me' };

function SearchPage() {
  const map = useMap();
  return (
    <div className="vx-home-front">
      <p className="brand" aria-hidden="true">
        Korvo
      </p>
      <MapSearch />
      <button type="button" className="vx-home-menu-item" aria-label="Me" data-vx-control onClick={() => openMe(map)}>
        <TileFace item={ME} hidesName />
        <span aria-hidden="true">Me</span>
      </button>
    </div>
  );
}

function HomeSheet({ page }: { page: 'schedule' | 'menu' }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const source = useMapState(itemSource);
  const kept = useMapState(menuItems);
  const now = useMinute();
  const items = page === 'menu' ? kept : scheduledItems(source, now);
  const { shortDay } = timeFormats(locale);
  const dayOf = (item: MapItem) => dateOfNode(entryToday(source.root, refOfItem(item)!)!.node);
  return (
    <section className="vx-home-sheet" aria-label={p(PAGE_TITLES[page])} data-side={page} data-visible>
      <h1>{p(PAGE_TITLES[page])}</h1>
      {items.length === 0 && <p>{p(NOTHING_SCHEDULED)}</p>}
      {items.map((item) => (
        <button
          key={item.id}
          type="button"
          className="vx-home-menu-item"
          aria-label={item.title}
          onClick={() => openItemLine(map, item, true)}
        >
          <TileFace item={item} hidesName />
          <span dir="auto" aria-hidden="true">
            {item.title}
          </span>
          {page === 'schedule' && <small>{shortDay.format(timeOf(dayOf(item)))}</small>}
        </button>
      ))}
    </section>
  );
}
