import { localizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { Dialog } from '../overlay/dialog';
import type { ContentsRequest } from './contents-requests';

const TEXTS = {
  title: localizedText(
    'Was soll mit dem Inhalt geschehen?',
    'What should happen to the contents?',
    'Que faire du contenu ?',
    'ماذا تريد أن تفعل بالمحتوى؟',
    'İçindekilere ne olsun?',
    '¿Qué hacer con el contenido?',
  ),
  inside: localizedText(
    'In „{name}“ liegt noch etwas ({count}). Was du behältst, kommt zu dem, was neben der Ordnung liegt.',
    'There are still things in “{name}” ({count}). What you keep will join what is next to the order.',
    'Il reste des éléments dans « {name} » ({count}). Ce que tu gardes rejoindra ce qui est à côté de l’ordre.',
    'ما زالت هناك عناصر في «{name}» ({count}). ما تحتفظ به سينضم إلى ما يجاور الترتيب.',
    '“{name}” içinde hâlâ öğeler var ({count}). Sakladıkların düzenin yanındakilere katılacak.',
    'Todavía hay elementos en «{name}» ({count}). Lo que conserves se unirá a lo que está junto al orden.',
  ),
  keep: localizedText('Behalten', 'Keep', 'Garder', 'الاحتفاظ به', 'Sakla', 'Conservar'),
};

/** Asks what becomes of the elements in a removed order. */
export function ContentsQuestion({ name, count, answer, onClose }: ContentsRequest) {
  const { p } = useLocale();
  return (
    <Dialog
      open
      onClose={onClose}
      source="korvo:order-contents"
      className="k"
      data-plane="order"
      title={p(TEXTS.title)}
      footer={
        <>
          <button type="button" className="k-button" onClick={onClose}>
            {p(WORDS.cancel)}
          </button>
          <button type="button" className="k-button quiet danger" onClick={() => answer('remove')}>
            {p(WORDS.remove)}
          </button>
          <button type="button" className="k-button main" data-autofocus onClick={() => answer('keep')}>
            {p(TEXTS.keep)}
          </button>
        </>
      }
    >
      <p>{fillText(p(TEXTS.inside), { name, count })}</p>
    </Dialog>
  );
}
