import { useState } from 'react';
import { fillText } from '../../base/text';
import type { AtlasVolume } from '../../content/library/volume';
import { OPEN_IN_ORDER_LABEL } from '../../content/texts/sharing/reference-line-texts';
import type { BoardDocument } from '../../model/board/types';
import { catalogueHits } from '../../model/catalogue/catalogue-index';
import { atlasVolumeId, findAtlasVolume, findLibraryPacket, libraryPacketId } from '../../model/catalogue/library';
import { expandPacket } from '../../model/catalogue-import/packets';
import { importAtlasVolume } from '../../model/catalogue-import/take-library';
import { showOnDesk } from '../../model/desk/show-on-desk';
import { elementEntries, entryRef, findElement } from '../../model/edit/element-index';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import { keepTilesInPlace } from '../../model/order-table/keep-tiles';
import type { ElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { importIdOfEntry } from '../../model/records/import-id';
import { PacketReader, ReferenceLine } from '../../readers';
import { useLocale } from '../../shell/language/locale';
import { readMagazinePage } from '../../shell/magazine-page';
import { changeProject } from '../../ui/change-project';
import { showNotice } from '../../ui/notices/notices';
import { Modal } from '../../ui/overlay/modal';
import { useCloseWhenGone } from '../../ui/overlay/use-close-when-gone';
import { useTellRemoved } from '../../ui/removing/use-tell-removed';
import type { WorkspacePageProps } from '../page-props';
import { TABLE_LABEL, VOLUME_TAKEN_TEXT } from './reading-texts';

interface PacketLayerProps extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'> {
  /** The element of the packet. It may come from an old entry of the history. */
  element: ElementRef;
  onOpen(ref: ElementRef): void;
  onDesk(): void;
  onClose(): void;
}

/** The height of the bars above and below the reading desk. */
const DESK_BARS = 116;

/** A book packet, read above its work table. */
export function PacketLayer({ root, element, onOpen, onDesk, onClose, ...project }: PacketLayerProps) {
  const { locale, p } = useLocale();
  const [lineTarget, setLineTarget] = useState<Element>();
  const packet = findLibraryPacket(functionalRecordOf(root, element).element?.importId ?? '');
  useTellRemoved(root, findElement(root, element));
  useCloseWhenGone(!packet, onClose);
  if (!packet) return null;

  const take = (atlasId: string) => {
    const volume = findAtlasVolume(atlasId);
    if (!volume || !changeProject(project, (newest) => importAtlasVolume(newest, volume))) return;
    showNotice({ text: fillText(p(VOLUME_TAKEN_TEXT), { title: volume.title }) });
  };
  const layOnDesk = (volume: AtlasVolume) => {
    const view = { width: innerWidth, height: innerHeight - DESK_BARS };
    const isPlaced = changeProject(project, (newest) => {
      const { root: taken, ref } = importAtlasVolume(newest, volume);
      return keepTilesInPlace(newest, showOnDesk(taken, ref, volume.key === 'sittra' ? readMagazinePage() : 1, view));
    });
    if (isPlaced) onDesk();
  };
  const openInOrder = () => {
    const hit = catalogueHits(locale).get(libraryPacketId(packet))!;
    if (changeProject(project, (newest) => collectCatalogueHit(newest, hit, [], locale))) onClose();
  };
  const openClip = (conceptId: string) => {
    // If the person has removed it, it is restored with the packet.
    const clip =
      elementOfEntry(project.getRoot(), conceptId) ??
      elementOfEntry(changeProject(project, (newest) => expandPacket(newest, element, locale))?.root, conceptId);
    if (clip) onOpen(clip);
  };
  return (
    <Modal open onClose={onClose} history={false} className="k k-screen" label={packet.title}>
      <PacketReader
        packet={packet}
        openLine={setLineTarget}
        onOpenClip={openClip}
        onTake={(volume) => take(atlasVolumeId(volume))}
        onDesk={layOnDesk}
        onInstall={openInOrder}
        installLabel={p(OPEN_IN_ORDER_LABEL)}
        onBack={onClose}
        backLabel={p(TABLE_LABEL)}
      />
      {lineTarget && (
        <ReferenceLine
          id={packet.id}
          target={lineTarget}
          takeToOrder
          onTake={(atlasId) => (atlasId === libraryPacketId(packet) ? openInOrder() : take(atlasId))}
          onClose={() => setLineTarget(undefined)}
        />
      )}
    </Modal>
  );
}

/** What the person has of an entry of the catalogue. */
function elementOfEntry(root: BoardDocument | undefined, entryId: string): ElementRef | undefined {
  const entry =
    root && elementEntries(root).find(({ record }) => record.element?.importId === importIdOfEntry(entryId));
  return entry && entryRef(entry);
}
