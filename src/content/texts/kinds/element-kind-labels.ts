import { type LocalizedText, localizedText } from '../../../base/languages';
import type { ElementKind } from '../../vocabulary/element-vocabulary';
import { WORDS } from '../words';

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
  event: localizedText('Termin', 'Event', 'Événement', 'موعد', 'Etkinlik', 'Evento'),
  task: localizedText('Aufgabe', 'Task', 'Tâche', 'مهمة', 'Görev', 'Tarea'),
  transaction: localizedText('Buchung', 'Transaction', 'Transaction', 'معاملة', 'İşlem', 'Transacción'),
  measurement: localizedText('Messwert', 'Measurement', 'Mesure', 'قياس', 'Ölçüm', 'Medición'),
  concept: localizedText('Begriff', 'Concept', 'Concept', 'مفهوم', 'Kavram', 'Concepto'),
} satisfies Record<ElementKind, LocalizedText>;
