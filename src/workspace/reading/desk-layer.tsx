import { useEffect, useEffectEvent, useMemo } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { DESK_LABELS } from '../../content/texts/desk-labels';
import { categoryListItems } from '../../model/collection/category-items';
import { listDeskFolders } from '../../model/desk/desk-folders';
import type { DeskScope } from '../../model/desk/desk-store';
import { elementEntry } from '../../model/edit/element-index';
import { isArchived } from '../../model/element/marks';
import { type ElementRef, isElementRef, sameElementRef } from '../../model/records/element-ref';
import { functionalWorkspaceOf } from '../../model/records/functional-workspace';
import { ReadingDeskView, type WorkspaceActionRequest } from '../../readers';
import { LandscapePicture } from '../../shell/landscape-picture';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { pageHistory } from '../../ui/overlay/history';
import { Modal } from '../../ui/overlay/modal';
import { UploadButton } from '../intake/upload-button';
import type { FileIntake } from '../intake/use-file-intake';
import type { WorkspacePageProps } from '../page-props';
import './desk-layer.css';

interface DeskLayerProps
  extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'>,
    Pick<FileIntake, 'pickFiles' | 'takeFiles'> {
  /** The map of a desk folder. It may come from an old entry of the history. */
  scope: DeskScope;
  /** Nothing is open above it. */
  isOnTop: boolean;
  /** Of the colour that the person has chosen for this plane. */
  tone: 'dark' | 'light';
  onOpen(ref: ElementRef): void;
  onOpenFolder(mapRef: ElementRef): void;
  onOrder(order: StandardOrderKey): void;
  /** Opens the sheet in which the folder can be edited and removed. */
  onMore(folder: ElementRef): void;
  onClose(): void;
}

/** The reading desk over the whole page. */
export function DeskLayer(props: DeskLayerProps) {
  const { root, scope, isOnTop, tone, onOpen, onOpenFolder, onOrder, onMore, onClose, ...others } = props;
  const { pickFiles, takeFiles, ...project } = others;
  const { p, t } = useLocale();
  // Of other files nothing would be seen here.
  const pickPapers: FileIntake['pickFiles'] = (material) => pickFiles(material, undefined, '.pdf');
  const folder = useMemo(() => (isElementRef(scope) ? folderAt(root, scope) : undefined), [root, scope]);
  const isGone = scope !== undefined && !folder;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    // What is open above a folder that is gone stays open. Closing it may take until the step back has finished.
    if (isGone && isOnTop) pageHistory.afterStep(() => close());
  }, [isGone, isOnTop]);
  const { records, assignments } = functionalWorkspaceOf(root);
  // Listing them takes a while in a large project, and moving a card changes none of them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are the parts of the root on which the list depends
  const items = useMemo(() => {
    if (!folder) return categoryListItems(root, 'bib');
    return folder.members.flatMap((ref) => elementEntry(root, ref) ?? []).filter((entry) => !isArchived(entry));
  }, [root.nodes, root.maps, root.assets, root.mainmap?.standardOrders, records, assignments, folder]);
  if (isGone) return null;

  const title = folder?.title ?? p(DESK_LABELS.Lesetisch);
  return (
    <Modal
      open
      onClose={onClose}
      history={false}
      className="k k-place k-screen desk-layer"
      label={title}
      data-plane="order"
      data-tone={tone}
    >
      <LandscapePicture plane="order" />
      <header className="k-beside-clock">
        <button type="button" className="k-button" onClick={onClose}>
          <Icon name="return" />
          <bdi>{title}</bdi>
        </button>
        {folder && <IconButton name="more" label={t('more')} onClick={() => onMore(folder.ref)} />}
      </header>
      <ReadingDeskView
        {...{ root, items, onOpen, onOrder }}
        {...project}
        papersOnly
        scopeRef={scope}
        onOpenFunctionalMap={onOpenFolder}
        // Files are uploaded to the project, not to one of its folders.
        upload={scope ? undefined : <UploadButton kind="documents" pickFiles={pickPapers} takeFiles={takeFiles} />}
      />
      <footer ref={keepClearOfNotices}>
        <button type="button" className="k-button main" onClick={() => requestAction('desk-note')}>
          <MotifIcon name="thought" />
          {p(DESK_LABELS.Gedanke)}
        </button>
        <button type="button" className="k-button" onClick={() => requestAction('desk-frame')}>
          {p(DESK_LABELS.Rahmen)}
        </button>
        <button type="button" className="k-button" onClick={() => requestAction('desk-fit')}>
          {p(DESK_LABELS['Alles zeigen'])}
        </button>
      </footer>
    </Modal>
  );
}

const folderAt = (root: DeskLayerProps['root'], scope: ElementRef) =>
  listDeskFolders(root).find(({ mapRef }) => sameElementRef(mapRef, scope));

const requestAction = (action: WorkspaceActionRequest['action']) =>
  window.dispatchEvent(new CustomEvent<WorkspaceActionRequest>('korvo-workspace-action', { detail: { action } }));
