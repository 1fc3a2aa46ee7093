import type { LocalizedText } from '../../../base/languages';

/** Relations between meanings in two languages. */
export const MAPPING_KINDS = ['equivalent', 'partial', 'contextual', 'none'] as const;
export type MappingKind = (typeof MAPPING_KINDS)[number];

/** Labels for cards with a machine-readable body. */
export const STRUCTURED_BODY_LABELS = {
  comparison: [
    'Sprachvergleich',
    'Language comparison',
    'Comparaison linguistique',
    'مقارنة لغوية',
    'Dil karşılaştırması',
    'Comparación lingüística',
  ],
  meanings: ['Bedeutungen', 'Meanings', 'Sens', 'معانٍ', 'Anlamlar', 'Significados'],
  mappings: ['Zuordnungen', 'Mappings', 'Correspondances', 'روابط', 'Eşleştirmeler', 'Correspondencias'],
  example: ['Beispiel', 'Example', 'Exemple', 'مثال', 'Örnek', 'Ejemplo'],
  equivalent: ['Gleichbedeutend', 'Equivalent', 'Équivalent', 'متكافئ', 'Eşdeğer', 'Equivalente'],
  partial: [
    'Teilweise entsprechend',
    'Partial correspondence',
    'Correspondance partielle',
    'توافق جزئي',
    'Kısmi karşılık',
    'Correspondencia parcial',
  ],
  contextual: [
    'Im angegebenen Kontext entsprechend',
    'Corresponds in the stated context',
    'Correspond dans le contexte indiqué',
    'متوافق في السياق المذكور',
    'Belirtilen bağlamda karşılık',
    'Corresponde en el contexto indicado',
  ],
  none: [
    'Keine belegte Entsprechung',
    'No documented equivalent',
    'Aucun équivalent documenté',
    'لا مقابل موثّق',
    'Belgelenmiş karşılık yok',
    'Sin equivalente documentado',
  ],
  unreviewed: ['Nicht geprüft', 'Unreviewed', 'Non vérifié', 'غير مفحوص', 'İncelenmedi', 'Sin revisar'],
  documented: [
    'Entstehung dokumentiert',
    'Process documented',
    'Création documentée',
    'مراحل الإنجاز موثّقة',
    'Oluşum belgelendi',
    'Proceso documentado',
  ],
} as const satisfies Record<string, LocalizedText>;
