import { joinWords, textForLocale } from '../../../base/languages';
import { cutText, fillText, joinNames } from '../../../base/text';
import { UNDO_LABELS } from '../../../content/texts/undo-labels';
import { WORDS } from '../../../content/texts/words';
import { edgeBounds, edgePath } from '../../../model/board/edge-path';
import { type Box, overlaps, strokeBounds, turnedBox } from '../../../model/board/geometry';
import type { BoardDocument, BoardEdge } from '../../../model/board/types';
import { pageLocale } from '../../../shell/language/page-locale';
import { STEP_NOTICE, sayOnly, showNotice } from '../../../ui/notices/notices';
import { cardName } from '../card-name';
import { changedElements, changedParts } from './changed-elements';

export { takeBack } from './take-back';

interface Step {
  direction: 'undo' | 'redo';
  before: BoardDocument;
  after: BoardDocument;
  /** Everybody who sees the screen has seen the change. */
  isSeen?: boolean;
  /** Takes the step back. */
  reverse(): void;
}

const MOST_NAMES = 2;
const LONGEST_NAME = 40;

/** Says what has changed by undo or redo, and offers the way back. */
export function tellStep({ direction, before, after, isSeen = false, reverse }: Step): void {
  const locale = pageLocale();
  const { gone, added, changed } = changedElements(before, after);
  const isUndo = direction === 'undo';
  const kinds = [
    { label: UNDO_LABELS.gone, nodes: gone },
    { label: UNDO_LABELS.back, nodes: added },
    { label: isUndo ? UNDO_LABELS.asBefore : UNDO_LABELS.changedAgain, nodes: changed },
  ];
  const unnamed = { label: isUndo ? UNDO_LABELS.undone : UNDO_LABELS.redone, nodes: [] };
  const { label, nodes } = kinds.find((kind) => kind.nodes.length > 0) ?? unnamed;
  // A bill has three elements of one name, and a folder of the reading desk two.
  const all = [...new Set(nodes.map((node) => cutText(cardName(node, locale), LONGEST_NAME)))];
  const names = all.slice(0, MOST_NAMES);
  const more = all.length > MOST_NAMES ? [`+${all.length - MOST_NAMES}`] : [];
  const text = fillText(textForLocale(label, locale), { name: joinNames([joinWords(names, locale), ...more], ' ') });
  if (isSeen) {
    sayOnly(text);
    return;
  }
  showNotice({
    id: STEP_NOTICE,
    text,
    action: { label: textForLocale(isUndo ? UNDO_LABELS.redo : WORDS.undo, locale), run: reverse },
    untilChange: true,
  });
}

/** Whether a free canvas that fills the window shows a difference between two versions of its board. */
export function isSeenOnCanvas(before: BoardDocument, after: BoardDocument): boolean {
  const { x, y, zoom } = after.view;
  const sight: Box = { x: -x / zoom, y: -y / zoom, w: window.innerWidth / zoom, h: window.innerHeight / zoom };
  const boxOf =
    ({ nodes }: BoardDocument) =>
    (edge: BoardEdge) => {
      const path = edgePath(edge, nodes);
      return path && edgeBounds(path);
    };
  const boxes = [
    ...changedParts(before.nodes, after.nodes)
      .flat()
      .map((node) => node && turnedBox(node)),
    ...changedParts(before.strokes, after.strokes)
      .flat()
      .map((stroke) => stroke && strokeBounds(stroke)),
    ...changedParts(before.edges, after.edges).flatMap(([old, now]) => [
      old && boxOf(before)(old),
      now && boxOf(after)(now),
    ]),
  ];
  return before.background !== after.background || boxes.some((box) => box !== undefined && overlaps(box, sight));
}
