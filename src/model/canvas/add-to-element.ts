import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardNode, NodeKind } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import { boardBehind } from '../edit/naming';
import type { ElementRef } from '../records/element-ref';
import { addNode } from './add-node';
import { createSubBoard } from './add-sub-board';

/** `addNode` places an element by its centre; this one lands at the origin of its board. */
const ORIGIN = { x: 120, y: 85 };

/** Creates an element inside another one, which gets a board if it has none. */
export const addToElement = (
  root: Parameters<typeof editRoot>[0],
  into: ElementRef,
  kind: NodeKind,
  fields: Partial<BoardNode>,
  locale: Locale,
) =>
  editRoot(root, (draft): ElementRef => {
    const entry = draft.find(into) ?? refuse('element-reference');
    refuseLocked(draft, into);
    const boardId = boardBehind(entry) ?? createSubBoard(draft, into, studioLabel('untitled', locale));
    return addNode(draft, boardId, kind, fields, { point: ORIGIN, locale });
  });
