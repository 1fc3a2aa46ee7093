import { localizedText } from '../../base/languages';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';

const ISSUE = localizedText(
  'Magazin · Serie 01 · Ausgabe 01 · Original Deutsch',
  'Magazine · Series 01 · Issue 01 · Original German',
  'Magazine · Série 01 · Numéro 01 · Original allemand',
  'مجلة · السلسلة 01 · العدد 01 · الأصل بالألمانية',
  'Dergi · Seri 01 · Sayı 01 · Özgün dili Almanca',
  'Revista · Serie 01 · Número 01 · Original en alemán',
);
const COLLECT = localizedText('Hinterlegen', 'Collect', 'Collecter', 'حفظ', 'Topla', 'Guardar');

/** The magazine, until it is one of the person's own elements. */
export function MagazineOffer({ onRead, onCollect }: { onRead?: () => void; onCollect?: () => void }) {
  const { p } = useLocale();
  return (
    <article className="entry">
      <div className="row">
        <MotifIcon name="book" />
        <button type="button" className="what" onClick={onRead}>
          <b>Sittra</b>
          <span className="k-small">{p(ISSUE)}</span>
        </button>
        {onCollect && (
          <button type="button" className="k-button quiet" onClick={onCollect}>
            <Icon name="plus" size={18} />
            {p(COLLECT)}
          </button>
        )}
      </div>
    </article>
  );
}
