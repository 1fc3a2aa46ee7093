import { localizedText as t } from '../../base/languages';
import type { BoardTemplate } from './board-template';

export const MOODBOARD_TEMPLATE: BoardTemplate = {
  title: t('Stimmungsbild', 'Mood board', 'Planche d’ambiance', 'لوحة الأجواء', 'Duygu panosu', 'Panel de ideas'),
  cards: {
    world: {
      kind: 'image',
      box: [0, 0, 440, 440],
      picture: 'builtin:idea-world',
      text: t('Kleine Welt', 'Small world', 'Petit monde', 'عالم صغير', 'Küçük dünya', 'Mundo pequeño'),
    },
    flower: {
      kind: 'image',
      box: [480, 0, 300, 300],
      picture: 'builtin:paper-flower',
      text: t('Papierblume', 'Paper flower', 'Fleur de papier', 'زهرة من ورق', 'Kâğıt çiçek', 'Flor de papel'),
    },
    clay: {
      kind: 'swatch',
      box: [820, 0, 180, 180],
      fill: '#d0935f',
      text: t('Ton', 'Clay', 'Argile', 'طين', 'Kil', 'Arcilla'),
    },
    rose: {
      kind: 'swatch',
      box: [820, 200, 180, 180],
      fill: '#e7bccb',
      text: t('Rosenholz', 'Rosewood', 'Bois de rose', 'خشب الورد', 'Gül ağacı', 'Palo de rosa'),
    },
    moss: {
      kind: 'swatch',
      box: [820, 400, 180, 180],
      fill: '#9dbb8c',
      text: t('Moos', 'Moss', 'Mousse', 'طحلب', 'Yosun', 'Musgo'),
    },
    quote: {
      kind: 'quote',
      box: [480, 340, 300, 240],
      colour: 'white',
      text: t(
        'Lieber drei Farben, die sich mögen, als zehn, die streiten.',
        'Better three colours that like each other than ten that quarrel.',
        'Mieux vaut trois couleurs qui s’aiment que dix qui se disputent.',
        'ثلاثة ألوان متآلفة خير من عشرة متخاصمة.',
        'Kavga eden on renktense anlaşan üç renk yeğdir.',
        'Mejor tres colores que se quieren que diez que discuten.',
      ),
    },
    feel: {
      kind: 'note',
      box: [0, 480, 440, 100],
      colour: 'yellow',
      text: t(
        'Warm, ruhig, von Hand gemacht',
        'Warm, calm, made by hand',
        'Chaud, calme, fait à la main',
        'دافئ وهادئ ومصنوع باليد',
        'Sıcak, sakin, el yapımı',
        'Cálido, tranquilo, hecho a mano',
      ),
    },
  },
};
