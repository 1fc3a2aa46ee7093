import { localizedText } from '../../../base/languages';
import { REMINDER_TEXTS } from '../../../content/texts/reminder-texts';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import { WORDS } from '../../../content/texts/words';
import { AGENDA_PAGE_TITLE } from '../../../content/texts/workspace-labels';
import { QUICK_ENTRY_KINDS } from '../timeline/timeline-texts';

const [, task, event, reminder] = QUICK_ENTRY_KINDS;

export const AGENDA_LABELS = {
  agenda: AGENDA_PAGE_TITLE,
  event: event.label,
  reminder: reminder.label,
  task: task.label,
  done: STUDIO_LABELS.done,
  title: WORDS.title,
  date: WORDS.day,
  time: WORDS.time,
  notify: localizedText('Erinnern', 'Remind me', 'Me le rappeler', 'ذكّرني', 'Hatırlat', 'Recordármelo'),
  empty: localizedText(
    'Nichts steht an. Leg einen Eintrag an.',
    'Nothing is coming up. Add an entry.',
    'Rien de prévu. Ajoute une entrée.',
    'لا شيء قادم. أضف إدخالًا.',
    'Yaklaşan bir şey yok. Bir kayıt ekle.',
    'No hay nada previsto. Añade una entrada.',
  ),
  undated: localizedText('Ohne Tag', 'No day', 'Sans jour', 'بلا يوم', 'Günsüz', 'Sin día'),
  laterOnes: localizedText(
    'Änderungen gelten auch für alle späteren Male.',
    'Changes also apply to all later times.',
    'Les changements valent aussi pour toutes les fois suivantes.',
    'تسري التغييرات أيضًا على جميع المرات اللاحقة.',
    'Değişiklikler sonraki tüm tekrarlar için de geçerlidir.',
    'Los cambios valen también para todas las veces siguientes.',
  ),
  future: REMINDER_TEXTS.future,
  failed: localizedText(
    'Das ließ sich nicht speichern. Prüfe Tag und Uhrzeit.',
    'This could not be saved. Check the day and the time.',
    'L’enregistrement a échoué. Vérifie le jour et l’heure.',
    'تعذّر الحفظ. تحقّق من اليوم والوقت.',
    'Bu kaydedilemedi. Günü ve saati kontrol et.',
    'No se pudo guardar. Revisa el día y la hora.',
  ),
};
