import { type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { type Locale, textForLocale } from '../base/languages';
import type { CatalogueHit, CatalogueHitKind } from '../model/catalogue/catalogue-hit';
import { catalogueIndex } from '../model/catalogue/catalogue-index';
import { OWN_SITE_ENTRY } from '../model/catalogue/own-site';
import { wordOfViewKey } from '../model/catalogue/word-tags';
import { referenceLineKind } from '../model/collection/element-art';
import { ReferenceLine } from '../readers';
import { useLocale } from '../shell/language/locale';
import { CoveringScreen } from '../ui/overlay/covering-screen';
import { ATLAS_LABELS, ATLAS_SEARCH_LABELS } from './atlas-labels';
import { CATALOGUE_HIT_KIND_LABELS } from './hit-kind-labels';
import './atlas.css';
import { AtlasTiles } from './atlas-tiles';
import { AtlasDetail } from './detail/atlas-detail';
import { hitsOfKind, hitsOfWord } from './find-packages';
import type { AtlasScreenProps } from './screen-props';
import { Categories, CategoryToggle } from './surfaces/categories';
import { ElementTypes } from './surfaces/element-types';
import { PackageList } from './surfaces/package-list';
import { SearchResults } from './surfaces/search-results';
import { useAtlasCategories } from './use-atlas-categories';
import { useHitStack } from './use-hit-stack';

/** A page of the atlas, and above it the hit that was opened there. */
export function AtlasScreen(props: AtlasScreenProps) {
  const { page, scope, layout, preview, query, websiteArrival, onNavigate, onOpenHomepage, onCollect, onOrder } = props;
  const { locale } = useLocale();
  const index = catalogueIndex(locale);
  const categories = useAtlasCategories(scope);
  const stack = useHitStack(page, preview);
  const list = useRef<HTMLElement>(null);
  const [lineTarget, setLineTarget] = useState<Element | null>(null);
  const source = `korvo:atlas-detail:${useId()}`;

  const word = wordOfViewKey(page);
  const isInvalid = word !== '' && hitsOfWord(index, word).length === 0;
  const leave = useEffectEvent(props.onInvalidPage);
  useEffect(() => {
    if (isInvalid && !preview) leave();
  }, [isInvalid, preview]);

  const hit = index.hits.get(stack.ids.at(-1) ?? '');
  const line = page === 'packages' && stack.ids.length === 1 && hit ? referenceLineKind(hit.id) : undefined;
  const closedHit = useClosedHit(stack.ids, list);

  const open = (next: CatalogueHit) => {
    if (preview) return;
    if (next.id === OWN_SITE_ENTRY.id && onOpenHomepage) {
      onOpenHomepage();
      return;
    }
    setLineTarget(tileOf(list.current, next.id)?.querySelector('.korvo-tile-art') ?? null);
    stack.open(next.id);
  };
  const take = (id: string) => {
    const taken = index.hits.get(id);
    if (taken) onCollect(taken);
  };

  const tiles = (hits: readonly CatalogueHit[]) => <AtlasTiles {...{ hits, layout }} onOpen={open} />;
  const surface = (): ReactNode => {
    if (page === 'search') {
      return <SearchResults key={query} {...{ index, query, tiles }} {...props} onOpen={open} />;
    }
    if (page === 'packages') {
      const entryTarget = websiteArrival ? OWN_SITE_ENTRY.id : undefined;
      return <AtlasTiles hits={index.packages} {...{ layout, entryTarget }} onOpen={open} />;
    }
    if (page === 'element-types') return <ElementTypes {...{ index, onNavigate }} />;
    if (page === 'categories' || isInvalid) return <Categories {...{ index, categories, preview, onNavigate }} />;
    const kind = page.slice('type:'.length) as CatalogueHitKind;
    return word ? (
      <PackageList title={word} tiles={tiles} hits={hitsOfWord(index, word)}>
        <CategoryToggle word={word} {...categories} />
      </PackageList>
    ) : (
      <PackageList title={titleOf(page, locale)} tiles={tiles} hits={hitsOfKind(index, kind)} />
    );
  };

  return (
    <>
      <section
        ref={list}
        className="kfw-list atlas-page"
        aria-label={titleOf(page, locale)}
        data-atlas-surface={page}
        data-atlas-arrival={page === 'packages' && websiteArrival ? 'ruv' : undefined}
        inert={line !== undefined}
      >
        {surface()}
        {categories.storageFailed && (
          <p className="k-trouble" role="alert">
            {textForLocale(ATLAS_SEARCH_LABELS.storage, locale)}
          </p>
        )}
      </section>
      {line && (
        <ReferenceLine
          id={line}
          target={lineTarget}
          atlasHistoryEntry
          takeToOrder
          onTake={take}
          onClose={stack.close}
        />
      )}
      {hit && !line && (
        <CoveringScreen plane="atlas" className="atlas-screen" label={hit.title} source={source} onClose={stack.close}>
          <AtlasDetail
            key={hit.id}
            {...{ hit, onCollect, onOrder }}
            index={index.hits}
            startId={closedHit}
            onOpen={open}
            onBack={stack.close}
          />
        </CoveringScreen>
      )}
    </>
  );
}

function titleOf(page: AtlasScreenProps['page'], locale: Locale): string {
  const titles = {
    categories: ATLAS_LABELS.categories,
    'element-types': ATLAS_LABELS.types,
    packages: ATLAS_LABELS.packages,
    search: ATLAS_SEARCH_LABELS.search,
  };
  const kind = /^type:(.*)$/.exec(page)?.[1] as CatalogueHitKind | undefined;
  const label = kind ? CATALOGUE_HIT_KIND_LABELS[kind] : titles[page as keyof typeof titles];
  return label ? textForLocale(label, locale)! : wordOfViewKey(page);
}

const tileOf = (list: HTMLElement | null, id: string): HTMLElement | null =>
  list?.querySelector<HTMLElement>(`[data-atlas-entry-id="${CSS.escape(id)}"]`) ?? null;

/** The hit that was closed last. If that was the only one, its tile in the list gets the focus. */
function useClosedHit(ids: readonly string[], list: React.RefObject<HTMLElement | null>): string | undefined {
  const [shown, setShown] = useState({ ids, closed: undefined as string | undefined });
  if (shown.ids !== ids) setShown({ ids, closed: ids.length < shown.ids.length ? shown.ids[ids.length] : undefined });
  const { closed } = shown;
  const isList = ids.length === 0;
  useEffect(() => {
    if (!closed || !isList) return;
    const frame = requestAnimationFrame(() => tileOf(list.current, closed)?.focus({ preventScroll: true }));
    return () => cancelAnimationFrame(frame);
  }, [closed, isList, list]);
  return closed;
}
