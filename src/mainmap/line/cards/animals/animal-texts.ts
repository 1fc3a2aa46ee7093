/*
 * Holds the texts around the learning game, from its title to the message for a failed download.
 * The names of the animals, places and actions, and the sentences for the reactions, come from the
 * learning content instead.
 */
import { localizedText } from '../../../../base/languages';

/**
 * The position decides the language: German, English, French, Arabic, Turkish, Spanish. Equal
 * words are still written out for each one, as with 'Animal' in English, French and Spanish;
 * leaving one out would shift those after it.
 */
export const ANIMAL_TEXTS = {
  title: localizedText('Tierwelt', 'Animal world', 'Monde animal', 'عالم الحيوان', 'Hayvanlar dünyası', 'Mundo animal'),
  intro: localizedText(
    'Verbinde ein Tier mit seiner Umgebung. Probiere eine Handlung aus.',
    'Connect an animal with its environment. Try an action.',
    'Relie un animal à son milieu. Essaie une action.',
    'اربط حيوانًا ببيئته. جرّب فعلًا.',
    'Bir hayvanı çevresiyle buluştur. Bir eylem dene.',
    'Une un animal con su entorno. Prueba una acción.',
  ),
  animal: localizedText('Tier', 'Animal', 'Animal', 'الحيوان', 'Hayvan', 'Animal'),
  habitat: localizedText('Umgebung', 'Environment', 'Milieu', 'البيئة', 'Çevre', 'Entorno'),
  action: localizedText('Handlung', 'Action', 'Action', 'الفعل', 'Eylem', 'Acción'),
  install: localizedText(
    'In Order hinzufügen',
    'Add to Order',
    'Ajouter à Order',
    'أضف إلى Order',
    'Order’a ekle',
    'Añadir a Order',
  ),
  download: localizedText(
    'Lernpaket herunterladen',
    'Download learning pack',
    'Télécharger le paquet',
    'نزّل حزمة التعلم',
    'Öğrenme paketini indir',
    'Descargar el paquete',
  ),
  failed: localizedText(
    'Download fehlgeschlagen. Bitte erneut versuchen.',
    'Download failed. Please try again.',
    'Le téléchargement a échoué. Réessaie.',
    'فشل التنزيل. حاول مرة أخرى.',
    'İndirme başarısız oldu. Lütfen yeniden dene.',
    'La descarga ha fallado. Inténtalo de nuevo.',
  ),
};
