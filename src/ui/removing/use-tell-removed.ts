import { useEffect, useRef } from 'react';
import { studioLabel } from '../../content/texts/studio-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef, findElement } from '../../model/edit/element-index';
import { elementDisplayName } from '../../model/edit/naming';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import type { ElementRef } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import { notices, showNotice } from '../notices/notices';

type ShownEntry = Pick<BoardTreeEntry, 'node' | 'board'>;

/**
 * Says that the element of a screen was deleted in another window, since the screen closes then. A deletion in this window
 * has a notice of its own, with the way back.
 */
export function useTellRemoved(root: BoardDocument, entry: ShownEntry | undefined): void {
  const last = useRef<{ projectId: string; entry: ShownEntry; ref: ElementRef }>(undefined);
  useEffect(() => {
    const before = last.current;
    last.current = entry && { projectId: root.id, entry, ref: keepRefs(root, entryRef(entry)) };
    if (before?.projectId !== root.id) return;
    const { node, board } = before.entry;
    tellIfRemoved(root, before.ref, elementDisplayName(node, board));
  });
}

/** The same for an element that a screen has shown until now. Its reference comes from `keepRefs`. */
export function tellIfRemoved(root: BoardDocument, ref: ElementRef, title: string): void {
  if (!findElement(root, followRefs(root, ref))) tellRemoved(title);
}

/** The same for a screen that knows that its element is gone. */
export function tellRemoved(title: string): void {
  if (notices.getState().passing?.untilChange) return;
  const locale = pageLocale();
  showNotice({ text: studioLabel('removed', locale, { name: shownTitle(title, locale) }) });
}
