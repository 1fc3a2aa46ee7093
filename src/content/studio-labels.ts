import { type Locale, localizedText, textForLocale } from '../base/languages';

const STUDIO_TEXTS = {
  done: localizedText('Erledigt', 'Done', 'Terminé', 'منجز', 'Bitti', 'Hecho'),
  download: localizedText('Herunterladen', 'Download', 'Télécharger', 'تنزيل', 'İndir', 'Descargar'),
  error: localizedText(
    'Das hat nicht geklappt. Versuch es noch einmal.',
    'That didn’t work. Please try again.',
    'Cela n’a pas fonctionné. Réessaie.',
    'لم ينجح ذلك. حاول مرة أخرى.',
    'Olmadı. Lütfen yeniden dene.',
    'No ha funcionado. Inténtalo de nuevo.',
  ),
  open: localizedText('Offen', 'Open', 'À faire', 'مفتوح', 'Açık', 'Pendiente'),
  openLink: localizedText('Link öffnen', 'Open link', 'Ouvrir le lien', 'فتح الرابط', 'Bağlantıyı aç', 'Abrir enlace'),
  openMap: localizedText('Karte öffnen', 'Open map', 'Ouvrir la carte', 'فتح الخريطة', 'Haritayı aç', 'Abrir mapa'),
};

export type StudioLabelKey = keyof typeof STUDIO_TEXTS;

/** The words of the studio and of the cards on its boards. */
export const studioLabel = (key: StudioLabelKey, locale: Locale): string => textForLocale(STUDIO_TEXTS[key], locale);
