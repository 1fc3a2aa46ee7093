import { useLayoutEffect, useRef } from 'react';
import { ORDERS_LABEL } from '../../content/workspace-labels';
import type { BoardDocument } from '../../model/board/types';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/locale';
import { Dock, DockStone } from '../../ui/pieces/dock';
import { TileArt } from '../../ui/tiles/tile-art';
import { dockPages } from '../navigation/existing-pages';
import { locateView, WORK_PAGES } from '../navigation/plane-grid';
import type { Work } from './list-works';
import { hasPage } from './page-table';
import { workspacePageTitle } from './page-title';
import { PlaceSign } from './place-sign';

interface WorkspaceDockProps {
  root: BoardDocument;
  view: ViewKey;
  /** The works at hand, where the plane has a page for them. */
  works: readonly Work[];
  work: Work | undefined;
  onGo(view: ViewKey, work?: ElementRef): void;
}

/** The places beside the current one as stones, and the works as small pictures. */
export function WorkspaceDock({ root, view, works, work: current, onGo }: WorkspaceDockProps) {
  const { locale, p } = useLocale();
  const dock = useRef<HTMLElement>(null);
  const { row, plane } = locateView(view);
  const workPage = WORK_PAGES[row];

  // biome-ignore lint/correctness/useExhaustiveDependencies: the current place is another one then
  useLayoutEffect(() => {
    const strip = dock.current!;
    const stone = strip.querySelector<HTMLElement>('[aria-current]');
    if (stone) strip.scrollLeft = stone.offsetLeft - strip.offsetLeft + (stone.offsetWidth - strip.clientWidth) / 2;
  }, [view, current?.key, works.length]);

  const stones = dockPages(row, view, hasPage).map((page) => (
    <DockStone
      key={page}
      label={workspacePageTitle(page, locale, root)}
      isCurrent={page === view}
      onClick={() => onGo(page)}
    >
      <PlaceSign view={page} />
    </DockStone>
  ));
  const pictures = works.map(({ key, ref, title, kind, picture }) => (
    <button
      key={key}
      type="button"
      className="kfw-work"
      aria-label={title}
      title={title}
      aria-current={view === workPage && key === current?.key ? 'page' : undefined}
      data-element-map-dock={key}
      onClick={() => onGo(workPage!, ref)}
    >
      <TileArt plane={plane} name={kind} source={picture} lazy />
    </button>
  ));
  return <Dock ref={dock} label={p(ORDERS_LABEL)} places={stones} works={pictures.length > 0 && pictures} />;
}
