import type { Point } from '../../base/geometry';
import type { Locale } from '../../base/languages';
import { cutText } from '../../base/text';
import { studioLabel } from '../../content/texts/studio-labels';
import { createPortalNode } from '../board/add-sub-map';
import { createBoard, createNode } from '../board/create';
import { snapCoordinate, withinReach } from '../board/geometry';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { placeNode } from '../edit/placing/place-node';
import type { ElementRef } from '../records/element-ref';
import { putIntoItsList } from '../standard-orders/put-into-its-list';
import { makeWayForCards } from './make-way';

interface NewNodePlace {
  /** The centre of the visible part of the board. */
  point: Point;
  locale: Locale;
  /** On the free canvas. Then what is done or over makes way when the first board is full. */
  inSight?: boolean;
}

/** Creates an element of a kind with initial content, and with a sub-board if the kind needs one. */
export function addNode(
  draft: Draft,
  boardId: string,
  kind: NodeKind,
  fields: Partial<BoardNode>,
  { point, locale, inSight = false }: NewNodePlace,
): ElementRef {
  if (inSight) makeWayForCards(draft, boardId, 1);
  if (kind === 'map' && fields.submapId === undefined) {
    const map = createBoard(cutText(fields.text ?? '', 120) || studioLabel('untitled', locale));
    const portal = { ...createPortalNode(map, withinReach(point)), ...fields, submapId: map.id };
    return placeNode(draft, portal, { boardId, inSight, subBoard: map });
  }
  const placeAround = ({ snap }: BoardDocument): BoardNode => {
    const { x, y } = withinReach({ x: snapCoordinate(point.x - 120, snap), y: snapCoordinate(point.y - 85, snap) });
    const node = createNode(kind, x, y, { text: studioLabel(kind, locale), ...fields });
    return { ...node, ...startOf(node, point, fields, locale) };
  };
  // Frames lie below the cards on them, and another card of an order lies on the same board.
  const place = { boardId, inSight: inSight || !!fields.submapId, depth: kind === 'frame' ? 0 : undefined };
  const ref = placeNode(draft, placeAround, place);
  putIntoItsList(draft, ref);
  return ref;
}

/** Fields that the kind determines, even when others were given. */
function startOf({ kind }: BoardNode, point: Point, fields: Partial<BoardNode>, locale: Locale): Partial<BoardNode> {
  const label = (key: Parameters<typeof studioLabel>[0]) => studioLabel(key, locale);
  switch (kind) {
    case 'image':
    case 'video':
      return { w: 380, h: 250 };
    case 'audio':
    case 'file':
      return { w: 330, h: 150 };
    case 'symbol':
      return { w: 120, h: 120, text: '' };
    case 'frame':
      return withinReach({ x: point.x - 325, y: point.y - 225 });
    case 'code':
      return { font: 'mono', fontSize: 17, body: '' };
    case 'list':
      return { h: 240, body: fields.body ?? `[ ] ${label('note')}\n[ ] ${label('task')}` };
    case 'table':
      return { w: 400, h: 200, body: `${label('title')} | ${label('status')}\n${label('note')} | ${label('open')}` };
    case 'quote':
      return { font: 'serif', italic: true };
    default:
      return {};
  }
}
