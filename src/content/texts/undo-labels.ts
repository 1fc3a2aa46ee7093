import { localizedText } from '../../base/languages';

export const UNDO_LABELS = {
  undo: localizedText('Rückgängig', 'Undo', 'Annuler', 'تراجع', 'Geri al', 'Deshacer'),
  redo: localizedText('Wiederholen', 'Redo', 'Rétablir', 'إعادة', 'Yinele', 'Rehacer'),
};
