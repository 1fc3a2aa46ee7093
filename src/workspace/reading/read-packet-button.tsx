import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/locale';
import { IconButton } from '../../ui/icons/icon';
import type { WorkspaceActions } from '../page-props';
import { READ_PACKET_LABEL } from './reading-texts';

/** Stands in the title bar of a packet's table. */
export function ReadPacketButton({ packet, openLayer }: Pick<WorkspaceActions, 'openLayer'> & { packet: ElementRef }) {
  const { p } = useLocale();
  return (
    <IconButton name="book" label={p(READ_PACKET_LABEL)} onClick={() => openLayer({ kind: 'packet', ref: packet })} />
  );
}
