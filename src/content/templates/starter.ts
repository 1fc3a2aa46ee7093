import { localizedText as t } from '../../base/languages';
import type { BoardTemplate } from './board-template';

export const STARTER_TEMPLATE: BoardTemplate = {
  title: t('Erste Schritte', 'First steps', 'Premiers pas', 'الخطوات الأولى', 'İlk adımlar', 'Primeros pasos'),
  cards: {
    picture: {
      kind: 'image',
      box: [0, 0, 300, 300],
      picture: 'builtin:idea-world',
      text: t('Deine Fläche', 'Your canvas', 'Ton espace', 'مساحتك', 'Senin alanın', 'Tu lienzo'),
    },
    move: {
      kind: 'note',
      box: [400, 0, 280, 190],
      colour: 'yellow',
      text: t('Verschieben', 'Move', 'Déplacer', 'التحريك', 'Taşı', 'Mover'),
      body: t(
        'Zieh diese Karte an einen anderen Platz. Mit zwei Fingern holst du die Fläche näher heran.',
        'Drag this card somewhere else. Two fingers bring the canvas closer.',
        'Fais glisser cette carte ailleurs. Avec deux doigts, tu agrandis l’espace.',
        'اسحب هذه البطاقة إلى مكان آخر. بإصبعين تقرّب المساحة إليك.',
        'Bu kartı başka bir yere sürükle. İki parmakla alanı yakınlaştırırsın.',
        'Arrastra esta tarjeta a otro sitio. Con dos dedos acercas el lienzo.',
      ),
    },
    connect: {
      kind: 'note',
      box: [820, 0, 280, 190],
      colour: 'green',
      text: t('Verbinden', 'Connect', 'Relier', 'الربط', 'Bağla', 'Conectar'),
      body: t(
        'Wähle „Verbinden“ und tippe zwei Karten nacheinander an.',
        'Choose “Connect” and tap two cards, one after the other.',
        'Choisis « Relier » et touche deux cartes l’une après l’autre.',
        'اختر «ربط» ثم انقر بطاقتين واحدة بعد الأخرى.',
        '“Bağla”yı seç ve iki karta art arda dokun.',
        'Elige «Conectar» y toca dos tarjetas, una tras otra.',
      ),
    },
    draw: {
      kind: 'note',
      box: [820, 300, 280, 190],
      colour: 'pink',
      text: t('Zeichnen', 'Draw', 'Dessiner', 'الرسم', 'Çiz', 'Dibujar'),
      body: t(
        'Mit dem Stift malst du überall, auch neben die Karten.',
        'With the pen you draw anywhere, also beside the cards.',
        'Avec le stylo, tu dessines partout, même à côté des cartes.',
        'بالقلم ترسم في أي مكان، حتى بجانب البطاقات.',
        'Kalemle her yere çizersin, kartların yanına da.',
        'Con el lápiz dibujas en cualquier parte, también junto a las tarjetas.',
      ),
    },
    task: {
      kind: 'task',
      box: [400, 300, 280, 190],
      colour: 'white',
      start: 0,
      text: t(
        'Eine eigene Karte anlegen',
        'Make a card of your own',
        'Créer ta propre carte',
        'أنشئ بطاقة خاصة بك',
        'Kendi kartını oluştur',
        'Crear una tarjeta propia',
      ),
    },
    wish: {
      kind: 'text',
      box: [0, 340, 300, 150],
      text: t(
        'Hier ist Platz.',
        'There is room here.',
        'Ici, il y a de la place.',
        'هنا متسع.',
        'Burada yer var.',
        'Aquí hay sitio.',
      ),
    },
  },
  lines: [
    { from: 'move', to: 'connect', label: t('dann', 'then', 'puis', 'ثم', 'sonra', 'luego') },
    { from: 'connect', to: 'draw', label: t('dann', 'then', 'puis', 'ثم', 'sonra', 'luego') },
    { from: 'draw', to: 'task', label: t('jetzt du', 'your turn', 'à toi', 'دورك', 'sıra sende', 'te toca') },
  ],
};
