/*
 * Puts together the cards for editing an element of the board on show. editorCards adds a function
 * block or a reader only where the element calls for it, then the three cards for content, date
 * and place, and finally one card for each connection. The cards share one pair of node and board,
 * which is also what patchItem receives, so the node must lie on that board.
 */
import type { BoardDocument, BoardNode } from '../../../../model/board/types';
import { useLocale } from '../../../../shell/language/locale';
import { NodeCard } from '../../../../ui/cards/node-card';
import { ConnectionInspector } from '../../../../ui/functions/connection-inspector';
import type { MapItem } from '../../../items/map-item';
import { patchItem } from '../../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../../state/map-context';
import type { LineReelCard } from '../../reel-card';
import { BlockCard } from '../block-card';
import { ContentCard } from './content-card';
import { DateCard } from './date-card';
import { PlaceCard } from './place-card';

export interface EditorCardProps {
  node: BoardNode;
  /** The board on show. */
  board: BoardDocument;
}

/**
 * The line of an element that stands for a concept or a word. Its text is that of the definition, so there is more to
 * set than to read.
 */
export function editorCards(item: MapItem, props: EditorCardProps): readonly LineReelCard[] {
  const { node, board } = props;
  // Takes connections in both directions. Each edge is tested once, so one that leads from the
  // element back to itself still gives a single card.
  const edges = board.edges.filter(({ from, to }) => from === node.id || to === node.id);
  // The order of this list is the order of the cards. Only the content card carries the item's id,
  // so it is the one that stands for the item itself.
  return [
    ...(node.operation ? [{ key: 'operation', draw: () => <BlockCard item={item} {...props} /> }] : []),
    ...(node.kind === 'list' || node.kind === 'table'
      ? [{ key: 'reader', draw: () => <ReaderCard {...props} /> }]
      : []),
    { key: 'content', itemId: item.id, title: item.title, draw: () => <ContentCard {...props} /> },
    { key: 'date', title: item.title, draw: () => <DateCard {...props} /> },
    { key: 'design', title: item.title, draw: () => <PlaceCard {...props} /> },
    ...edges.map((edge) => ({
      key: `edge-${edge.id}`,
      title: edge.label,
      // Each of these cards has a key made from the edge's id, such as `edge-e7` for `e7`, which
      // keeps several connections apart from each other and from the fixed keys.
      draw: () => <EdgeCard edge={edge} />,
    })),
  ];
}

/** A list that can be ticked off, or a table. */
function ReaderCard({ node, board }: EditorCardProps) {
  // The reader draws the element as selected at all times, and what is ticked or typed in it comes
  // back as a patch for this node.
  const map = useMap();
  const { locale } = useLocale();
  return (
    <div className="k-card" data-vx-control>
      <div className="k-node">
        <NodeCard {...{ node, board, locale }} selected onPatch={(patch) => patchItem(map, { node, board }, patch)} />
      </div>
    </div>
  );
}

function EdgeCard({ edge }: { edge: BoardDocument['edges'][number] }) {
  // The host can be passed on unchanged because these edges belong to the board on show.
  // BlockCard, which may deal with another board, has to adapt it first.
  const host = useMapState((_state, props) => props);
  return (
    <div className="k-card" data-vx-control>
      <ConnectionInspector edge={edge} props={host} />
    </div>
  );
}
