/*
 * Lays out notices, a failure, an empty state and progress lines with sample texts. Their action
 * buttons have empty handlers, so they can be pressed without any effect. The exception is the
 * last button, which makes its own component fail on the next render and hands the error to the
 * nearest error boundary above.
 */
import { useState } from 'react';
import { Empty } from '../ui/pieces/empty';
import { Loading } from '../ui/pieces/loading';
import { Notice } from '../ui/pieces/notice';
import { Progress } from '../ui/pieces/progress';
import { Trouble } from '../ui/pieces/trouble';
import { Specimen, useSample } from './specimen';

export function Messages() {
  // Progress appears here in two forms: with a total, as 4 of 7, and without one, as the fraction
  // 0.62. The list of knots has no text in its items and is therefore hidden from screen readers.
  const sampleText = useSample();
  return (
    <>
      <Specimen id="messages" title={sampleText('Meldung, leer, Fehler', 'إشعار وفراغ وخطأ')}>
        <Notice actions={[{ label: sampleText('Rückgängig', 'تراجع'), onClick: () => {} }]}>
          {sampleText('Vom Tisch genommen', 'أُزيل من الطاولة')}
        </Notice>
        <Trouble
          title={sampleText('Datei konnte nicht importiert werden.', 'تعذر استيراد الملف.')}
          action={{ label: sampleText('Erneut versuchen', 'حاول مرة أخرى'), onClick: () => {} }}
        >
          {sampleText('urlaub.heic · Bilder als JPEG oder PNG gehen.', 'الصور بصيغة JPEG أو PNG تعمل.')}
        </Trouble>
        <Empty>
          {sampleText(
            'Noch liegt hier nichts. Zieh ein Element auf den Tisch.',
            'لا شيء هنا بعد. اسحب عنصرًا إلى الطاولة.',
          )}
        </Empty>
      </Specimen>
      <Specimen id="notices" title={sampleText('Hinweise, die warten', 'إشعارات تنتظر')}>
        <Notice>
          <p>
            <b>{sampleText('4 von 7 Dateien', '4 من 7 ملفات')}</b> · Mietvertrag.pdf
          </p>
          <Progress label={sampleText('Dateien hochladen', 'رفع الملفات')} done={4} total={7} />
        </Notice>
        <Notice
          actions={[
            { label: sampleText('Neuere laden', 'حمّل الأحدث'), onClick: () => {} },
            { label: sampleText('Meine als Kopie behalten', 'احتفظ بنسختي'), onClick: () => {} },
          ]}
        >
          <p>
            <b>
              {sampleText('„Zuhause“ wurde in einem anderen Fenster geändert.', 'تم تغيير «المنزل» في نافذة أخرى.')}
            </b>
          </p>
        </Notice>
      </Specimen>
      <Specimen id="lines" title={sampleText('Linien', 'الخطوط')}>
        <Progress label={sampleText('Fortschritt', 'التقدم')} done={0.62} />
        <Loading />
        <ol className="k-knots" aria-hidden="true">
          <li />
          <li className="active" />
          <li />
          <li />
        </ol>
        <Restart />
      </Specimen>
    </>
  );
}

/** Throws an error on purpose, to test the recovery. */
function Restart() {
  const sampleText = useSample();
  // Starts as false on each mount. When a boundary drops the failed tree, this state goes with it,
  // so mounting the button again shows it intact instead of throwing once more.
  const [isBroken, setIsBroken] = useState(false);
  // Thrown while rendering, because React error boundaries do not catch what an event handler
  // throws. The click therefore only sets the flag, and the render that follows fails.
  if (isBroken) throw new Error('broken-on-purpose');
  return (
    <button type="button" id="restart" className="k-button quiet danger" onClick={() => setIsBroken(true)}>
      {sampleText('Ansicht zerbrechen', 'اكسر العرض')}
    </button>
  );
}
