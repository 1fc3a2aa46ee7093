import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { readableTextColor } from '../../base/colours';
import { ORDERS_LABEL } from '../../content/texts/workspace-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { Dock, DockStone } from '../../ui/pieces/dock';
import { TileArt } from '../../ui/tiles/tile-art';
import { dockPages, isAlwaysInDock, locateView, WORK_PAGES } from '../navigation/plane-grid';
import { DockWorks, scrollDockTo } from './dock-works';
import type { Work } from './list-works';
import { titleLanguage, workspacePageTitle } from './page-title';
import { PlaceSign } from './place-sign';

interface WorkspaceDockProps {
  root: BoardDocument;
  view: ViewKey;
  /** Current works, if the plane has a page for them. */
  works: readonly Work[];
  /** Their number, also while they are loading. */
  workCount: number;
  work: Work | undefined;
  onGo(view: ViewKey, work?: ElementRef): void;
}

/** The dock: buttons for the pages of the plane, and small pictures for works. */
export function WorkspaceDock({ root, view, works, workCount, work: current, onGo }: WorkspaceDockProps) {
  const { locale, p } = useLocale();
  const dock = useRef<HTMLElement>(null);
  const { row, plane } = locateView(view);
  const workPage = WORK_PAGES[row];

  // biome-ignore lint/correctness/useExhaustiveDependencies: the current place is another one then
  useLayoutEffect(() => {
    const strip = dock.current!;
    const stone = strip.querySelector<HTMLElement>('[aria-current]');
    if (stone) scrollDockTo(strip, stone.offsetLeft - strip.offsetLeft + stone.offsetWidth);
  }, [view, current?.key, works.length]);

  const pages = dockPages(row, view);
  const workColumn = view === workPage && current ? pages.length + works.indexOf(current) : -1;
  const stones = pages.map((page, column) => (
    <DockStone
      key={page}
      lang={titleLanguage(page, locale)}
      label={workspacePageTitle(page, locale, root)}
      isCurrent={page === view}
      onClick={() => onGo(page)}
      style={{ '--dock-column': column } as CSSProperties}
    >
      <PlaceSign view={page} />
    </DockStone>
  ));
  const firstPlace = isAlwaysInDock(pages[0]!) ? 0 : 1;
  const pictures = workCount > 0 && (
    <DockWorks dock={dock} works={works} count={workCount} current={workColumn < 0 ? -1 : workColumn - pages.length}>
      {(work, tabIndex) => (
        <button
          key={work.key}
          type="button"
          className="kfw-work"
          tabIndex={tabIndex}
          aria-label={shownTitle(work.title, locale)}
          aria-current={view === workPage && work === current ? 'page' : undefined}
          data-element-map-dock={work.key}
          onClick={() => onGo(workPage!, work.ref)}
          style={{ '--dock-column': pages.length + works.indexOf(work) } as CSSProperties}
        >
          {work.initials ? (
            <span
              className="k-art k-initials"
              dir="auto"
              style={{ background: work.initials.color, color: readableTextColor(work.initials.color, '#203f35') }}
            >
              {work.initials.text}
            </span>
          ) : (
            <TileArt plane={plane} name={work.kind} source={work.picture} lazy />
          )}
        </button>
      )}
    </DockWorks>
  );
  const place = {
    '--dock-active-row': row,
    '--dock-row': row,
    '--dock-active-column': workColumn < 0 ? pages.indexOf(view) : workColumn,
  } as CSSProperties;
  return (
    <Dock
      ref={dock}
      label={p(ORDERS_LABEL)}
      before={stones[firstPlace - 1]}
      places={stones.slice(firstPlace)}
      works={pictures}
      style={place}
      data-wide-dock={row > 0 || undefined}
    />
  );
}
