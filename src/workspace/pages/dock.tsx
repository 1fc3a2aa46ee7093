import { useLayoutEffect, useRef } from 'react';
import { ORDERS_LABEL } from '../../content/workspace-labels';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/locale';
import { DockStone } from '../../ui/pieces/dock';
import { dockPages } from '../navigation/existing-pages';
import { locateView } from '../navigation/plane-grid';
import type { ViewKey } from '../navigation/view-keys';
import { hasPage } from './page-table';
import { workspacePageTitle } from './page-title';
import { PlaceSign } from './place-sign';

interface WorkspaceDockProps {
  root: BoardDocument;
  view: ViewKey;
  onGo(view: ViewKey): void;
}

/** The places beside the current one, as stones. */
export function WorkspaceDock({ root, view, onGo }: WorkspaceDockProps) {
  const { locale, p } = useLocale();
  const dock = useRef<HTMLElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another page has another stone
  useLayoutEffect(() => {
    const row = dock.current!;
    const stone = row.querySelector<HTMLElement>('[aria-current]');
    if (stone) row.scrollLeft = stone.offsetLeft - row.offsetLeft + (stone.offsetWidth - row.clientWidth) / 2;
  }, [view]);

  return (
    <nav ref={dock} className="k-dock" aria-label={p(ORDERS_LABEL)}>
      {dockPages(locateView(view).row, view, hasPage).map((page) => (
        <DockStone
          key={page}
          label={workspacePageTitle(page, locale, root)}
          isCurrent={page === view}
          onClick={() => onGo(page)}
        >
          <PlaceSign view={page} />
        </DockStone>
      ))}
    </nav>
  );
}
