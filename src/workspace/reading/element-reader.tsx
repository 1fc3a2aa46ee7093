import type { ReactNode } from 'react';
import type { AtlasVolume } from '../../content/library/volume';
import type { BoardDocument } from '../../model/board/types';
import { findAtlasVolume } from '../../model/catalogue/library';
import type { ElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { bareEntryId } from '../../model/records/import-id';
import { PdfViewer } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import './reading.css';

interface ElementReaderProps {
  root: BoardDocument;
  element: ElementRef;
  onClose(): void;
  /** What shows any other element. */
  children: ReactNode;
}

/** Opens an element on the table of a book packet, on which volumes are there to be read. */
export function ElementReader({ root, element, onClose, children }: ElementReaderProps) {
  const volume = volumeOf(root, element);
  return volume ? <VolumeLayer volume={volume} onClose={onClose} /> : children;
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
