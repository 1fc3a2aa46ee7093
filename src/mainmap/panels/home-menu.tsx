import { localizedText } from '../../base/languages';
import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { HOME_PAGES, type HomePage } from '../../model/pages/map-home';
import { useLocale } from '../../shell/locale';
import { IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notice-place';
import { useMinute } from '../../ui/use-minute';
import { isOnHomePages, isPaired } from '../camera/view-keys';
import { itemSource } from '../items/item-source';
import type { MapItem } from '../items/map-item';
import { undoLocal } from '../operations/local-undo';
import { openItemLine } from '../operations/places/open-line';
import { leaveMap, openMe, showElementsPlane } from '../operations/places/planes';
import { useMap, useMapState } from '../state/map-context';
import { TileFace } from '../surface/tile-face';
import { menuItems, scheduledItems } from './home-items';
import { COLLECT, ORGANIZE } from './plane-words';
import { OpenToolPanel } from './tool-panel';
import './home-menu.css';

const PAGE_TITLES: Readonly<Record<HomePage, ReturnType<typeof localizedText>>> = {
  schedule: localizedText(
    'Terminierte Elemente',
    'Scheduled elements',
    'Éléments planifiés',
    'العناصر المجدولة',
    'Planlanmış öğeler',
    'Elementos programados',
  ),
  search: localizedText('Korvo Home', 'Korvo Home', 'Korvo Home', 'Korvo Home', 'Korvo Home', 'Korvo Home'),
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
  'Planlanmış öğelerin burada görünür.',
  'Aquí aparecen tus elementos programados.',
);

/** The controls that lie over the map as long as no line is open, and the pages of its home. */
export function HomeMenu() {
  const isHome = useMapState(isOnHomePages);
  const isHidden = useMapState(
    ({ openItemId, projectSlug, timeOpen }) => openItemId !== null || projectSlug !== null || timeOpen,
  );
  if (isHidden) return null;
  return (
    <>
      {isHome ? <HomePages /> : <HomeButton />}
      <ContextTools />
      <OpenToolPanel />
    </>
  );
}

function HomeButton() {
  const map = useMap();
  const isPractice = useMapState((_state, { practice }) => !!practice);
  if (isPractice) return null;
  return (
    <button
      type="button"
      className="vx-home-raster k-tool"
      aria-label="Home"
      data-vx-control
      onClick={() => leaveMap(map)}
    >
      <MotifIcon name="home" />
    </button>
  );
}

function HomePages() {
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

function SearchPage() {
  const map = useMap();
  const me: MapItem = { id: '@me', title: 'Me', motif: 'profile', system: 'me' };
  return (
    <div className="vx-home-front">
      <p aria-hidden="true">Korvo</p>
      <button type="button" className="vx-home-menu-item" aria-label="Me" data-vx-control onClick={() => openMe(map)}>
        <TileFace item={me} hidesName />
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
  const day = new Intl.DateTimeFormat(locale, { day: 'numeric', month: 'short' });
  return (
    <section className="vx-home-sheet" aria-label={p(PAGE_TITLES[page])} data-side={page} data-visible>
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
          {page === 'schedule' && item.node?.start && (
            <small>{day.format(new Date(item.node.moment || `${item.node.start}T12:00`))}</small>
          )}
        </button>
      ))}
    </section>
  );
}

/** What one does with the plane on show. */
function ContextTools() {
  const map = useMap();
  const { p } = useLocale();
  const level = useMapState((state) => state.level);
  const isShown = useMapState(
    (state, host) =>
      !host.practice && !isPaired(state, host) && state.selection.length === 0 && state.toolPanel === null,
  );
  const canUndo = useMapState(({ undoAvailable }, host) => undoAvailable || host.canUndo);
  if (!isShown) return null;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div
      ref={keepClearOfNotices}
      className="vx-context-tools"
      role="group"
      aria-label="Ordnungswerkzeuge"
      data-vx-control
    >
      <button type="button" className="k-button" onClick={() => (level === 0 ? showElementsPlane(map) : openMe(map))}>
        {p(level === 0 ? COLLECT : ORGANIZE)}
      </button>
      {canUndo && <IconButton name="undo" label={p(UNDO_LABELS.undo)} onClick={() => undoLocal(map)} />}
    </div>
  );
}
