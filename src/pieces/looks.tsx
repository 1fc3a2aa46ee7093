/*
 * Shows the colours and the text styles as fixed samples. Both get their look from the stylesheet,
 * the swatches through custom properties and the texts through class names, so a change of style
 * there appears here without an edit.
 */
import { Specimen, useSample } from './specimen';

/**
 * Each entry serves as key, as visible label and as the name of a custom property: 'ink-2' is
 * painted with var(--ink-2). An entry without such a property leaves its swatch with no
 * background, so names here and in the stylesheet must change together.
 */
const COLOURS = [
  'paper',
  'card',
  'ink',
  'ink-2',
  'accent',
  'soft',
  'stone',
  'well',
  'now',
  'danger',
  'ok',
  'rim',
] as const;

export function Looks() {
  const sampleText = useSample();
  return (
    <>
      <Specimen id="colours" title={sampleText('Farben', 'الألوان')}>
        <div className="swatches">
          {COLOURS.map((name) => (
            <span key={name}>
              <i style={{ background: `var(--${name})` }} />
              {name}
            </span>
          ))}
        </div>
      </Specimen>
      <Specimen id="letters" title={sampleText('Schrift', 'الخط')}>
        <p className="largest">{sampleText('26. Dezember', '٢٦ ديسمبر')}</p>
        <p className="k-h">{sampleText('Balkon im Sommer', 'الشرفة في الصيف')}</p>
        <p className="k-h4">{sampleText('Meine Ordnung', 'ترتيبي')}</p>
        <p>
          {sampleText('Fahrrad zur Werkstatt bringen und Angebot einholen.', 'خذ الدراجة إلى الورشة واطلب عرض سعر.')}
        </p>
        <p className="k-small">
          {sampleText('Heute 09:30 · Rechnung über 1.284,60 €', 'اليوم 09:30 · فاتورة بمبلغ 1284.60 €')}
        </p>
        <p className="k-read">
          {sampleText(
            'Wer liest, bekommt Serifen: Artikel, Bücher, Zitate und eigene längere Texte.',
            'من يقرأ يرى خط الكتب: مقالات وكتب واقتباسات ونصوص طويلة.',
          )}
        </p>
      </Specimen>
    </>
  );
}
