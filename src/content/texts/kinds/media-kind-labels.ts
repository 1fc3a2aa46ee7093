import { type LocalizedText, localizedText, sameText } from '../../../base/languages';
import type { ElementKind } from '../../vocabulary/element-vocabulary';

/** The kinds that lists distinguish: reminders are one of their own. */
export type ItemKind = ElementKind | 'reminder';

/** The kinds that screens distinguish when an element is opened. */
export type MediaKind = ItemKind | 'pdf';

/** Headings of lists by kind. */
export const MEDIA_KIND_LABELS: Readonly<Record<MediaKind, LocalizedText>> = {
  pdf: sameText('PDF'),
  document: localizedText('Dokumente', 'Documents', 'Documents', 'مستندات', 'Belgeler', 'Documentos'),
  image: localizedText('Bilder', 'Images', 'Images', 'صور', 'Resimler', 'Imágenes'),
  video: localizedText('Videos', 'Videos', 'Vidéos', 'فيديوهات', 'Videolar', 'Vídeos'),
  audio: localizedText('Audio', 'Audio', 'Audio', 'صوتيات', 'Ses', 'Audio'),
  text: localizedText('Texte', 'Texts', 'Textes', 'نصوص', 'Metinler', 'Textos'),
  link: localizedText('Websites', 'Websites', 'Sites web', 'مواقع', 'Web siteleri', 'Sitios web'),
  data: localizedText('Daten', 'Data', 'Données', 'بيانات', 'Veriler', 'Datos'),
  tool: localizedText('Apps', 'Apps', 'Applications', 'تطبيقات', 'Uygulamalar', 'Aplicaciones'),
  collection: localizedText('Sammlungen', 'Collections', 'Collections', 'مجموعات', 'Koleksiyonlar', 'Colecciones'),
  event: localizedText('Termine', 'Events', 'Rendez-vous', 'مواعيد', 'Randevular', 'Citas'),
  task: localizedText('Aufgaben', 'Tasks', 'Tâches', 'مهام', 'Görevler', 'Tareas'),
  reminder: localizedText('Erinnerungen', 'Reminders', 'Rappels', 'تذكيرات', 'Hatırlatmalar', 'Recordatorios'),
  transaction: localizedText('Transaktionen', 'Transactions', 'Transactions', 'معاملات', 'İşlemler', 'Transacciones'),
  measurement: localizedText('Messungen', 'Measurements', 'Mesures', 'قياسات', 'Ölçümler', 'Mediciones'),
  concept: localizedText('Begriffe', 'Concepts', 'Notions', 'مفاهيم', 'Kavramlar', 'Conceptos'),
};
