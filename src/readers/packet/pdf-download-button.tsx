/*
 * Fetches a PDF and hands it over to be saved under a name taken from its address. The button is
 * locked while this runs, and a failure adds an alert with a plain link beside it.
 */
import type { AtlasVolume } from '../../content/library/volume';
import { saveBlob } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { downloadPdf } from '../../shell/pdf/download-pdf';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { useTask } from '../../ui/use-task';
import { PACKET_LABELS } from './packet-labels';

interface PdfDownloadButtonProps {
  /**
   * Key and address are enough, so documents that are not volumes can be saved too.
   */
  volume: Pick<AtlasVolume, 'key' | 'url'>;
  compact?: boolean;
}

/** Saves the PDF of a volume. If that fails, its address is left. */
export function PdfDownloadButton({ volume, compact = false }: PdfDownloadButtonProps) {
  const { p } = useLocale();
  const { isBusy, hasFailed, run } = useTask();
  // Saving starts once the whole file is there. A failed download rejects before that, and `run`
  // turns it into `hasFailed`.
  const save = async () => saveBlob(await downloadPdf(volume), fileNameOf(volume));
  return (
    <>
      <button
        type="button"
        className={compact ? 'k-tool' : 'k-button quiet'}
        aria-label={compact ? 'Download PDF' : undefined}
        disabled={isBusy}
        onClick={() => run(save)}
      >
        <Icon name="download" size={compact ? undefined : 18} />
        {!compact && <span>{p(PACKET_LABELS.download)}</span>}
      </button>
      {hasFailed && (
        <p className="failed" role="alert">
          {p(PACKET_LABELS.error)} <SafeLink href={volume.url}>{p(PACKET_LABELS.download)}</SafeLink>
        </p>
      )}
    </>
  );
}

/**
 * `/works/velkar.pdf` gives `velkar.pdf`. After a closing slash the last part is empty but not
 * undefined, so it takes `||`, not `??`, to reach the key.
 */
export const fileNameOf = ({ key, url }: Pick<AtlasVolume, 'key' | 'url'>): string =>
  url.split('/').at(-1) || `${key}.pdf`;
