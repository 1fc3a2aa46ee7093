import { useEffect, useState } from 'react';
import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { refusalText } from '../../ui/refusal';
import type { ProjectAccess } from '../../ui/tiles-view-props';
import { STANDARD_ORDER_LABELS } from './standard-order-labels';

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
  url: localizedText(
    'Die Adresse muss mit http:// oder https:// beginnen.',
    'The address must begin with http:// or https://.',
    'L’adresse doit commencer par http:// ou https://.',
    'يجب أن يبدأ العنوان بـ http:// أو https://.',
    'Adres http:// ya da https:// ile başlamalı.',
    'La dirección debe empezar por http:// o https://.',
  ),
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

export interface Message {
  text: string;
  isError: boolean;
}

/** A confirmation shows for so long, in milliseconds. */
const CONFIRMATION = 4000;

/** Changes the project, and says in one line whether that worked. */
export function useProjectChanges(host: ProjectAccess) {
  const { p, locale } = useLocale();
  const [message, setMessage] = useState<Message | null>(null);
  useEffect(() => {
    if (!message || message.isError) return;
    const timer = setTimeout(() => setMessage(null), CONFIRMATION);
    return () => clearTimeout(timer);
  }, [message]);

  /** Returns whether the project took the change. */
  const change = (
    operation: (root: BoardDocument) => BoardDocument,
    done: LocalizedText = STANDARD_ORDER_LABELS.saved,
  ): boolean => {
    let reason = '';
    const onRefused = (code: string) => {
      const advice = ownValue(FORM_ADVICE, code);
      reason = advice ? p(advice) : refusalText(new Error(code), undefined, locale);
    };
    const isDone = changeProject(host, operation, { onRefused }) !== undefined;
    const text = isDone ? p(done) : `${p(STANDARD_ORDER_LABELS.error)} ${reason}`.trim();
    setMessage({ text, isError: !isDone });
    return isDone;
  };
  return { message, change, clearMessage: () => setMessage(null) };
}
