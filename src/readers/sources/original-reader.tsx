import { mediumAt } from '../../model/files/medium-at';
import type { SourceOriginal } from '../../model/sources/open-source-original';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { MediaPlayer } from '../../ui/cards/media-player';
import { ElementImage } from '../../ui/tiles/element-image';
import { PdfViewer } from '../pdf/pdf-viewer';
import { SaveFileButton } from '../sheets/save-file-button';
import { SpreadsheetPreview } from '../sheets/spreadsheet-preview';

type Shown = 'pdf' | 'image' | 'video' | 'audio' | 'file' | undefined;

/** How an original can be shown in the app; nothing for web sites, which show their films and pictures on pages. */
function shownAs({ pdf, mime, medium, asset, url }: SourceOriginal): Shown {
  if (pdf) return 'pdf';
  if (!asset && !mediumAt(url)) return undefined;
  const kind = (mime || medium).split('/')[0];
  if (kind === 'image' || kind === 'video' || kind === 'audio') return kind;
  return asset && 'file';
}

export const isReadableHere = (original: SourceOriginal): boolean => shownAs(original) !== undefined;

/** The original of a fact, at the place that proves it. */
export function OriginalReader({ original, locator }: { original: SourceOriginal; locator: string }) {
  const { locale } = useLocale();
  const { url, title, page, second, asset } = original;
  const kind = shownAs(original);
  return (
    <>
      {locator && (
        <p className="k-small" dir="auto">
          {locator}
        </p>
      )}
      {kind === 'pdf' && <PdfViewer src={resolveAssetUrl(url)} title={title} initialPage={page} />}
      {kind === 'image' && <ElementImage source={url} size="page" alt={title} />}
      {(kind === 'video' || kind === 'audio') && (
        <MediaPlayer kind={kind} source={url} label={title} locale={locale} startAt={second} controls />
      )}
      {kind === 'file' && asset && <SpreadsheetPreview asset={asset} locator={locator} />}
      {kind !== 'pdf' && asset && <SaveFileButton asset={asset} title={title} />}
    </>
  );
}
