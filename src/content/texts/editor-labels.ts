import { type LocalizedText, localizedText } from '../../base/languages';

/** Words of the element editor and of the crop that opens from it. */
export const EDITOR_LABELS = {
  cover: localizedText('Titelbild', 'Cover', 'Couverture', 'صورة الغلاف', 'Kapak', 'Portada'),
  back: localizedText('Zurück', 'Back', 'Retour', 'رجوع', 'Geri', 'Volver'),
  done: localizedText('Fertig', 'Done', 'Terminé', 'تم', 'Bitti', 'Listo'),
} satisfies Record<string, LocalizedText>;
