import { useLocale } from '../../shell/language/locale';
import type { PdfViewerProps } from '../reader-props';
import { PagePicture } from './drawing/page-picture';
import './pdf.css';
import { PdfReader } from './pdf-reader';
import { PDF_TEXTS } from './pdf-texts';
import { checkLength } from './readable-pdf';

/** Shows a PDF as a cover, as a single page or as a reader. */
export function PdfViewer({ thumbnail, onlyPage, ...reader }: PdfViewerProps) {
  const { p } = useLocale();
  const { src, title, initialPage } = reader;
  if (onlyPage) {
    const page = initialPage || 1;
    return <PagePicture key={page} src={src} page={page} failure={<p role="alert">{p(PDF_TEXTS.failed)}</p>} />;
  }
  if (thumbnail) {
    return (
      // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
      <div className="vx-pdf-cover" role="group" aria-label={title}>
        <PagePicture src={src} page={1} check={checkLength} failure="PDF" />
      </div>
    );
  }
  return <PdfReader key={src} {...reader} />;
}
