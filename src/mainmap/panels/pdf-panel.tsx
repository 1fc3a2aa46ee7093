import { localizedText } from '../../base/languages';
import { fullAddress } from '../../model/public-map/entry-link';
import { PdfViewer } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { pinWebsite } from '../operations/tiles/pin-website';
import { useMap, useMapState } from '../state/map-context';
import { PanelFooter } from './panel-footer';

const KEEP = localizedText(
  'In deiner Ordnung hinterlegen',
  'Save in your order',
  'Ranger dans ton ordre',
  'احفظه في ترتيبك',
  'Düzenine kaydet',
  'Guardar en tu orden',
);

/** Reads a PDF that was found, and keeps it as an element. */
export function PdfPanel() {
  const map = useMap();
  const { p } = useLocale();
  const pdf = useMapState(({ searchPdf }) => searchPdf);
  if (!pdf) return null;
  const { title, body } = pdf;
  const url = fullAddress(pdf.url);
  return (
    <>
      <PdfViewer src={resolveAssetUrl(pdf.url)} title={title} />
      <PanelFooter>
        <button
          type="button"
          className="k-button main"
          onClick={() =>
            pinWebsite(map, { url, title, description: body, parts: [{ id: 'pdf', kind: 'pdf', title, url }] })
          }
        >
          {p(KEEP)}
        </button>
      </PanelFooter>
    </>
  );
}
