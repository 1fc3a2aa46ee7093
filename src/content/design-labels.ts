import { type LocalizedText, localizedText } from '../base/languages';

/** Words of the surfaces on which elements and orders get their looks. */
export const DESIGN_LABELS = {
  undo: localizedText('Rückgängig', 'Undo', 'Annuler', 'تراجع', 'Geri al', 'Deshacer'),
  redo: localizedText('Wiederholen', 'Redo', 'Rétablir', 'إعادة', 'Yinele', 'Rehacer'),
} satisfies Record<string, LocalizedText>;
