import { localizedText } from '../../../base/languages';
import { WORDS } from '../words';

/** Texts of the reference line, in which a book packet is read, and of its gesture lessons. */
export const REFERENCE_LINE_TEXTS = {
  take: localizedText(
    'Zu Meine Elemente hinzufügen',
    'Add to My Elements',
    'Ajouter à Mes éléments',
    'أضف إلى عناصري',
    'Öğelerime ekle',
    'Añadir a Mis elementos',
  ),
  back: WORDS.back,
  swipe: localizedText(
    'Wische nach oben. So liest du weiter.',
    'Swipe up to read on.',
    'Balaie vers le haut pour continuer à lire.',
    'اسحب إلى الأعلى لمتابعة القراءة.',
    'Okumaya devam etmek için yukarı kaydır.',
    'Desliza hacia arriba para seguir leyendo.',
  ),
  enjoy: localizedText(
    'Viel Spaß mit Korvo Ruv!',
    'Enjoy Korvo Ruv!',
    'Amuse-toi bien avec Korvo Ruv !',
    'نتمنى لك وقتًا ممتعًا مع Korvo Ruv!',
    'Korvo Ruv ile iyi eğlenceler!',
    '¡Disfruta de Korvo Ruv!',
  ),
  pinch: localizedText(
    'Zieh zwei Finger zusammen. So kommst du zurück.',
    'Pinch two fingers together to return.',
    'Rapproche deux doigts pour revenir.',
    'قرّب إصبعين أحدهما من الآخر للرجوع.',
    'Geri dönmek için iki parmağını birbirine yaklaştır.',
    'Junta dos dedos para volver.',
  ),
  material: localizedText(
    'Dokumente und Medien',
    'Documents and media',
    'Documents et médias',
    'المستندات والوسائط',
    'Belgeler ve medya',
    'Documentos y medios',
  ),
  line: localizedText('Line öffnen', 'Open line', 'Ouvrir la Line', 'افتح الخط', 'Line’ı aç', 'Abrir la Line'),
} as const;

/** Replaces `take` where the button opens the order plane. The plane's name is the same in every language. */
export const OPEN_IN_ORDER_LABEL = localizedText(
  'In Order öffnen',
  'Open in Order',
  'Ouvrir dans Order',
  'افتح في Order',
  'Order’da aç',
  'Abrir en Order',
);
