import { useMemo } from 'react';
import { localizedText } from '../../base/languages';
import { joinParts } from '../../base/text';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { FULL_PROJECT } from '../../content/texts/refusal-texts';
import { studioLabel } from '../../content/texts/studio-labels';
import { WORDS } from '../../content/texts/words';
import { ORDERS_LABEL } from '../../content/texts/workspace-labels';
import { countBoards, countNodes } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';
import { loneItem } from '../../model/collection/element-tree';
import { elementEntries } from '../../model/edit/element-index';
import { finishedElements } from '../../model/element/finished';
import { isOwn } from '../../model/element/own';
import { fileSize, fileTypeOf } from '../../model/files/file-type';
import type { ElementRef } from '../../model/records/element-ref';
import { BOARD_TREE_LIMITS } from '../../model/records/limits';
import { contentsOfOrders, removeElements } from '../../model/removing/removed-orders';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { FileNote } from '../../ui/files/file-note';
import { MAKE_ROOM_LABEL } from '../../ui/make-room';
import { offerUndo } from '../../ui/notices/offer-undo';
import { Sheet } from '../../ui/overlay/sheet';
import { BestRows } from '../../ui/pieces/best-rows';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { useToday } from '../../ui/use-minute';
import { NO_FILES_LABEL } from '../intake/intake-texts';
import type { WorkspacePageProps } from '../page-props';

const TEXTS = {
  tasks: localizedText(
    'Erledigte Aufgaben',
    'Completed tasks',
    'Tâches terminées',
    'المهام المنجزة',
    'Biten görevler',
    'Tareas terminadas',
  ),
  appointments: localizedText(
    'Vergangene Termine',
    'Past appointments',
    'Rendez-vous passés',
    'المواعيد الماضية',
    'Geçmiş randevular',
    'Citas pasadas',
  ),
};

interface FilesSheetProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'> {
  onOpen(ref: ElementRef): void;
  onClose(): void;
}

/**
 * What can go from a full project: all that is done or over in one step, orders when they take the room, and the person's
 * files, the largest first. One opens them here to remove some.
 */
export function FilesSheet({ root, onOpen, onClose, ...project }: FilesSheetProps) {
  const { p, locale } = useLocale();
  const today = useToday();
  const finished = useMemo(() => finishedElements(root, today), [root, today]);
  const remove = (kind: keyof typeof TEXTS) => {
    // Another window may have opened some of them again.
    const removed = changeProject(project, (newest) => {
      const refs = finishedElements(newest, today)[kind];
      return { root: removeElements(newest, refs, 'remove'), count: refs.length };
    });
    if (!removed?.count) return;
    const name = joinParts(p(TEXTS[kind]), removed.count.toLocaleString(locale));
    offerUndo(studioLabel('removed', locale, { name }), removed.step);
  };
  const rows = (['tasks', 'appointments'] as const).filter((kind) => finished[kind].length > 0);
  const orders = useMemo(() => (isOutOfBoards(root) ? ownOrders(root) : []), [root]);
  const files = useMemo(
    () =>
      elementEntries(root)
        .flatMap((entry) => {
          const { media, title, key, ref } = loneItem(root, entry);
          return media && entry.node.assetId && isOwn(root, entry) ? { key, ref, title, media } : [];
        })
        .sort((one, other) => fileSize(other.media) - fileSize(one.media)),
    [root],
  );
  // Notes and payments only go one by one.
  const isFull = countNodes(root) >= BOARD_TREE_LIMITS.nodes;
  return (
    <Sheet open onClose={onClose} history={false} long title={p(MAKE_ROOM_LABEL)}>
      {rows.length > 0 && (
        <ul className="k-list full">
          {rows.map((kind) => (
            <Row
              key={kind}
              title={p(TEXTS[kind])}
              note={countedElements(finished[kind].length, locale)}
              start={<TileArt plane="elements" name={kind === 'tasks' ? 'task' : 'event'} />}
              end={
                <button
                  type="button"
                  className="k-button quiet"
                  aria-label={joinParts(p(WORDS.remove), p(TEXTS[kind]))}
                  onClick={() => remove(kind)}
                >
                  {p(WORDS.remove)}
                </button>
              }
            />
          ))}
        </ul>
      )}
      {orders.length > 0 && (
        <BestRows title={p(ORDERS_LABEL)} items={orders} best={5}>
          {({ key, ref, title, count }) => (
            <Row
              key={key}
              title={title}
              note={countedElements(count, locale)}
              start={<TileArt plane="elements" name="folder" />}
              onClick={() => onOpen(ref)}
            />
          )}
        </BestRows>
      )}
      {files.length + rows.length + orders.length === 0 ? (
        <Empty motif="document">{p(isFull ? FULL_PROJECT : NO_FILES_LABEL)}</Empty>
      ) : (
        <LongList className="k-list full" items={files}>
          {({ key, ref, title, media }) => (
            <Row
              key={key}
              title={title}
              note={<FileNote {...media} />}
              start={
                <TileArt
                  plane="elements"
                  name={fileTypeOf(media.mime).icon}
                  source={media.mime.startsWith('image/') ? media.src : undefined}
                  lazy
                />
              }
              onClick={() => onOpen(ref)}
            />
          )}
        </LongList>
      )}
    </Sheet>
  );
}

const isOutOfBoards = (root: BoardDocument): boolean => countBoards(root) >= BOARD_TREE_LIMITS.maps;

/** Those with the least in them come first. */
const ownOrders = (root: BoardDocument) =>
  elementEntries(root)
    .filter((entry) => entry.node.submapId && !entry.node.locked && isOwn(root, entry))
    .map((entry) => {
      const { key, ref, title } = loneItem(root, entry);
      return { key, ref, title, count: contentsOfOrders(root, [ref]).length };
    })
    .sort((one, other) => one.count - other.count);
