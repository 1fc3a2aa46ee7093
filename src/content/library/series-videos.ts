/*
 * Lists five videos with their titles in six languages, and derives from a video's id the path of
 * its files and the id of its concept. The id alone ties these together, so changing one in the
 * list changes both results.
 */
import { type LocalizedText, localizedText } from '../../base/languages';

interface SeriesVideo {
  /**
   * Four digits, kept as a string because both functions below insert it unchanged. As a number,
   * '0007' would lose its zeros.
   */
  id: string;
  title: LocalizedText;
}

/** Videos of the book series "Stein und Weg". */
export const SERIES_VIDEOS: readonly SeriesVideo[] = [
  {
    id: '0007',
    title: localizedText(
      'Der erste Stein',
      'The first stone',
      'La première pierre',
      'الحجر الأول',
      'İlk taş',
      'La primera piedra',
    ),
  },
  {
    id: '0008',
    title: localizedText(
      'Wo der Weg sich teilt',
      'Where the path divides',
      'Où le chemin se sépare',
      'حيث يفترق الطريق',
      'Yolun ayrıldığı yer',
      'Donde se divide el camino',
    ),
  },
  {
    id: '0009',
    title: localizedText(
      'Was der Fluss mitnimmt',
      'What the river carries away',
      'Ce que la rivière emporte',
      'ما يحمله النهر معه',
      'Nehrin götürdükleri',
      'Lo que se lleva el río',
    ),
  },
  {
    id: '0010',
    title: localizedText('Ein Umweg', 'A detour', 'Un détour', 'طريق أطول', 'Dolambaçlı yol', 'Un rodeo'),
  },
  {
    id: '0011',
    title: localizedText('Ankommen', 'Arriving', 'Arriver', 'الوصول', 'Varış', 'Llegar'),
  },
];

export function seriesVideoPath(id: string, extension: 'mp4' | 'webp'): string {
  // For '0007' and 'mp4' this gives '/plexa/assets/rc1/stein/stein-0007.mp4'. The id isn't
  // compared with the list.
  return `/plexa/assets/rc1/stein/stein-${id}.${extension}`;
}

/** Id of the concept that connects a video with its elements. */
export function seriesVideoConceptId(id: string): string {
  return `korvo:stein-video:${id}`;
}
