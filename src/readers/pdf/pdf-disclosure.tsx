import { useId, useState } from 'react';
import { localizedText } from '../../base/languages';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import type { PdfDisclosureProps } from '../reader-props';
import './pdf-disclosure.css';

const PdfViewer = lazyScreen(() => import('./pdf-viewer').then((module) => module.PdfViewer));

const EXPAND = localizedText(
  'PDF ausklappen',
  'Expand PDF',
  'Déplier le PDF',
  'وسّع ملف PDF',
  'PDF’yi aç',
  'Desplegar el PDF',
);
const COLLAPSE = localizedText(
  'PDF einklappen',
  'Collapse PDF',
  'Replier le PDF',
  'اطوِ ملف PDF',
  'PDF’yi kapat',
  'Plegar el PDF',
);

/** A PDF that unfolds in place. It is only loaded while it is open. */
export function PdfDisclosure({ title, ...document }: PdfDisclosureProps) {
  const { p } = useLocale();
  const [isOpen, setIsOpen] = useState(false);
  const region = useId();
  return (
    <section className="vx-pdf-disclosure k-fold" data-open={isOpen} data-pdf-disclosure data-vx-control>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={region}
        aria-label={`${title} · ${p(isOpen ? COLLAPSE : EXPAND)}`}
        onClick={() => setIsOpen(!isOpen)}
      >
        <small>PDF</small>
        <b dir="auto">{title}</b>
      </button>
      <div id={region} inert={!isOpen}>
        {isOpen && <PdfViewer {...document} title={title} simple />}
      </div>
    </section>
  );
}
