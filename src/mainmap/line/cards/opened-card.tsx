import type { ReactNode } from 'react';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { WORDS } from '../../../content/texts/words';
import { editWork, readWork } from '../../../elements';
import { ownTextBelowName } from '../../../model/element/text/element-text';
import { openingOf } from '../../../model/pages/opening';
import { elementPresentationOf } from '../../../model/records/element-presentation';
import { ElementContents, useElementWays } from '../../../opened';
import { useLocale } from '../../../shell/language/locale';
import { activateItem } from '../../operations/places/activate-item';
import { openElementRef, openStandardOrder } from '../../operations/places/open-standard-order';
import { openPanelAboveLine } from '../../operations/places/panels';
import { useMap, useMapState } from '../../state/map-context';
import { LINE_LABELS } from '../line-labels';
import type { ElementCardProps } from './line-node-card';

interface OpenedCardProps extends ElementCardProps {
  /** A picture or film stands above. */
  hasPicture?: boolean;
  /** What else belongs to it. */
  children?: ReactNode;
}

/** What an element holds and what can be done with it, as on every other screen. */
export function OpenedCard({ hasPicture, children, ...props }: OpenedCardProps) {
  const { item, node, board, isFollowed } = props;
  const isPicture = hasPicture && (node.kind === 'image' || node.kind === 'video');
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  const { p, locale } = useLocale();
  const { introPriority } = elementPresentationOf(node);
  return (
    <div className={isPicture ? 'k-card vx-content-reader picture' : 'k-card vx-content-reader'}>
      {/* The open item's own name stands above the line already. */}
      <h2 className="k-h4 vx-mm-card-title" dir="auto">
        {item.title}
      </h2>
      {node.submapId && !isFollowed && !ownTextBelowName(node, locale) && <p>{p(LINE_LABELS.discover)}</p>}
      <div className="k-opened">
        <ElementContents
          root={root}
          item={{ node, board }}
          project={map.host()}
          onOpen={(ref) => openElementRef(map, ref)}
          hasPicture={hasPicture}
          isAmongCards
        >
          {isFollowed ? null : undefined}
        </ElementContents>
      </div>
      {children}
      {introPriority && (
        <p>
          <b>{p(SEARCH_PANEL_TEXTS.priority)}</b> <bdi>{introPriority}</bdi>
        </p>
      )}
      <ElementWays {...props} />
    </div>
  );
}

/** The buttons of an element: where it leads, and what one can do with it. */
export function ElementWays({ item, node, board }: Omit<ElementCardProps, 'isFollowed'>) {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  const isPractice = useMapState((_, host) => host.practice);
  const { p } = useLocale();
  const ref = { boardId: board.id, nodeId: node.id };
  const ways = useElementWays({
    root,
    item: { node, board },
    project: map.host(),
    names: { board: LINE_LABELS.openInner, page: LINE_LABELS.original },
    onOpenMap: () => activateItem(map, item),
    onOrder: (order) => openStandardOrder(map, order),
    onEdit(_, isWork) {
      if (isWork) return editWork(ref);
      map.store.setState({ panelNodeId: item.id });
      openPanelAboveLine(map, 'form');
    },
  });
  const isWork = openingOf(root, ref)?.in === 'editor';
  // In the tutorial, they would lead away from its steps.
  if (isPractice || (!ways && !isWork)) return null;
  return (
    <footer className="vx-mm-actions" data-vx-control>
      {isWork && (
        <button type="button" className="k-button main" onClick={() => readWork(ref)}>
          {p(WORDS.open)}
        </button>
      )}
      {ways}
    </footer>
  );
}
