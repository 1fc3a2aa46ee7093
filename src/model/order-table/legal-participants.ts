import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../board/types';
import { standardRecordOf } from '../element/standard-record';
import type { ElementKey } from '../records/element-ref';
import { buildOrderRows } from './order-rows';

/** People and organisations in the project that can be parties of a legal case. */
export const legalParticipants = memoizeWeak((root: BoardDocument) =>
  [...buildOrderRows(root).rows.values()]
    .filter(({ item, record }) => PARTIES.has(record.mapline?.role) || standardRecordOf(root, item.ref).contact)
    .map(({ item: { key, title }, record }): { key: ElementKey; title: string; type: 'person' | 'organisation' } => ({
      key,
      title,
      type: record.mapline?.role === 'organization' ? 'organisation' : 'person',
    })),
);

const PARTIES: ReadonlySet<string | undefined> = new Set(['person', 'organization']);
