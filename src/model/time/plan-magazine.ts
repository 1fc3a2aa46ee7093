import type { BoardDocument } from '../board/types';
import { scheduleMagazine } from '../catalogue-import/keep-magazine';
import { findMagazineElement } from '../collection/magazine-element';
import { entryRef } from '../edit/element-index';
import { scheduleAtTime } from './schedule';

/** Plans when to read the magazine. The time line shows material from elsewhere only when it was planned there. */
export function planMagazine(root: BoardDocument, moment: string, categoryId: string): BoardDocument {
  const scheduled = scheduleMagazine(root, moment, categoryId);
  return scheduleAtTime(scheduled, entryRef(findMagazineElement(scheduled)!), Date.parse(moment));
}
