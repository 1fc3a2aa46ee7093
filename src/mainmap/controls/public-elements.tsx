import { useMemo, useRef } from 'react';
import { localizedText } from '../../base/languages';
import { projectWithSlug } from '../../content/projects/profiles';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { filterCatalogueTree } from '../../model/public-map/catalogue-filter';
import { publicMap } from '../../model/public-map/public-map';
import { ProjectWebsite, PublicCatalogueList } from '../../online';
import { useLocale } from '../../shell/language/locale';
import { usePinch } from '../../ui/gestures/pinch';
import { Icon } from '../../ui/icons/icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { openItem } from '../items/find-item';
import {
  openCatalogueOrder,
  openPublicEntry,
  shownPublicCategory,
  swipeCatalogueCategory,
} from '../operations/places/catalogue';
import { leavePublicEntry } from '../operations/places/folders';
import { openPanel } from '../operations/places/panels';
import { closeProject } from '../operations/places/projects';
import { collectPublicPack, isEntryCollected } from '../operations/tiles/collect-public';
import { useMap, useMapState } from '../state/map-context';

const COLLECTED = localizedText(
  'In Order hinterlegt',
  'Saved in Order',
  'Rangé dans Order',
  'حُفظ في Order',
  'Order’a kaydedildi',
  'Guardado en Order',
);
const TO_MAP = localizedText(
  'Zurück zur Map',
  'Back to map',
  'Retour à la carte',
  'العودة إلى الخريطة',
  'Haritaya dön',
  'Volver al mapa',
);
const SUB_ORDER = localizedText(
  'Unterordnung',
  'Inner order',
  'Ordre intérieur',
  'ترتيب داخلي',
  'Alt düzen',
  'Orden interior',
);

/** The contents of the open public category, as a list over its tiles. */
export function PublicCatalogue() {
  const map = useMap();
  const category = useMapState(shownPublicCategory);
  const filter = useMapState(({ publicFilter }) => publicFilter);
  const order = useMemo(() => {
    const children = filterCatalogueTree(category?.children ?? [], filter);
    return category && children.length > 0 ? { ...category, children } : category;
  }, [category, filter]);
  const opened = useRef<string>(undefined);
  if (!category || !order) return null;
  const { roots, entries } = publicMap();
  const open = (entry: CatalogueEntry) => {
    opened.current = entry.id;
    openPublicEntry(map, entry);
  };
  return (
    <PublicCatalogueList
      order={order}
      roots={roots}
      entries={entries}
      cameFrom={opened.current}
      onOpen={open}
      onBack={() => leavePublicEntry(map)}
      onOrganize={() => openCatalogueOrder(map, category)}
      onDictionary={() => openPanel(map, 'add')}
      onSwipe={(dx, dy) => swipeCatalogueCategory(map, category, dx, dy)}
    />
  );
}

const CLOSING_RATIO = 0.75;

/** The web page of a project, above the map. */
export function ProjectView() {
  const slug = useMapState(({ projectSlug }) => projectSlug);
  return slug === null ? null : <OpenProject key={slug} slug={slug} />;
}

function OpenProject({ slug }: { slug: string }) {
  const map = useMap();
  const { p } = useLocale();
  const surface = useRef<HTMLElement>(null);
  const name = projectWithSlug(slug)?.name;
  const close = () => closeProject(map);
  usePinch(surface, {
    move: (_anchor, _current, ratio) => {
      if (ratio < CLOSING_RATIO) close();
    },
    end: () => {},
  });
  return (
    <section ref={surface} className="vx-project-suborder" aria-label={`${p(SUB_ORDER)} · ${name}`} data-vx-control>
      <button type="button" className="k-button" aria-label={p(TO_MAP)} onClick={close}>
        <span data-turn>←</span> Map
      </button>
      <ProjectWebsite slug={slug} embedded />
    </section>
  );
}

/** Copies the public element whose line is open. */
export function CollectButton() {
  const map = useMap();
  const { p } = useLocale();
  const entry = useMapState((state, host) => openItem(state, host)?.publicElement);
  const isHidden = useMapState(({ toolPanel, projectSlug }) => toolPanel !== null || projectSlug !== null);
  const isBusy = useMapState(({ collecting }) => collecting);
  const isKept = useMapState((state, host) => entry !== undefined && isEntryCollected(entry)(state, host));
  if (!entry || isHidden || entry.contentType === 'category') return null;
  return (
    <button
      ref={keepClearOfNotices}
      type="button"
      className="vx-catalogue-collect k-button"
      data-vx-control
      data-tool={entry.catalogAction !== undefined || undefined}
      disabled={isBusy || isKept}
      // The operation has told the person why it failed.
      onClick={() => void collectPublicPack(map, entry).catch(() => {})}
    >
      {!isKept && <Icon name="plus" />}
      {p(isKept ? COLLECTED : PUBLIC_MAP_LABELS.pin)}
    </button>
  );
}
