import type { ReactNode } from 'react';
import type { AtlasVolume } from '../../content/library/volume';
import type { BoardDocument } from '../../model/board/types';
import { findAtlasVolume } from '../../model/catalogue/library';
import { resolveOpenTarget } from '../../model/pages/open-target';
import type { ElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { bareEntryId } from '../../model/records/import-id';
import { PdfViewer } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import type { WorkspacePageProps } from '../page-props';
import { MagazineLayer } from './magazine-layer';
import './reading.css';
import { standsForMagazine } from './stands-for-magazine';

interface ElementReaderProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'> {
  element: ElementRef;
  /** The page is the table of a book packet, on which volumes are there to be read. */
  onPacketTable: boolean;
  onClose(): void;
  /** What shows any other element. */
  children: ReactNode;
}

/** Opens volumes of the library and the magazine to read; everything else shows in its panel. */
export function ElementReader({ element, onPacketTable, onClose, children, ...project }: ElementReaderProps) {
  const volume = onPacketTable ? volumeOf(project.root, element) : undefined;
  if (volume) return <VolumeLayer volume={volume} onClose={onClose} />;
  // Pages of the magazine that were kept as elements show as such.
  const opensAs = resolveOpenTarget(project.root, element)?.kind;
  const isMagazine = standsForMagazine(project.root, element) && (opensAs === 'sittra' || opensAs === 'content');
  return isMagazine ? <MagazineLayer {...project} onClose={onClose} /> : children;
}

function volumeOf(root: BoardDocument, ref: ElementRef): AtlasVolume | undefined {
  const { importId = '' } = functionalRecordOf(root, ref).element ?? {};
  return findAtlasVolume(bareEntryId(importId));
}

function VolumeLayer({ volume, onClose }: { volume: AtlasVolume; onClose(): void }) {
  const { t } = useLocale();
  return (
    <Modal open onClose={onClose} history={false} className="k k-screen kfw-volume" label={volume.title}>
      <header className="k-beside-clock">
        <button type="button" className="k-button" onClick={onClose}>
          <Icon name="return" />
          {t('back')}
        </button>
        <b dir="auto">{volume.title}</b>
      </header>
      <PdfViewer src={resolveAssetUrl(volume.url)} title={volume.title} simple horizontal />
    </Modal>
  );
}
