import { type LocalizedText, localizedText } from '../../base/languages';
import { ELEMENT_KIND_LABELS } from './kinds/element-kind-labels';

export const REMINDER_TEXTS = {
  reminder: ELEMENT_KIND_LABELS.reminder,
  remindAt: localizedText(
    'Dann erinnern',
    'Remind me then',
    'Me le rappeler alors',
    'ذكّرني حينها',
    'O zaman hatırlat',
    'Recordármelo entonces',
  ),
  future: localizedText(
    'Wähle einen Zeitpunkt in der Zukunft.',
    'Choose a time in the future.',
    'Choisis un moment à venir.',
    'اختر وقتًا في المستقبل.',
    'Gelecekte bir zaman seç.',
    'Elige un momento en el futuro.',
  ),
  reminderTiming: localizedText(
    'Dein Gerät erinnert dich auch, wenn Korvo Ruv geschlossen ist.',
    'Your device reminds you even when Korvo Ruv is closed.',
    'Ton appareil te le rappelle même si Korvo Ruv est fermé.',
    'يذكّرك جهازك حتى عندما يكون Korvo Ruv مغلقًا.',
    'Korvo Ruv kapalıyken de cihazın sana hatırlatır.',
    'Tu dispositivo te lo recuerda aunque Korvo Ruv esté cerrado.',
  ),
  reminderAndroid: localizedText(
    'Erinnern kann dich nur die Android-App. Der Zeitpunkt wird trotzdem gespeichert.',
    'Only the Android app can remind you. The date is saved all the same.',
    'Seule l’application Android peut te le rappeler. La date est quand même enregistrée.',
    'تطبيق أندرويد وحده يستطيع تذكيرك. ويُحفظ الموعد على أي حال.',
    'Yalnızca Android uygulaması sana hatırlatabilir. Tarih yine de kaydedilir.',
    'Solo la aplicación de Android puede recordártelo. La fecha se guarda de todos modos.',
  ),
  reminderDenied: localizedText(
    'Korvo Ruv darf keine Benachrichtigungen zeigen. Erlaube sie in den Einstellungen des Geräts unter „Apps“.',
    'Korvo Ruv isn’t allowed to show notifications. Allow them in the settings of your device under “Apps”.',
    'Korvo Ruv n’a pas le droit d’afficher des notifications. Autorise-les dans les réglages de l’appareil, sous « Applications ».',
    'لا يُسمح لـ Korvo Ruv بعرض الإشعارات. اسمح بها في إعدادات الجهاز ضمن «التطبيقات».',
    'Korvo Ruv bildirim gösteremiyor. Cihaz ayarlarında “Uygulamalar” altında izin ver.',
    'Korvo Ruv no puede mostrar notificaciones. Permítelas en los ajustes del dispositivo, en «Aplicaciones».',
  ),
  reminderFailed: localizedText(
    'Der Zeitpunkt ist gespeichert, aber dein Gerät wird nicht erinnern. Schalte die Erinnerung noch einmal ein.',
    'The date is saved, but your device won’t remind you. Turn the reminder on again.',
    'La date est enregistrée, mais ton appareil ne te la rappellera pas. Réactive le rappel.',
    'الموعد محفوظ، لكن جهازك لن يذكّرك به. فعّل التذكير مرة أخرى.',
    'Tarih kaydedildi, ama cihazın hatırlatmayacak. Hatırlatmayı yeniden aç.',
    'La fecha está guardada, pero tu dispositivo no te la recordará. Vuelve a activar el recordatorio.',
  ),
} satisfies Record<string, LocalizedText>;
