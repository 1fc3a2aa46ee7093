import { useMemo } from 'react';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { isFurtherCard } from '../../model/board/order-cards';
import { shownTitle } from '../../model/board/shown-title';
import { loneItem } from '../../model/collection/element-tree';
import { elementEntries } from '../../model/edit/element-index';
import { isPutAway, setArchived } from '../../model/element/marks';
import { isOwn } from '../../model/element/own';
import { keepTilesInPlace } from '../../model/order-table/keep-tiles';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { IconButton } from '../../ui/icons/icon';
import { offerUndo } from '../../ui/notices/offer-undo';
import { Sheet } from '../../ui/overlay/sheet';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { ElementRow } from '../../ui/records/element-row';
import type { WorkspacePageProps } from '../page-props';

interface ArchiveSheetProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'> {
  onOpen(ref: ElementRef): void;
  onClose(): void;
}

/** What the person has put away or taken off the list of their elements, with the way back. */
export function ArchiveSheet({ root, onOpen, onClose, ...project }: ArchiveSheetProps) {
  const { locale, p } = useLocale();
  const items = useMemo(
    () =>
      elementEntries(root)
        .filter((entry) => isPutAway(entry) && isOwn(root, entry) && !isFurtherCard(entry))
        .map((entry) => loneItem(root, entry)),
    [root],
  );
  const restore = (ref: ElementRef, title: string) => {
    const restored = changeProject(project, (newest) => keepTilesInPlace(newest, setArchived(newest, ref, false)));
    if (restored) offerUndo(`${p(STANDARD_ORDER_LABELS.restored)} · ${shownTitle(title, locale)}`, restored.step);
  };
  return (
    <Sheet open onClose={onClose} history={false} long title={p(STANDARD_ORDER_LABELS.archived)}>
      {items.length === 0 ? (
        <Empty motif="folder">{p(STANDARD_ORDER_LABELS.archiveEmpty)}</Empty>
      ) : (
        <LongList className="k-list full" items={items}>
          {(item) => (
            <ElementRow
              key={item.key}
              item={item}
              onOpen={() => onOpen(item.ref)}
              end={
                <IconButton
                  name="undo"
                  label={`${p(STANDARD_ORDER_LABELS.restore)} · ${shownTitle(item.title, locale)}`}
                  onClick={() => restore(item.ref, item.title)}
                />
              }
            />
          )}
        </LongList>
      )}
    </Sheet>
  );
}
