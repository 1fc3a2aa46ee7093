import { useLayoutEffect, useRef } from 'react';
import { ORDERS_LABEL } from '../../content/texts/workspace-labels';
import type { BoardDocument } from '../../model/board/types';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/locale';
import { Dock, DockStone } from '../../ui/pieces/dock';
import { TileArt } from '../../ui/tiles/tile-art';
import { dockPages } from '../navigation/existing-pages';
import { locateView, WORK_PAGES } from '../navigation/plane-grid';
import { DockWorks } from './dock-works';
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
  const pictures = works.length > 0 && (
    <DockWorks dock={dock} works={works} current={view === workPage && current ? works.indexOf(current) : -1}>
      {(work) => (
        <button
          key={work.key}
          type="button"
          className="kfw-work"
          aria-label={work.title}
          title={work.title}
          aria-current={view === workPage && work === current ? 'page' : undefined}
          data-element-map-dock={work.key}
          onClick={() => onGo(workPage!, work.ref)}
        >
          <TileArt plane={plane} name={work.kind} source={work.picture} lazy />
        </button>
      )}
    </DockWorks>
  );
  return <Dock ref={dock} label={p(ORDERS_LABEL)} places={stones} works={pictures} />;
}
