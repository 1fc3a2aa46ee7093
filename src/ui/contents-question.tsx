import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { localizedText } from '../base/languages';
import { fillText } from '../base/text';
import { WORDS } from '../content/texts/words';
import type { BoardDocument } from '../model/board/types';
import { findElement } from '../model/edit/element-index';
import { elementDisplayName } from '../model/edit/naming';
import { contentsOfOrders, type OrderContents } from '../model/edit/removed-orders';
import type { ElementRef } from '../model/records/element-ref';
import { useLocale } from '../shell/language/locale';
import { Dialog } from './overlay/dialog';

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
    'In „{name}“ liegt noch etwas ({count}). Was du behältst, liegt danach dort, wo die Ordnung lag.',
    'There are still things in “{name}” ({count}). What you keep will lie where the order was.',
    'Il reste des éléments dans « {name} » ({count}). Ce que tu gardes sera là où était l’ordre.',
    'ما زالت هناك عناصر في «{name}» ({count}). ما تحتفظ به سيكون في مكان الترتيب.',
    '“{name}” içinde hâlâ öğeler var ({count}). Sakladıkların düzenin bulunduğu yerde olacak.',
    'Todavía hay elementos en «{name}» ({count}). Lo que conserves quedará donde estaba el orden.',
  ),
  keep: localizedText(
    'Inhalt behalten',
    'Keep contents',
    'Garder le contenu',
    'الاحتفاظ بالمحتوى',
    'İçindekileri sakla',
    'Conservar el contenido',
  ),
  remove: localizedText('Alles entfernen', 'Remove all', 'Tout retirer', 'إزالة الكل', 'Hepsini kaldır', 'Quitar todo'),
};

interface Question {
  name: string;
  count: number;
  answer(contents: OrderContents): void;
}

const questions = createStore<{ open?: Question | undefined }>(() => ({}));

/**
 * Before orders are removed, asks what becomes of the elements in them. If there are none, `remove` runs at once; if the
 * person cancels, it doesn't run.
 */
export function askAboutContents(
  root: BoardDocument,
  refs: readonly ElementRef[],
  remove: (contents: OrderContents) => void,
): void {
  const orders = refs.filter((ref) => contentsOfOrders(root, [ref]).length > 0);
  const first = orders[0] && findElement(root, orders[0]);
  if (!first) {
    remove('keep');
    return;
  }
  const name = elementDisplayName(first.node, first.board);
  questions.setState({ open: { name, count: contentsOfOrders(root, orders).length, answer: remove } });
}

/** Shows the question. There is one of it in the page. */
export function ContentsQuestion() {
  const { p } = useLocale();
  const question = useStore(questions, ({ open }) => open);
  if (!question) return null;
  const { name, count, answer } = question;
  const close = () => questions.setState({ open: undefined });
  const choose = (contents: OrderContents) => () => {
    close();
    answer(contents);
  };
  return (
    <Dialog
      open
      onClose={close}
      source="korvo:order-contents"
      title={p(TEXTS.title)}
      footer={
        <>
          <button type="button" className="k-button quiet" onClick={close}>
            {p(WORDS.cancel)}
          </button>
          <button type="button" className="k-button danger" onClick={choose('remove')}>
            {p(TEXTS.remove)}
          </button>
          <button type="button" className="k-button main" data-autofocus onClick={choose('keep')}>
            {p(TEXTS.keep)}
          </button>
        </>
      }
    >
      <p>{fillText(p(TEXTS.inside), { name, count })}</p>
    </Dialog>
  );
}
