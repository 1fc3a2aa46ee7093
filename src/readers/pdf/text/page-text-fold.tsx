import { useEffect, useState } from 'react';
import { useLocale } from '../../../shell/language/locale';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { Fold } from '../../../ui/pieces/fold';
import { PDF_TEXTS } from '../pdf-texts';
import { textOfPage } from './cached-page-text';
import { flowingText } from './flowing-text';

/** Time in milliseconds until the text is read, to skip pages while scrolling. */
const DELAY = 150;

interface PageTextProps {
  pdf: PDFDocumentProxy;
  page: number;
}

/** The text of a page for screen readers and copying. Hidden for pages without text. */
export function PageTextFold(props: PageTextProps) {
  const { p } = useLocale();
  const text = usePageText(props);
  if (!text) return null;
  return (
    <Fold title={p(PDF_TEXTS.text)} isText>
      <p dir="auto">{text}</p>
    </Fold>
  );
}

/** The same where there is no room for it: only screen readers find it, who would know of nothing but pictures. */
export function SpokenPageText(props: PageTextProps) {
  const text = usePageText(props);
  return (
    text && (
      <p className="k-hidden" dir="auto">
        {text}
      </p>
    )
  );
}

function usePageText({ pdf, page }: PageTextProps): string {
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
  return text.trim() && flowingText(text);
}
