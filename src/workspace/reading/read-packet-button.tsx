import { localizedText } from '../../base/languages';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import type { WorkspaceActions } from '../page-props';

const READ_PACKET_LABEL = localizedText(
  'Paket lesen',
  'Read packet',
  'Lire le paquet',
  'قراءة الحزمة',
  'Paketi oku',
  'Leer el paquete',
);

/** A button in the title bar of a packet's table. */
export function ReadPacketButton({
  packet,
  openWorkspaceLayer,
}: Pick<WorkspaceActions, 'openWorkspaceLayer'> & { packet: ElementRef }) {
  const { p } = useLocale();
  return (
    <IconButton
      name="book"
      label={p(READ_PACKET_LABEL)}
      onClick={() => openWorkspaceLayer({ kind: 'packet', ref: packet })}
    />
  );
}
