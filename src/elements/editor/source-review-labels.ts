import { localizedText } from '../../base/languages';

/** Whether a fact was compared with its original. */
export const SOURCE_REVIEW_LABELS = {
  unchecked: localizedText('ungeprüft', 'unchecked', 'non vérifié', 'غير مُراجع', 'denetlenmedi', 'sin comprobar'),
  checked: localizedText('geprüft', 'checked', 'vérifié', 'مُراجع', 'denetlendi', 'comprobado'),
  disputed: localizedText('umstritten', 'disputed', 'contesté', 'موضع خلاف', 'tartışmalı', 'discutido'),
};
