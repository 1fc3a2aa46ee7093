import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import { lastingKey } from '../element/kept-refs';
import { isArchived } from '../element/marks';
import type { ElementKey } from '../records/element-ref';

interface Participant {
  /** The `lastingKey`: cases are stored on the device, and the person may be filed into an order. */
  key: ElementKey;
  title: string;
  type: 'person' | 'organisation';
  isArchived: boolean;
}

/** People, organisations and contacts, wherever they lie: all can be parties of a legal case. */
export const legalParticipants = memoizeWeak((root: BoardDocument): readonly Participant[] =>
  elementEntries(root)
    .filter(({ record, standard }) => PARTIES.has(record.mapline?.role) || standard.contact)
    .map((entry) => ({
      key: lastingKey(root, entry.ref),
      title: elementDisplayName(entry.node, entry.board),
      type: entry.record.mapline?.role === 'organization' ? 'organisation' : 'person',
      isArchived: isArchived(entry),
    })),
);

const PARTIES: ReadonlySet<string | undefined> = new Set(['person', 'organization']);
