import { localizedText } from '../../base/languages';

/** Followed by an arrow. */
export const OPEN_PAGE_LABEL = localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir');
