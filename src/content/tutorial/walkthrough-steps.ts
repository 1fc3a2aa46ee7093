import { type LocalizedText, localizedText } from '../../base/languages';

interface WalkthroughStep {
  title: LocalizedText;
  body: LocalizedText;
}

/** Explains how an order works with the example of a plant that is watered. Each step has its own picture. */
export const WALKTHROUGH_STEPS: readonly WalkthroughStep[] = [
  {
    title: localizedText('Element', 'Element', 'Élément', 'العنصر', 'Öğe', 'Elemento'),
    body: localizedText(
      'Eine junge Pflanze steht am Fenster. Um sie geht es.',
      'A young plant stands at the window. It is what this is about.',
      'Une jeune plante est à la fenêtre. C’est d’elle qu’il s’agit.',
      'نبتة صغيرة عند النافذة. هي موضوعنا.',
      'Pencerede genç bir bitki duruyor. Konu o.',
      'Una planta joven está junto a la ventana. De ella se trata.',
    ),
  },
  {
    title: localizedText('Wirkung', 'Effect', 'Effet', 'التأثير', 'Etki', 'Efecto'),
    body: localizedText(
      'Du gießt sie. Das Wasser wirkt auf die Pflanze.',
      'You water it. The water has an effect on the plant.',
      'Tu l’arroses. L’eau agit sur la plante.',
      'تسقيها. الماء يؤثر في النبتة.',
      'Onu suluyorsun. Su bitkiye etki ediyor.',
      'La riegas. El agua actúa sobre la planta.',
    ),
  },
  {
    title: localizedText('Entwicklung', 'Development', 'Évolution', 'النمو', 'Gelişim', 'Desarrollo'),
    body: localizedText(
      'Die Pflanze wächst. Aus dem Element ist etwas geworden.',
      'The plant grows. Something has come of the element.',
      'La plante pousse. L’élément a évolué.',
      'تنمو النبتة. صار من العنصر شيء أكبر.',
      'Bitki büyüyor. Öğe gelişip değişti.',
      'La planta crece. El elemento ha llegado a ser algo.',
    ),
  },
  {
    title: localizedText('Zeit', 'Time', 'Temps', 'الوقت', 'Zaman', 'Tiempo'),
    body: localizedText(
      'Fünf Tage liegen nebeneinander. Du siehst, wann du gegossen hast.',
      'Five days lie side by side. You see when you watered it.',
      'Cinq jours se suivent. Tu vois quand tu as arrosé.',
      'خمسة أيام متجاورة. ترى متى سقيت.',
      'Beş gün yan yana duruyor. Ne zaman suladığını görüyorsun.',
      'Cinco días quedan uno junto a otro. Ves cuándo regaste.',
    ),
  },
  {
    title: localizedText('Prüfung', 'Check', 'Contrôle', 'الفحص', 'Kontrol', 'Comprobación'),
    body: localizedText(
      'Du fühlst, ob die Erde trocken ist. Erst dann braucht sie wieder Wasser.',
      'You feel whether the soil is dry. Only then does it need water again.',
      'Tu touches la terre : est-elle sèche ? Alors seulement elle a besoin d’eau.',
      'تتحسس التربة: هل جفّت؟ عندها فقط تحتاج الماء.',
      'Toprak kuru mu diye dokunuyorsun. Ancak o zaman yine su ister.',
      'Tocas la tierra para saber si está seca. Solo entonces necesita agua otra vez.',
    ),
  },
  {
    title: localizedText(
      'Rückmeldung und Grenze',
      'Feedback and boundary',
      'Retour et limite',
      'التغذية الراجعة والحدود',
      'Geri bildirim ve sınır',
      'Respuesta y límite',
    ),
    body: localizedText(
      'Was du siehst, sagt dir, wie du weitergießt. Alles innerhalb der Linie gehört zu dieser Ordnung.',
      'What you see tells you how to go on watering. Everything inside the line belongs to this order.',
      'Ce que tu vois te dit comment arroser ensuite. Tout ce qui est dans la ligne fait partie de cet ordre.',
      'ما تراه يخبرك كيف تواصل السقي. كل ما داخل الخط ينتمي إلى هذا الترتيب.',
      'Gördüğün, sulamaya nasıl devam edeceğini söyler. Çizginin içindeki her şey bu düzene aittir.',
      'Lo que ves te dice cómo seguir regando. Todo lo que hay dentro de la línea pertenece a este orden.',
    ),
  },
];
