import { localizedText as t } from '../../base/languages';
import type { BoardTemplate } from './board-template';

export const SYNTAX_TEMPLATE: BoardTemplate = {
  title: t('Satzbau', 'Sentence', 'Phrase', 'بناء الجملة', 'Cümle yapısı', 'Oración'),
  cards: {
    sentence: {
      kind: 'text',
      box: [0, 0, 1080, 130],
      text: t(
        'Heute pflanzt die Nachbarin einen Apfelbaum im Garten.',
        'Today the neighbour plants an apple tree in the garden.',
        'Aujourd’hui, la voisine plante un pommier dans le jardin.',
        'تزرع الجارة اليوم شجرة تفاح في الحديقة.',
        'Komşu bugün bahçede bir elma ağacı dikiyor.',
        'Hoy la vecina planta un manzano en el jardín.',
      ),
    },
    verb: {
      kind: 'note',
      box: [430, 180, 220, 120],
      colour: 'yellow',
      text: t('pflanzt', 'plants', 'plante', 'تزرع', 'dikiyor', 'planta'),
      body: t('Verb', 'Verb', 'Verbe', 'فعل', 'Yüklem', 'Verbo'),
    },
    subject: {
      kind: 'note',
      box: [0, 180, 240, 120],
      colour: 'green',
      text: t('die Nachbarin', 'the neighbour', 'la voisine', 'الجارة', 'komşu', 'la vecina'),
      body: t('Subjekt', 'Subject', 'Sujet', 'فاعل', 'Özne', 'Sujeto'),
    },
    object: {
      kind: 'note',
      box: [840, 180, 240, 120],
      colour: 'pink',
      text: t('einen Apfelbaum', 'an apple tree', 'un pommier', 'شجرة تفاح', 'bir elma ağacı', 'un manzano'),
      body: t('Objekt', 'Object', 'Objet', 'مفعول به', 'Nesne', 'Objeto'),
    },
    time: {
      kind: 'note',
      box: [160, 440, 240, 120],
      colour: 'blue',
      text: t('heute', 'today', 'aujourd’hui', 'اليوم', 'bugün', 'hoy'),
      body: t('Zeit', 'Time', 'Temps', 'زمان', 'Zaman', 'Tiempo'),
    },
    place: {
      kind: 'note',
      box: [680, 440, 240, 120],
      colour: 'blue',
      text: t('im Garten', 'in the garden', 'dans le jardin', 'في الحديقة', 'bahçede', 'en el jardín'),
      body: t('Ort', 'Place', 'Lieu', 'مكان', 'Yer', 'Lugar'),
    },
  },
  lines: [
    { from: 'verb', to: 'subject', label: t('wer?', 'who?', 'qui ?', 'من؟', 'kim?', '¿quién?') },
    { from: 'verb', to: 'object', label: t('was?', 'what?', 'quoi ?', 'ماذا؟', 'ne?', '¿qué?') },
    { from: 'verb', to: 'time', label: t('wann?', 'when?', 'quand ?', 'متى؟', 'ne zaman?', '¿cuándo?') },
    { from: 'verb', to: 'place', label: t('wo?', 'where?', 'où ?', 'أين؟', 'nerede?', '¿dónde?') },
  ],
};
