import { useRef, useState } from 'react';
import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { ADDRESS_ADVICE } from '../../content/texts/sharing/address-advice';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../change-project';
import { confirmStored } from '../notices/confirm-stored';
import { closeNotices, type NoticeAction } from '../notices/notices';
import { offerUndo } from '../notices/offer-undo';
import { helpAgainst, refusalText, tellRefusal } from '../notices/refusal-text';
import type { ProjectAccess } from '../project-access';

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
  milestones: localizedText(
    'Höchstens 100 Schritte mit je 240 Zeichen haben Platz.',
    'There is room for 100 steps of 240 characters each.',
    'Il y a de la place pour 100 étapes de 240 caractères chacune.',
    'يتسع المكان لـ 100 خطوة، وفي كل منها 240 حرفًا.',
    'En fazla 100 adım, her biri 240 karakter sığar.',
    'Caben 100 pasos de 240 caracteres cada uno.',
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

/** The fields that these are about. */
const FIELDS: Readonly<Record<string, string>> = {
  title: 'title',
  url: 'url',
  number: 'amount',
  milestones: 'milestones',
  date: 'day',
  'functional-date': 'time',
};

type Operation = (root: BoardDocument) => BoardDocument;

/** Why a change was refused. */
export interface FormTrouble {
  text: string;
  /** The name of the field of the form in which it can be mended. */
  field?: string;
  /** Leads to what helps. */
  help?: NoticeAction;
}

/**
 * How long after a tick the person is left alone, in milliseconds: whoever ticks off one thing after the other aims at the
 * next one meanwhile. Until then no notice covers it, and no list moves.
 */
export const TICK_PAUSE = 1000;

/** Changes the project, and says whether that worked: with a way back, or with what helps. */
export function useProjectChanges(project: ProjectAccess) {
  const { p, locale } = useLocale();
  const [trouble, setTrouble] = useState<FormTrouble>();
  const clearTrouble = () => setTrouble(undefined);
  /** Offers to undo the last tick after the pause. */
  const offer = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Returns nothing when the project has refused the change. */
  const run = (operation: Operation, title: string, formDone?: LocalizedText) => {
    const before = project.getRoot();
    let refused: FormTrouble | undefined = { text: p(STANDARD_ORDER_LABELS.error) };
    const onRefused = (code: string, refusal: unknown) => {
      const advice = ownValue(FORM_ADVICE, code);
      const text = advice ? p(advice) : refusalText(refusal, undefined, locale);
      const field = formDone && ownValue(FIELDS, code);
      const help = helpAgainst(refusal, project, clearTrouble);
      if (help && !formDone) {
        tellRefusal(refusal, before, project);
        refused = undefined;
      } else refused = field ? { text, field } : { text: `${p(STANDARD_ORDER_LABELS.error)} ${text}`, help };
    };
    const onSaving = formDone && confirmStored(`${p(formDone)} · ${title}`, project);
    const changed = changeProject(project, operation, { onRefused, onSaving });
    setTrouble(changed ? undefined : refused);
    return changed;
  };
  /**
   * Returns whether the project took the change of the element with this title. A form names what it has done: that is
   * said when it is stored. Other changes are called "saved", unless `done` says what has happened.
   */
  const change = (
    operation: Operation,
    title: string,
    formDone?: LocalizedText,
    done = STANDARD_ORDER_LABELS.saved,
  ): boolean => {
    const changed = run(operation, title, formDone);
    if (changed?.step && !formDone) offerUndo(`${p(done)} · ${title}`, changed.step);
    return changed !== undefined;
  };
  /** The same for a box. Without `done`, nothing is said: one sees the tick, and takes it back there. */
  const tick = (operation: Operation, title: string, done?: LocalizedText): boolean => {
    const changed = run(operation, title);
    const step = done && changed?.step;
    if (step) {
      offer.current = setTimeout(() => step.isLast() && offerUndo(`${p(done)} · ${title}`, step), TICK_PAUSE);
    }
    return changed !== undefined;
  };
  /** Makes room for a form. */
  const hush = () => {
    clearTrouble();
    clearTimeout(offer.current);
    closeNotices(({ untilChange }) => untilChange === true);
  };
  return { trouble, change, tick, clearTrouble, hush };
}
