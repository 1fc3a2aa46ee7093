import { type LocalizedText, localizedText } from '../../base/languages';
import type { AtlasVolume } from './volume';

/** Volumes that are added and read together. */
export interface LibraryPacket {
  id: AtlasVolume['packet'];
  title: string;
  /** The purpose. */
  purpose: LocalizedText;
  cover: string;
  /** The colours of its work table. */
  design: { mapColor: string; folderColor: string };
}

export const LIBRARY_PACKETS: readonly LibraryPacket[] = [
  {
    id: 'ruv',
    title: 'Ruv',
    purpose: localizedText(
      'Lies nach, was hinter Element, Beziehung und Ordnung steht: in der Gesamtausgabe, in kurzen Lektüren oder im Wörterbuch.',
      'Read up on what lies behind element, relation and order: in the collected edition, in short readings or in the dictionary.',
      'Découvre ce qu’il y a derrière élément, relation et ordre : dans l’édition complète, de courtes lectures ou le dictionnaire.',
      'اقرأ ما وراء العنصر والعلاقة والنظام: في الأعمال الكاملة أو في قراءات قصيرة أو في القاموس.',
      'Öğe, ilişki ve düzenin ardında ne olduğunu oku: toplu eserlerde, kısa okumalarda ya da sözlükte.',
      'Lee qué hay detrás de elemento, relación y orden: en la edición completa, en lecturas breves o en el diccionario.',
    ),
    cover: '/works/bib-covers/paket-ruv.webp',
    design: { mapColor: '#e9dcc0', folderColor: '#1d4a5a' },
  },
  {
    id: 'stein-und-weg',
    title: 'Stein und Weg',
    purpose: localizedText(
      'Die Bücher der Reihe einzeln, das Magazin und fünf kurze Filme: für alle, die lieber in Etappen lesen.',
      'The books of the series one by one, the magazine and five short films: for everyone who prefers to read in stages.',
      'Les livres de la série un à un, le magazine et cinq courts films : pour qui préfère lire par étapes.',
      'كتب السلسلة كل على حدة والمجلة وخمسة أفلام قصيرة: لمن يفضّل القراءة على مراحل.',
      'Dizinin kitapları tek tek, dergi ve beş kısa film: aşama aşama okumayı sevenler için.',
      'Los libros de la serie uno a uno, la revista y cinco cortos: para quienes prefieren leer por etapas.',
    ),
    cover: '/works/bib-covers/paket-stein-und-weg.webp',
    design: { mapColor: '#17343d', folderColor: '#e9dcc0' },
  },
];
