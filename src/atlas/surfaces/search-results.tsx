import { type ReactNode, useMemo } from 'react';
import { fillText } from '../../base/text';
import { httpUrlOrEmpty } from '../../base/web-address';
import { MAPLINE_ROLES } from '../../content/categories/mapline-roles';
import { TAKE_LABEL, TAKEN_LABEL } from '../../content/texts/take-labels';
import type { AtlasPackages } from '../../model/catalogue/atlas-packages';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { searchCatalogueHits } from '../../model/catalogue/search-hits';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { BestRows } from '../../ui/pieces/best-rows';
import { Empty } from '../../ui/pieces/empty';
import { Notes } from '../../ui/pieces/notes';
import { Row } from '../../ui/pieces/row';
import { SpokenStatus } from '../../ui/pieces/spoken-status';
import { TileArt } from '../../ui/tiles/tile-art';
import { ATLAS_SEARCH_LABELS } from '../atlas-labels';
import { AtlasSearchForm } from '../atlas-search-form';
import { hitIcon } from '../atlas-tiles';
import { findPackages } from '../find-packages';
import { CATALOGUE_HIT_KIND_LABELS } from '../hit-kind-labels';
import type { AtlasScreenProps, SearchExtras } from '../screen-props';

interface SearchResultsProps extends Pick<AtlasScreenProps, 'query' | 'onSearch' | 'searchRequest' | 'results'> {
  index: AtlasPackages & { hits: ReadonlyMap<string, CatalogueHit> };
  tiles(hits: readonly CatalogueHit[]): ReactNode;
  onOpen(hit: CatalogueHit): void;
}

/** Packages as tiles, then the person's own elements, then everything else that the atlas has. */
export function SearchResults(props: SearchResultsProps) {
  const { index, query, tiles, results, onSearch, searchRequest, onOpen } = props;
  const { p } = useLocale();
  const packages = useMemo(() => findPackages(index, query), [index, query]);
  const hits = useMemo(
    () => searchCatalogueHits(index.hits.values(), query).filter((hit) => !packages.includes(hit)),
    [index, query, packages],
  );
  const count = packages.length + hits.length + (results?.ownCount ?? 0);
  return (
    <>
      <SpokenStatus>{count > 0 ? fillText(p(ATLAS_SEARCH_LABELS.count), { count }) : ''}</SpokenStatus>
      <AtlasSearchForm initial={query} onSearch={onSearch} focus={searchRequest} />
      {packages.length > 0 && tiles(packages)}
      {results?.own}
      <BestRows title="Atlas" items={hits} best={4}>
        {(hit) => <HitRow key={hit.id} {...{ hit, results, onOpen }} />}
      </BestRows>
      {count === 0 && (
        <Empty motif="search" title={p(ATLAS_SEARCH_LABELS.empty)}>
          {p(httpUrlOrEmpty(query) ? ATLAS_SEARCH_LABELS.addressHint : ATLAS_SEARCH_LABELS.emptyHint)}
        </Empty>
      )}
    </>
  );
}

interface HitRowProps {
  hit: CatalogueHit;
  results: SearchExtras | undefined;
  onOpen(hit: CatalogueHit): void;
}

function HitRow({ hit, results, onOpen }: HitRowProps) {
  const { p } = useLocale();
  const { title, kind, source, image, book } = hit;
  const notes = [p(book ? MAPLINE_ROLES.book : CATALOGUE_HIT_KIND_LABELS[kind]), source].filter(Boolean);
  const openOwn = results?.ownElementOf(hit);
  const tool = openOwn
    ? ({ name: 'check', label: p(TAKEN_LABEL), onClick: openOwn, className: 'taken' } as const)
    : ({ name: 'plus', label: p(TAKE_LABEL), onClick: () => results?.onTake(hit) } as const);
  return (
    <Row
      title={title}
      note={<Notes notes={notes} />}
      start={<TileArt plane="atlas" name={hitIcon(hit)} source={image} lazy />}
      end={results && <IconButton {...tool} label={`${tool.label} · ${title}`} />}
      onClick={results?.readerOf(hit) ?? (() => onOpen(hit))}
      data-atlas-entry-id={hit.id}
    />
  );
}
