import { type ReactElement, useMemo, useState } from 'react';
import { AtlasSearchForm } from '../../atlas';
import { fillText } from '../../base/text';
import { MAPLINE_ROLES } from '../../content/categories/mapline-roles';
import { CATALOGUE_HIT_KIND_LABELS } from '../../content/texts/hit-kind-labels';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { searchCatalogueHits } from '../../model/catalogue/search-hits';
import { buildCollectionTree } from '../../model/collection/element-tree';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import { isMagazineHit } from '../../model/pictures/magazine';
import { useLocale } from '../../shell/locale';
import { changeProject } from '../../ui/change-project';
import { IconButton } from '../../ui/icons/icon';
import { Chip } from '../../ui/pieces/chip';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { catalogueHits } from './catalogue-hits';
import { ElementRow, Notes } from './element-row';
import { findElements, folderTitles, takenHits } from './find-elements';
import './search.css';
import {
  ALL_HITS_LABEL,
  MY_ELEMENTS_LABEL,
  NOTHING_FOUND_HINT,
  NOTHING_FOUND_LABEL,
  TAKE_LABEL,
  TAKEN_LABEL,
} from './search-texts';

type SearchPageProps = Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange' | 'onOpen'> &
  Pick<Workspace, 'query' | 'searchAtlas' | 'goToView' | 'openLayer'>;

/** Search results from the person's elements and the atlas. */
export function SearchPage({ query, searchAtlas, goToView, openLayer, ...project }: SearchPageProps) {
  const { root, onOpen } = project;
  const { locale, p } = useLocale();
  const hits = useMemo(() => searchCatalogueHits(catalogueHits(locale).values(), query), [query, locale]);
  const elements = useMemo(() => findElements(root, query, hits, locale), [root, query, hits, locale]);
  const tree = buildCollectionTree(root);
  const folders = folderTitles(tree);
  const taken = takenHits(tree);
  const take = (hit: CatalogueHit) => {
    const result = changeProject(project, (newest) => collectCatalogueHit(newest, hit, [], locale));
    if (result && hit.packet) goToView('work-table', result.ref);
  };
  return (
    <div className="kfw-list kfw-search">
      <AtlasSearchForm initial={query} onSearch={searchAtlas} />
      <Group key={`elements:${query}`} title={p(MY_ELEMENTS_LABEL)} items={elements} best={3}>
        {(item) => (
          <ElementRow key={item.key} item={item} folder={folders.get(item.key)} onOpen={() => onOpen(item.ref)} />
        )}
      </Group>
      <Group key={`atlas:${query}`} title="Atlas" items={hits} best={4}>
        {(hit) => {
          const item = taken.get(hit.id);
          const open = item && (() => onOpen(item.ref));
          const read = isMagazineHit(hit.id) ? () => openLayer({ kind: 'magazine' }) : undefined;
          return <HitRow key={hit.id} hit={hit} onTake={() => take(hit)} onOpen={open} onRead={read} />;
        }}
      </Group>
      {elements.length + hits.length === 0 && (
        <div role="status">
          <Empty motif="search" title={p(NOTHING_FOUND_LABEL)}>
            {p(NOTHING_FOUND_HINT)}
          </Empty>
        </div>
      )}
    </div>
  );
}

interface GroupProps<Item> {
  title: string;
  items: readonly Item[];
  /** The number of results shown at first. */
  best: number;
  children(item: Item): ReactElement;
}

function Group<Item>({ title, items, best, children }: GroupProps<Item>) {
  const { p } = useLocale();
  const [isWhole, setIsWhole] = useState(false);
  if (items.length === 0) return null;
  return (
    <section aria-label={title}>
      <header className="k-group">
        <h2>{title}</h2>
        {items.length > best && (
          <Chip aria-expanded={isWhole} onClick={() => setIsWhole(!isWhole)}>
            {fillText(p(ALL_HITS_LABEL), { count: items.length })}
          </Chip>
        )}
      </header>
      <LongList className="k-list full" items={isWhole ? items : items.slice(0, best)}>
        {children}
      </LongList>
    </section>
  );
}

interface HitRowProps {
  hit: CatalogueHit;
  onTake(): void;
  /** Only for elements of the person. */
  onOpen: (() => void) | undefined;
  /** Of what can be read here; everything else leads to its page on the web. */
  onRead: (() => void) | undefined;
}

function HitRow({ hit, onTake, onOpen, onRead }: HitRowProps) {
  const { p } = useLocale();
  const { title, kind, source, image, url, book } = hit;
  const notes = [p(book ? MAPLINE_ROLES.book : CATALOGUE_HIT_KIND_LABELS[kind]), source].filter(Boolean);
  const tool = onOpen
    ? ({ name: 'check', label: p(TAKEN_LABEL), onClick: onOpen, className: 'taken' } as const)
    : ({ name: 'plus', label: p(TAKE_LABEL), onClick: onTake } as const);
  return (
    <Row
      title={title}
      note={<Notes notes={notes} />}
      start={<TileArt plane="atlas" name={kind === 'word' ? 'concept' : kind} source={image} lazy />}
      end={<IconButton {...tool} label={`${tool.label} · ${title}`} />}
      href={onRead ? undefined : url}
      onClick={onRead}
      data-atlas-entry-id={hit.id}
    />
  );
}
