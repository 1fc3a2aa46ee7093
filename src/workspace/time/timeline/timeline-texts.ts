import { localizedText } from '../../../base/languages';
import { ELEMENT_KIND_LABELS } from '../../../content/texts/kinds/element-kind-labels';

export const TIMELINE_LABELS = {
  name: localizedText(
    'Persönliche Zeitlinie',
    'Personal timeline',
    'Ma ligne du temps',
    'خطي الزمني',
    'Kişisel zaman çizgisi',
    'Línea de tiempo personal',
  ),
  now: localizedText('Jetzt', 'Now', 'Maintenant', 'الآن', 'Şimdi', 'Ahora'),
  empty: localizedText(
    'Noch keine terminierten Elemente',
    'No scheduled elements yet',
    'Aucun élément planifié pour l’instant',
    'لا توجد عناصر مجدولة بعد',
    'Henüz zamanlanmış öğe yok',
    'Aún no hay elementos programados',
  ),
  previous: localizedText(
    'Vorheriger Termin',
    'Previous scheduled element',
    'Élément planifié précédent',
    'العنصر المجدول السابق',
    'Önceki zamanlanmış öğe',
    'Elemento programado anterior',
  ),
  next: localizedText(
    'Nächster Termin',
    'Next scheduled element',
    'Élément planifié suivant',
    'العنصر المجدول التالي',
    'Sonraki zamanlanmış öğe',
    'Siguiente elemento programado',
  ),
  grouped: localizedText(
    'Terminierte Elemente',
    'Scheduled elements',
    'Éléments planifiés',
    'العناصر المجدولة',
    'Zamanlanmış öğeler',
    'Elementos programados',
  ),
  allDay: localizedText('Ganztägig', 'All day', 'Journée', 'طوال اليوم', 'Tüm gün', 'Todo el día'),
};

/** Kinds of entries, in the order of their buttons. */
export const QUICK_ENTRY_KINDS = [
  {
    kind: 'thought',
    icon: 'thought',
    label: localizedText('Gedanke', 'Thought', 'Pensée', 'فكرة', 'Düşünce', 'Pensamiento'),
  },
  { kind: 'task', icon: 'task', label: ELEMENT_KIND_LABELS.task },
  { kind: 'event', icon: 'appointment', label: ELEMENT_KIND_LABELS.event },
  { kind: 'reminder', icon: 'reminder', label: ELEMENT_KIND_LABELS.reminder },
] as const;

export const QUICK_ENTRY_LABELS = {
  when: localizedText('Zeitpunkt', 'Date and time', 'Date et heure', 'التاريخ والوقت', 'Tarih ve saat', 'Fecha y hora'),
  note: localizedText('Anmerkung', 'Note', 'Remarque', 'ملاحظة', 'Not', 'Nota'),
  failed: localizedText(
    'Eintrag konnte nicht gespeichert werden.',
    'Could not save the entry.',
    'L’entrée n’a pas pu être enregistrée.',
    'تعذّر حفظ الإدخال.',
    'Kayıt kaydedilemedi.',
    'No se pudo guardar la entrada.',
  ),
  saved: localizedText('Eingetragen', 'Added', 'Ajouté', 'أُضيف', 'Eklendi', 'Añadido'),
};
