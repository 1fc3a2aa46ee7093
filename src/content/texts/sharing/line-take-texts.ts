import { localizedText } from '../../../base/languages';

export const LINE_TAKEN_TEXT = localizedText(
  'In deiner Order abgelegt.',
  'Added to your Order.',
  'Ajouté à ton Order.',
  'أضيف إلى ترتيبك.',
  'Order alanına eklendi.',
  'Añadido a tu Order.',
);

export const LINE_TAKE_FAILED_TEXT = localizedText(
  'Line konnte nicht übernommen werden.',
  'Could not add the Line.',
  'Impossible d’ajouter la Line.',
  'تعذرت إضافة الخط.',
  'Line eklenemedi.',
  'No se pudo añadir la Line.',
);

export const LINE_TAKE_UNSYNCED_TEXT = localizedText(
  'Deine Order ist lokal gespeichert. Die Übernahme konnte online nicht aktualisiert werden.',
  'Your Order is saved locally. The online status could not be updated.',
  'Ton ordre est enregistré localement. Le statut en ligne n’a pas pu être actualisé.',
  'تم حفظ ترتيبك على الجهاز. تعذر تحديث حالته عبر الإنترنت.',
  'Order cihazına kaydedildi. Çevrimiçi durum güncellenemedi.',
  'Tu Order se guardó en el dispositivo. No se pudo actualizar el estado en línea.',
);

export const LINE_TAKE_UNRECORDED_TEXT = localizedText(
  'In deiner Order abgelegt. Die Übernahme konnte online nicht vermerkt werden.',
  'Added to your Order. Could not record it online.',
  'Ajouté à ton Order. Impossible de l’enregistrer en ligne.',
  'أضيف إلى ترتيبك وتعذر تسجيله عبر الإنترنت.',
  'Order alanına eklendi. Çevrimiçi kayıt yapılamadı.',
  'Añadido a tu Order. No se pudo registrar en línea.',
);
