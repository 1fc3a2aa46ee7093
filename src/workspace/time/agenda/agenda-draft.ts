import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import type { ElementKey } from '../../../model/records/element-ref';

/** What is open in the agenda's editor. Without a kind one has yet to choose it, without a key the entry is new. */
export interface AgendaDraft {
  kind?: AgendaKind;
  key?: ElementKey;
}

/** Where the history keeps it. */
export const agendaKey = (rootId: string): string => `agenda:${rootId}:false`;
