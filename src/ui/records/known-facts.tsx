import type { ReactNode } from 'react';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { projectMemberEntries } from '../../model/categories/project-orders';
import { elementEntry, entryRef } from '../../model/edit/element-index';
import { boardBehind } from '../../model/edit/naming';
import { restingElements } from '../../model/element/archived-orders';
import { isArchived, isDone } from '../../model/element/marks';
import { setStandardRecord, standardRecordOf } from '../../model/element/standard-record';
import type { StandardRecord } from '../../model/records/standard-record';
import { standardCategoryOf } from '../../model/standard-orders/standard-category';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../change-project';
import type { ProjectAccess } from '../project-access';
import { elementStates } from './element-states';
import { InlineParts, openedFacts, recordFacts } from './entry-meta';
import { LockNote } from './lock-note';
import { RecordLinks, RecordSteps } from './record-details';

interface KnownFactsProps {
  root: BoardDocument;
  item: Pick<BoardTreeEntry, 'board' | 'node'>;
  project: ProjectAccess;
  /** What stands above the facts. */
  children?: ReactNode;
}

/** What the record of an opened element knows: how to reach somebody, what it costs, where it is. */
export function KnownFacts({ root, item, project, children }: KnownFactsProps) {
  const { locale, p } = useLocale();
  const ref = entryRef(item);
  const record = standardRecordOf(root, ref);
  const entry = elementEntry(root, ref);
  const shown = entry ? standardCategoryOf('inbox', entry) : 'inbox';
  const isProject = shown === 'projects';
  const set = (patch: Partial<StandardRecord>) =>
    changeProject(project, (newest) => setStandardRecord(newest, ref, patch));
  const liesInArchive = !!entry && (isArchived(entry) || restingElements(root).has(entry.key));
  const marks = entry ? elementStates({ isArchived: liesInArchive, isDone: isDone(entry.node) }).map(p) : [];
  const facts = [...marks, ...recordFacts(record, locale), ...openedFacts(record, locale)];
  return (
    <div className="record-facts">
      {children}
      <InlineParts parts={facts} />
      {isProject && (
        <RecordSteps {...{ record, set }} members={boardBehind(item) ? projectMemberEntries(root, ref) : undefined} />
      )}
      <RecordLinks {...{ shown, record, set }} />
      <LockNote {...{ root, project }} element={ref} />
    </div>
  );
}
