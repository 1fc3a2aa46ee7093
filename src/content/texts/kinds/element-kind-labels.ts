import { type LocalizedText, localizedText } from '../../../base/languages';
import { WORDS } from '../words';
import type { ItemKind } from './media-kind-labels';

/** What a single element is called, wherever its kind is named. */
export const ELEMENT_KIND_LABELS = {
  document: localizedText('Dokument', 'Document', 'Document', 'مستند', 'Belge', 'Documento'),
  image: localizedText('Bild', 'Image', 'Image', 'صورة', 'Resim', 'Imagen'),
  audio: localizedText('Audio', 'Audio', 'Audio', 'صوت', 'Ses', 'Audio'),
  video: localizedText('Video', 'Video', 'Vidéo', 'فيديو', 'Video', 'Vídeo'),
  text: WORDS.text,
  link: localizedText('Link', 'Link', 'Lien', 'رابط', 'Bağlantı', 'Enlace'),
  data: localizedText('Daten', 'Data', 'Données', 'بيانات', 'Veri', 'Datos'),
  tool: localizedText('Werkzeug', 'Tool', 'Outil', 'أداة', 'Araç', 'Herramienta'),
  collection: localizedText('Sammlung', 'Collection', 'Collection', 'مجموعة', 'Koleksiyon', 'Colección'),
  event: localizedText('Termin', 'Appointment', 'Rendez-vous', 'موعد', 'Randevu', 'Cita'),
  task: localizedText('Aufgabe', 'Task', 'Tâche', 'مهمة', 'Görev', 'Tarea'),
  reminder: localizedText('Erinnerung', 'Reminder', 'Rappel', 'تذكير', 'Hatırlatma', 'Recordatorio'),
  transaction: localizedText('Buchung', 'Transaction', 'Transaction', 'معاملة', 'İşlem', 'Transacción'),
  measurement: localizedText('Messwert', 'Measurement', 'Mesure', 'قياس', 'Ölçüm', 'Medición'),
  concept: localizedText('Begriff', 'Concept', 'Concept', 'مفهوم', 'Kavram', 'Concepto'),
} satisfies Record<ItemKind, LocalizedText>;
