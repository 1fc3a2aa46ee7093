import { localizedText as t } from '../../base/languages';
import type { BoardTemplate, TemplateBoard } from './board-template';

const LIVING_ROOM: TemplateBoard = {
  cards: {
    room: {
      kind: 'frame',
      box: [0, 0, 900, 620],
      text: t('Grundriss', 'Floor plan', 'Plan', 'المخطط', 'Plan', 'Plano'),
    },
    sofa: {
      kind: 'shape',
      box: [40, 420, 380, 150],
      colour: 'green',
      frame: 'room',
      text: t('Sofa', 'Sofa', 'Canapé', 'أريكة', 'Kanepe', 'Sofá'),
    },
    shelf: {
      kind: 'shape',
      box: [40, 70, 120, 310],
      colour: 'yellow',
      frame: 'room',
      text: t('Regal', 'Shelf', 'Étagère', 'رف', 'Raf', 'Estante'),
    },
    table: {
      kind: 'shape',
      box: [220, 220, 240, 130],
      colour: 'white',
      frame: 'room',
      text: t('Tisch', 'Table', 'Table', 'طاولة', 'Masa', 'Mesa'),
    },
    window: {
      kind: 'note',
      box: [560, 70, 300, 180],
      colour: 'blue',
      frame: 'room',
      text: t(
        'Am Fenster',
        'By the window',
        'Près de la fenêtre',
        'قرب النافذة',
        'Pencere kenarı',
        'Junto a la ventana',
      ),
      body: t(
        'Hier fehlt noch ein Lesesessel.',
        'A reading chair is missing here.',
        'Il manque un fauteuil pour lire.',
        'ينقص هنا كرسي للقراءة.',
        'Burada bir okuma koltuğu eksik.',
        'Aquí falta un sillón para leer.',
      ),
    },
    lamp: {
      kind: 'task',
      box: [560, 380, 300, 190],
      colour: 'pink',
      frame: 'room',
      text: t(
        'Lampe anschließen',
        'Connect the lamp',
        'Brancher la lampe',
        'توصيل المصباح',
        'Lambayı bağla',
        'Conectar la lámpara',
      ),
    },
  },
};

const KITCHEN: TemplateBoard = {
  cards: {
    room: {
      kind: 'frame',
      box: [0, 0, 900, 620],
      text: t('Grundriss', 'Floor plan', 'Plan', 'المخطط', 'Plan', 'Plano'),
    },
    stove: {
      kind: 'shape',
      box: [40, 70, 180, 150],
      colour: 'pink',
      frame: 'room',
      text: t('Herd', 'Stove', 'Four', 'موقد', 'Ocak', 'Cocina'),
    },
    sink: {
      kind: 'shape',
      box: [240, 70, 220, 150],
      colour: 'blue',
      frame: 'room',
      text: t('Spüle', 'Sink', 'Évier', 'مجلى', 'Evye', 'Fregadero'),
    },
    table: {
      kind: 'shape',
      box: [100, 340, 300, 200],
      colour: 'yellow',
      frame: 'room',
      text: t('Esstisch', 'Table', 'Table', 'طاولة الطعام', 'Yemek masası', 'Mesa'),
    },
    stores: {
      kind: 'list',
      box: [560, 70, 300, 240],
      colour: 'white',
      frame: 'room',
      text: t('Vorräte', 'Stores', 'Réserves', 'المؤن', 'Erzak', 'Despensa'),
      body: t(
        '[x] Linsen\n[ ] Mehl\n[ ] Olivenöl\n[x] Tee',
        '[x] Lentils\n[ ] Flour\n[ ] Olive oil\n[x] Tea',
        '[x] Lentilles\n[ ] Farine\n[ ] Huile d’olive\n[x] Thé',
        '[x] عدس\n[ ] طحين\n[ ] زيت زيتون\n[x] شاي',
        '[x] Mercimek\n[ ] Un\n[ ] Zeytinyağı\n[x] Çay',
        '[x] Lentejas\n[ ] Harina\n[ ] Aceite de oliva\n[x] Té',
      ),
    },
    soup: {
      kind: 'note',
      box: [560, 380, 300, 190],
      colour: 'green',
      frame: 'room',
      text: t('Sonntagssuppe', 'Sunday soup', 'Soupe du dimanche', 'حساء الأحد', 'Pazar çorbası', 'Sopa del domingo'),
      body: t(
        'Linsen, Möhren, ein Lorbeerblatt',
        'Lentils, carrots, a bay leaf',
        'Lentilles, carottes, une feuille de laurier',
        'عدس وجزر وورقة غار',
        'Mercimek, havuç, bir defne yaprağı',
        'Lentejas, zanahorias, una hoja de laurel',
      ),
    },
  },
};

export const NESTED_TEMPLATE: BoardTemplate = {
  title: t('Räume', 'Rooms', 'Pièces', 'غرف', 'Odalar', 'Habitaciones'),
  cards: {
    heading: {
      kind: 'text',
      box: [0, 0, 1080, 110],
      text: t('Unser Zuhause', 'Our home', 'Chez nous', 'بيتنا', 'Evimiz', 'Nuestra casa'),
    },
    living: {
      kind: 'map',
      box: [0, 160, 300, 220],
      colour: 'green',
      text: t('Wohnzimmer', 'Living room', 'Salon', 'غرفة الجلوس', 'Oturma odası', 'Salón'),
      inside: LIVING_ROOM,
    },
    kitchen: {
      kind: 'map',
      box: [420, 160, 300, 220],
      colour: 'yellow',
      text: t('Küche', 'Kitchen', 'Cuisine', 'المطبخ', 'Mutfak', 'Cocina'),
      inside: KITCHEN,
    },
    hall: {
      kind: 'task',
      box: [0, 440, 300, 150],
      colour: 'pink',
      text: t(
        'Glühbirne im Flur tauschen',
        'Change the bulb in the hall',
        'Changer l’ampoule du couloir',
        'تبديل مصباح الممر',
        'Koridorun ampulünü değiştir',
        'Cambiar la bombilla del pasillo',
      ),
    },
    air: {
      kind: 'note',
      box: [420, 440, 300, 150],
      colour: 'blue',
      text: t('Lüften', 'Fresh air', 'Aérer', 'تهوية', 'Havalandır', 'Ventilar'),
      body: t(
        'Morgens und abends, zehn Minuten.',
        'Mornings and evenings, ten minutes.',
        'Matin et soir, dix minutes.',
        'صباحًا ومساءً، عشر دقائق.',
        'Sabah akşam, on dakika.',
        'Mañana y noche, diez minutos.',
      ),
    },
    keys: {
      kind: 'note',
      box: [800, 160, 280, 220],
      colour: 'white',
      text: t('Ersatzschlüssel', 'Spare key', 'Double des clés', 'مفتاح احتياطي', 'Yedek anahtar', 'Llave de repuesto'),
      body: t(
        'Bei Frau Sander, zweiter Stock',
        'With Mrs Sander, second floor',
        'Chez Mme Sander, deuxième étage',
        'عند السيدة زاندر، الطابق الثاني',
        'Sander Hanım’da, ikinci kat',
        'Con la señora Sander, segundo piso',
      ),
    },
  },
  lines: [{ from: 'living', to: 'kitchen', label: t('Tür', 'door', 'porte', 'باب', 'kapı', 'puerta') }],
};
