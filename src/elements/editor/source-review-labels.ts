import { localizedText } from '../../base/languages';

/** Whether a fact was compared with its original. */
export const SOURCE_REVIEW_LABELS = {
  unchecked: localizedText('ungeprüft', 'unchecked', 'non vérifié', 'غير متحقق منه', 'denetlenmedi', 'sin revisar'),
  checked: localizedText('geprüft', 'checked', 'vérifié', 'تم التحقق', 'denetlendi', 'revisado'),
  disputed: localizedText('umstritten', 'disputed', 'contesté', 'محل خلاف', 'tartışmalı', 'discutido'),
};
