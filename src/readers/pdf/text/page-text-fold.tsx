import { useEffect, useState } from 'react';
import { useLocale } from '../../../shell/language/locale';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { Fold } from '../../../ui/pieces/fold';
import { PDF_TEXTS } from '../pdf-texts';
import { flowingText } from './flowing-text';
import { textOfPage } from './page-text';

/** Time in milliseconds until the text is read, to skip pages while scrolling. */
const DELAY = 150;

/** The text of a page for screen readers and copying. Hidden for pages without text. */
export function PageTextFold({ pdf, page }: { pdf: PDFDocumentProxy; page: number }) {
  const { p } = useLocale();
  const [text, setText] = useState('');
  useEffect(() => {
    let isShown = true;
    const timer = setTimeout(() => {
      textOfPage(pdf, page).then((next) => isShown && setText(next));
    }, DELAY);
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [pdf, page]);
  if (!text.trim()) return null;
  return (
    <Fold title={p(PDF_TEXTS.text)}>
      <p dir="auto">{flowingText(text)}</p>
    </Fold>
  );
}
