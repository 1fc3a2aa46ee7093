import { localizedText } from '../../base/languages';
import { WORDS } from './words';

export const UNDO_LABELS = {
  undo: WORDS.undo,
  redo: localizedText('Wiederholen', 'Redo', 'Rétablir', 'إعادة', 'Yinele', 'Rehacer'),
};
