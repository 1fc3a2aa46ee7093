/*
 * Offers what belongs to a packet beyond its shelf: two further PDFs and an archive of the
 * volumes. The PDFs open in the packet's own viewer when offline PDFs are at hand, and are plain
 * links otherwise. The archive runs as a task, which locks its button while busy and shows an
 * alert on failure.
 */
import { textForLocale } from '../../base/languages';
import type { LibraryPacket } from '../../content/library/packets';
import type { AtlasVolume } from '../../content/library/volume';
import { useLocale } from '../../shell/language/locale';
import { hasOfflinePdfs } from '../../shell/pdf/offline-pdf';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { Fold } from '../../ui/pieces/fold';
import { useTask } from '../../ui/use-task';
import { PACKET_LABELS } from './packet-labels';
import type { PacketDocument } from './packet-pdf';
import { downloadVolumeZip } from './volume-zip';

interface PacketResourcesProps {
  packet: LibraryPacket;
  volumes: readonly AtlasVolume[];
  /** Nothing above has said what the packet is for. */
  hasPurpose: boolean;
  /**
   * Takes any document, since neither of the two PDFs here is a volume of the shelf.
   */
  onPdf(document: PacketDocument): void;
}

/**
 * Also serves as the mark by which `addressOf` recognises the picture series, so the list below
 * has to use this same constant.
 */
const SERIES_PDF = '/korvo/bib-bildserie/Korvo-Ruv-Zov-Bildserie.pdf';

/** What one can take along of a packet. */
export function PacketResources({ packet, volumes, hasPurpose, onPdf }: PacketResourcesProps) {
  const { locale, p, link } = useLocale();
  // Belongs to the archive alone; the PDFs above stay usable while it is being made.
  const { isBusy, hasFailed, run } = useTask();
  // The second entry has no title and takes its label instead. The keys are made up here, and
  // identify the document in the list and in the viewer.
  const documents = [
    {
      icon: 'book' as const,
      label: p(PACKET_LABELS.cover),
      title: packet.title,
      key: `cover-${packet.id}`,
      url: `/works/bib-covers/paket-${packet.id}.pdf`,
    },
    { icon: 'image' as const, label: p(PACKET_LABELS.series), key: 'bib-bildserie', url: SERIES_PDF },
  ];
  // Without packaged files the picture series is a page of the site.
  const addressOf = ({ url }: { url: string }) => (url === SERIES_PDF ? link('/Ruv#bildserie') : url);
  return (
    <Fold title={p(PACKET_LABELS.resources)}>
      {hasPurpose && <p className="k-small">{textForLocale(packet.purpose, locale)}</p>}
      {documents.map(({ icon, label, title = label, ...document }) => {
        // Icon and label are the same for the button and the link, so the two cannot drift apart.
        const content = (
          <>
            <Icon name={icon} />
            {label}
          </>
        );
        // `title` was taken out of `document` above, so it is put back for the viewer's heading. A
        // link needs just the address.
        return hasOfflinePdfs() ? (
          <button key={document.key} type="button" onClick={() => onPdf({ ...document, title })}>
            {content}
          </button>
        ) : (
          <SafeLink key={document.key} href={addressOf(document)}>
            {content}
          </SafeLink>
        );
      })}
      <button
        type="button"
        disabled={isBusy}
        aria-busy={isBusy}
        onClick={() => run(() => downloadVolumeZip(packet, volumes, locale))}
      >
        <Icon name="download" />
        {p(PACKET_LABELS.archive)}
      </button>
      {hasFailed && (
        <p className="failed" role="alert">
          {p(PACKET_LABELS.archiveError)}
        </p>
      )}
    </Fold>
  );
}
