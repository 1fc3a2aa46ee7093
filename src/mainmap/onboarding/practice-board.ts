import { type Locale, localizedText, textForLocale } from '../../base/languages';
import { SITE_ORIGIN } from '../../content/settings';
import { createBoard, createNode } from '../../model/board/create';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { systemItemIcon } from '../../model/pictures/system-tiles';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';

const TEXTS = {
  board: localizedText('Übung', 'Practice', 'Exercice', 'تدريب', 'Alıştırma', 'Práctica'),
  thought: localizedText(
    'Mein erster Gedanke',
    'My first thought',
    'Ma première pensée',
    'فكرتي الأولى',
    'İlk düşüncem',
    'Mi primer pensamiento',
  ),
  me: localizedText('Über mich', 'About me', 'À propos de moi', 'عني', 'Hakkımda', 'Sobre mí'),
  trip: localizedText(
    'Reise nach Lissabon',
    'Trip to Lisbon',
    'Voyage à Lisbonne',
    'رحلة إلى لشبونة',
    'Lizbon gezisi',
    'Viaje a Lisboa',
  ),
};

const TRIP = [
  localizedText(
    'Nachtzug bis Hendaye',
    'Night train to Hendaye',
    'Train de nuit jusqu’à Hendaye',
    'قطار ليلي إلى هنداي',
    'Hendaye’a gece treni',
    'Tren nocturno hasta Hendaya',
  ),
  localizedText(
    'Straßenbahn 28 am frühen Morgen',
    'Tram 28 early in the morning',
    'Le tram 28 tôt le matin',
    'ترام 28 في الصباح الباكر',
    'Sabah erkenden 28 numaralı tramvay',
    'El tranvía 28 a primera hora',
  ),
  localizedText(
    'Ein Zimmer in der Alfama finden',
    'Find a room in Alfama',
    'Trouver une chambre à Alfama',
    'إيجاد غرفة في ألفاما',
    'Alfama’da bir oda bulmak',
    'Encontrar habitación en Alfama',
  ),
];

/** A project to practise on. It is never stored. */
export function createPracticeBoard(locale: Locale): BoardDocument {
  const element = (id: string, kind: BoardNode['kind'], text: string, fields: Partial<BoardNode> = {}): BoardNode => ({
    ...createNode(kind, 0, 0, {
      text,
      fill: '#fffaf3',
      radius: 12,
      elementPresentation: DEFAULT_ELEMENT_PRESENTATION,
      ...fields,
    }),
    id,
  });
  const trip = {
    ...practiceBoard(textForLocale(TEXTS.trip, locale)),
    nodes: TRIP.map((text, at) => element(`practice-trip-${at + 1}`, 'note', textForLocale(text, locale))),
  };
  const picture = (path: string | undefined) => ({
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, previewImage: SITE_ORIGIN + path },
  });
  return validateBoardTree({
    ...practiceBoard(textForLocale(TEXTS.board, locale)),
    nodes: [
      element('practice-note', 'note', textForLocale(TEXTS.thought, locale), {
        elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: 'thought' },
      }),
      element('practice-folder', 'list', trip.title, {
        submapId: trip.id,
        ...picture(systemItemIcon({ id: '@folder:folders', folder: 'folders' })),
      }),
      element('practice-centre', 'note', textForLocale(TEXTS.me, locale), {
        ...picture(systemItemIcon({ id: '@profile', system: 'profile' })),
      }),
    ],
    maps: [trip],
  });
}

const practiceBoard = (title: string): BoardDocument => ({
  ...createBoard(title),
  mainmap: { version: 1, theme: 'cream' },
});
