import { useState } from 'react';
import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { ADDRESS_ADVICE } from '../../content/texts/sharing/address-advice';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../change-project';
import { confirmStored } from '../notices/confirm-stored';
import { closeNotices } from '../notices/notices';
import { offerUndo } from '../notices/offer-undo';
import { refusalText } from '../notices/refusal';
import type { ProjectAccessWithUndo } from '../tiles-view-props';

/** What helps when a form can't be read. */
const FORM_ADVICE: Readonly<Record<string, LocalizedText>> = {
  title: localizedText(
    'Gib einen Titel ein.',
    'Enter a title.',
    'Saisis un titre.',
    'أدخل عنوانًا.',
    'Bir başlık gir.',
    'Escribe un título.',
  ),
  url: ADDRESS_ADVICE,
  number: localizedText(
    'Prüfe die Zahlen.',
    'Check the numbers.',
    'Vérifie les nombres.',
    'تحقّق من الأرقام.',
    'Sayıları kontrol et.',
    'Revisa los números.',
  ),
  date: localizedText(
    'Prüfe das Datum.',
    'Check the date.',
    'Vérifie la date.',
    'تحقّق من التاريخ.',
    'Tarihi kontrol et.',
    'Revisa la fecha.',
  ),
};

/** Changes the project, and says whether that worked: with a way back, or with what helps. */
export function useProjectChanges(project: ProjectAccessWithUndo) {
  const { p, locale } = useLocale();
  const [trouble, setTrouble] = useState('');

  /** Returns whether the project took the change. A form names what it has done: that is said when it is stored. */
  const change = (operation: (root: BoardDocument) => BoardDocument, formDone?: LocalizedText): boolean => {
    const before = project.getRoot();
    let reason = '';
    const onRefused = (code: string) => {
      const advice = ownValue(FORM_ADVICE, code);
      reason = advice ? p(advice) : refusalText(new Error(code), undefined, locale);
    };
    const onSaving = formDone && confirmStored(p(formDone), project);
    const isDone = changeProject(project, operation, { onRefused, onSaving }) !== undefined;
    setTrouble(isDone ? '' : `${p(STANDARD_ORDER_LABELS.error)} ${reason}`.trim());
    if (isDone && !formDone && project.getRoot() !== before) offerUndo(p(STANDARD_ORDER_LABELS.saved), project.onUndo);
    return isDone;
  };
  const clearTrouble = () => setTrouble('');
  /** Makes room for a form. */
  const hush = () => {
    clearTrouble();
    closeNotices(({ untilChange }) => untilChange === true);
  };
  return { trouble, change, clearTrouble, hush };
}
