import { localizedText as t } from '../../base/languages';
import type { BoardTemplate } from './board-template';

const NEXT = t('weiter', 'onwards', 'ensuite', 'ثم', 'sonra', 'después');

export const JOURNEY_TEMPLATE: BoardTemplate = {
  title: t('Reise', 'Journey', 'Voyage', 'رحلة', 'Yolculuk', 'Viaje'),
  cards: {
    heading: {
      kind: 'text',
      box: [0, 0, 1080, 110],
      text: t(
        'Eine Woche am Meer',
        'A week by the sea',
        'Une semaine à la mer',
        'أسبوع على البحر',
        'Deniz kıyısında bir hafta',
        'Una semana en el mar',
      ),
    },
    leave: {
      kind: 'task',
      box: [0, 160, 280, 180],
      colour: 'yellow',
      start: 21,
      text: t('Abfahrt', 'Departure', 'Départ', 'المغادرة', 'Yola çıkış', 'Salida'),
      body: t(
        'Zug um 8:12, Brote für unterwegs',
        'Train at 8:12, sandwiches for the way',
        'Train à 8 h 12, sandwichs pour la route',
        'قطار 8:12، وشطائر للطريق',
        'Tren 8.12’de, yol için sandviç',
        'Tren a las 8:12, bocadillos para el camino',
      ),
    },
    town: {
      kind: 'note',
      box: [400, 160, 280, 180],
      colour: 'green',
      start: 21,
      end: 23,
      text: t('Altstadt', 'Old town', 'Vieille ville', 'البلدة القديمة', 'Eski şehir', 'Casco antiguo'),
      body: t(
        'Zwei Nächte. Früh auf den Markt gehen.',
        'Two nights. Go to the market early.',
        'Deux nuits. Aller tôt au marché.',
        'ليلتان. الذهاب باكرًا إلى السوق.',
        'İki gece. Pazara erken git.',
        'Dos noches. Ir temprano al mercado.',
      ),
    },
    beach: {
      kind: 'note',
      box: [800, 160, 280, 180],
      colour: 'blue',
      start: 23,
      end: 27,
      text: t('Strand', 'Beach', 'Plage', 'الشاطئ', 'Plaj', 'Playa'),
      body: t(
        'Baden, lesen, nichts vorhaben.',
        'Swim, read, have no plans.',
        'Nager, lire, ne rien prévoir.',
        'سباحة وقراءة وبلا خطط.',
        'Yüzmek, okumak, plan yapmamak.',
        'Nadar, leer, no planear nada.',
      ),
    },
    home: {
      kind: 'task',
      box: [800, 460, 280, 180],
      colour: 'pink',
      start: 28,
      text: t('Heimfahrt', 'Way home', 'Retour', 'العودة', 'Dönüş', 'Regreso'),
      body: t(
        'Schlüssel in den Kasten am Tor',
        'Key into the box at the gate',
        'Clé dans la boîte du portail',
        'المفتاح في صندوق البوابة',
        'Anahtar kapıdaki kutuya',
        'La llave, en el buzón de la verja',
      ),
    },
    pack: {
      kind: 'list',
      box: [0, 400, 280, 240],
      colour: 'white',
      text: t('Einpacken', 'Pack', 'Bagages', 'للحقيبة', 'Bavul', 'Equipaje'),
      body: t(
        '[ ] Ausweis\n[ ] Sonnenhut\n[ ] Badesachen\n[ ] Ladegerät',
        '[ ] Passport\n[ ] Sun hat\n[ ] Swimwear\n[ ] Charger',
        '[ ] Passeport\n[ ] Chapeau\n[ ] Maillot\n[ ] Chargeur',
        '[ ] جواز السفر\n[ ] قبعة\n[ ] ملابس السباحة\n[ ] الشاحن',
        '[ ] Pasaport\n[ ] Şapka\n[ ] Mayo\n[ ] Şarj aleti',
        '[ ] Pasaporte\n[ ] Sombrero\n[ ] Bañador\n[ ] Cargador',
      ),
    },
    costs: {
      kind: 'table',
      box: [360, 440, 360, 200],
      colour: 'white',
      text: t('Kosten', 'Costs', 'Dépenses', 'التكاليف', 'Masraflar', 'Gastos'),
      body: t(
        'Was | Euro\nZug | 140\nZimmer | 420\nEssen | 200',
        'What | Euro\nTrain | 140\nRoom | 420\nFood | 200',
        'Quoi | Euros\nTrain | 140\nChambre | 420\nRepas | 200',
        'البند | يورو\nالقطار | 140\nالغرفة | 420\nالطعام | 200',
        'Ne | Avro\nTren | 140\nOda | 420\nYemek | 200',
        'Qué | Euros\nTren | 140\nHabitación | 420\nComida | 200',
      ),
    },
  },
  lines: [
    { from: 'leave', to: 'town', label: NEXT },
    { from: 'town', to: 'beach', label: NEXT },
    { from: 'beach', to: 'home', label: NEXT },
  ],
};
