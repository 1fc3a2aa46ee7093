import { localizedText } from '../../base/languages';

/** An arrow follows it. */
export const OPEN_PAGE_LABEL = localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir');
