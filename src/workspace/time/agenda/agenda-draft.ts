import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import type { ElementKey } from '../../../model/records/element-ref';

/** The open entry. Without a kind it has yet to be chosen; without a key the entry is new. */
export interface AgendaDraft {
  kind?: AgendaKind;
  key?: ElementKey;
}

/** The history key for the open entry. */
export const agendaKey = (rootId: string): string => `agenda:${rootId}:false`;
