import { useEffect, useRef } from 'react';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { elementEntries, entryRef, findElement } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { pageLocale } from '../../shell/language/page-locale';
import { notices, showNotice } from '../notices/notices';

type ShownEntry = Pick<BoardTreeEntry, 'node' | 'board'>;

/**
 * Says that the element of a screen was deleted in another window, since the screen closes then. A deletion in this window
 * has a notice of its own, with the way back.
 */
export function useTellRemoved(root: BoardDocument, entry: ShownEntry | undefined): void {
  const last = useRef<{ projectId: string; entry: ShownEntry }>(undefined);
  useEffect(() => {
    const before = last.current;
    last.current = entry && { projectId: root.id, entry };
    if (before?.projectId !== root.id || findElement(root, entryRef(before.entry))) return;
    const { node, board } = before.entry;
    const wasMoved = elementEntries(root).some((other) => other.node.id === node.id);
    if (wasMoved || notices.getState().passing?.untilChange) return;
    const locale = pageLocale();
    showNotice({ text: studioLabel('removed', locale, { name: shownName(node, board, locale) }) });
  });
}
