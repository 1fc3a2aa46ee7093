import { type LocalizedText, localizedText, sameText } from '../../base/languages';

export interface TutorialStep {
  id: 'pan' | 'collect' | 'order' | 'arrange';
  title: LocalizedText;
  /** Instructions for touch and mouse. */
  body: LocalizedText;
  /** Instructions for the keyboard. */
  key: LocalizedText;
}

/** The lesson about the gestures of the main map. Each is practised on a board of its own. */
export const TUTORIAL_STEPS: readonly TutorialStep[] = [
  {
    id: 'pan',
    title: localizedText('Blättern', 'Turn the page', 'Tourner la page', 'قلّب الصفحات', 'Sayfa çevir', 'Pasar página'),
    body: localizedText(
      'Zieh die Karte zur Seite, bis die nächste Seite kommt.',
      'Pull the map to the side until the next page comes.',
      'Tire la carte sur le côté jusqu’à la page suivante.',
      'اسحب الخريطة جانبًا حتى تظهر الصفحة التالية.',
      'Sonraki sayfa gelene kadar haritayı yana çek.',
      'Arrastra el mapa a un lado hasta que llegue la página siguiente.',
    ),
    key: sameText('← →'),
  },
  {
    id: 'collect',
    title: localizedText('Sammeln', 'Collect', 'Collecter', 'اجمع', 'Topla', 'Reunir'),
    body: localizedText(
      'Halte „Mein erster Gedanke“ gedrückt, bis sich die Kachel hebt. Tippe dann auf „Zu Order“.',
      'Hold “My first thought” until the tile lifts. Then tap “To Order”.',
      'Maintiens « Ma première pensée » jusqu’à ce que la tuile se soulève. Touche ensuite « Vers Order ».',
      'اضغط مطولًا على «فكرتي الأولى» حتى ترتفع البلاطة. ثم انقر «إلى Order».',
      'Kutucuk yükselene kadar “İlk düşüncem”e basılı tut. Sonra “Order’a” düğmesine dokun.',
      'Mantén pulsado «Mi primer pensamiento» hasta que la ficha se levante. Toca después «A Order».',
    ),
    key: localizedText('Leertaste', 'Space', 'Espace', 'مفتاح المسافة', 'Boşluk', 'Espacio'),
  },
  {
    id: 'order',
    title: localizedText('Ordnen', 'Organize', 'Organiser', 'رتّب', 'Düzenle', 'Ordenar'),
    body: localizedText(
      'Zieh die Karte nach oben. So kommst du vom Sammeln zum Ordnen.',
      'Pull the map upwards. That leads from collecting to organizing.',
      'Tire la carte vers le haut. Tu passes ainsi de la collecte au rangement.',
      'اسحب الخريطة إلى الأعلى. هكذا تنتقل من الجمع إلى الترتيب.',
      'Haritayı yukarı çek. Toplamadan düzenlemeye böyle geçersin.',
      'Arrastra el mapa hacia arriba. Así pasas de reunir a ordenar.',
    ),
    key: sameText('↓'),
  },
  {
    id: 'arrange',
    title: localizedText('Gestalten', 'Arrange', 'Personnaliser', 'صمّم', 'Tasarla', 'Diseñar'),
    body: localizedText(
      'Zieh zwei Finger auf der Karte zusammen. Mit der Maus drehst du das Rad bei gedrückter Strg-Taste nach unten.',
      'Pinch two fingers together on the map. With the mouse, hold Ctrl and turn the wheel down.',
      'Rapproche deux doigts sur la carte. À la souris, maintiens Ctrl et tourne la molette vers le bas.',
      'قرّب إصبعين على الخريطة. بالفأرة: اضغط Ctrl وأدر العجلة إلى الأسفل.',
      'Haritada iki parmağını birbirine yaklaştır. Fareyle: Ctrl’ye basılı tutup tekerleği aşağı çevir.',
      'Junta dos dedos sobre el mapa. Con el ratón, mantén Ctrl y gira la rueda hacia abajo.',
    ),
    key: localizedText('Strg −', 'Ctrl −', 'Ctrl −', 'مفتاح Ctrl ثم −', 'Ctrl −', 'Ctrl −'),
  },
];

export const TUTORIAL_TEXTS = {
  complete: localizedText('Geschafft', 'All done', 'C’est fait', 'أحسنت', 'Tamamlandı', 'Conseguido'),
  step: localizedText('Schritt', 'Step', 'Étape', 'الخطوة', 'Adım', 'Paso'),
  replay: localizedText(
    'Schritt wiederholen',
    'Repeat this step',
    'Recommencer l’étape',
    'أعد الخطوة',
    'Adımı tekrarla',
    'Repetir el paso',
  ),
  success: localizedText(
    'Genau so. Weiter geht es mit dem nächsten Schritt.',
    'Just like that. Go on with the next step.',
    'Exactement. Passe à l’étape suivante.',
    'تمامًا هكذا. تابع إلى الخطوة التالية.',
    'Aynen böyle. Sonraki adımla devam et.',
    'Así es. Sigue con el próximo paso.',
  ),
  safe: localizedText(
    'Hier übst du nur. Dein Projekt bleibt, wie es ist.',
    'This is only practice. Your project stays as it is.',
    'Ce n’est qu’un exercice. Ton projet reste tel quel.',
    'هذا تدريب فقط. يبقى مشروعك كما هو.',
    'Burada yalnızca alıştırma yapıyorsun. Projen olduğu gibi kalır.',
    'Aquí solo practicas. Tu proyecto queda como está.',
  ),
  keyboard: localizedText(
    'Mit der Tastatur',
    'On the keyboard',
    'Au clavier',
    'بلوحة المفاتيح',
    'Klavyeyle',
    'Con el teclado',
  ),
  finish: localizedText('Zur Karte', 'To the map', 'Vers la carte', 'إلى الخريطة', 'Haritaya', 'Al mapa'),
  skip: localizedText('Überspringen', 'Skip', 'Passer', 'تخطٍّ', 'Atla', 'Omitir'),
} satisfies Record<string, LocalizedText>;
