/*
 * Shows one PDF above the rest of the packet, with the way back and the download in its header. It
 * keeps no state: the caller chooses the document and takes the view away in `onBack`.
 */
import type { Ref } from 'react';
import type { AtlasVolume } from '../../content/library/volume';
import { resolveAssetUrl } from '../../shell/files/assets';
import { PdfViewer } from '../pdf/pdf-viewer';
import { BackButton } from './back-button';
import { PdfDownloadButton } from './pdf-download-button';

/** A volume, or another PDF that comes with a packet. */
export type PacketDocument = Pick<AtlasVolume, 'key' | 'title' | 'url'>;

interface PacketPdfProps {
  /**
   * The packet reader hands this section to its overlay as the surface.
   */
  ref: Ref<HTMLElement>;
  document: PacketDocument;
  compact: boolean;
  /** What shows again after this. */
  backTo: string;
  onBack(): void;
}

/**
 * Inside this component `document` is the PDF and hides the browser's global of that name.
 */
export function PacketPdf({ ref, document, compact, backTo, onBack }: PacketPdfProps) {
  const { title, url } = document;
  return (
    <section ref={ref} className="pdf" aria-label={title} data-kfw-no-gesture>
      <header className="k-beside-clock">
        <BackButton label={compact ? undefined : backTo} onClick={onBack} />
        <PdfDownloadButton volume={document} compact={compact} />
      </header>
      <PdfViewer src={resolveAssetUrl(url)} title={title} simple />
    </section>
  );
}
