import { useEffect, useState } from 'react';
import { useLocale } from '../../../shell/locale';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { Fold } from '../../../ui/pieces/fold';
import { PDF_TEXTS } from '../pdf-texts';
import { textOfPage } from './page-text';

/** A page that is only passed by isn't read. */
const CALM = 150;

/** The words of a page, to read aloud or to copy. Nothing for a page that has none. */
export function PageTextFold({ pdf, page }: { pdf: PDFDocumentProxy; page: number }) {
  const { p } = useLocale();
  const [text, setText] = useState('');
  useEffect(() => {
    let isShown = true;
    const timer = setTimeout(() => {
      textOfPage(pdf, page).then((next) => isShown && setText(next));
    }, CALM);
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [pdf, page]);
  if (!text.trim()) return null;
  return (
    <Fold title={p(PDF_TEXTS.text)}>
      <p dir="auto">{text}</p>
    </Fold>
  );
}
