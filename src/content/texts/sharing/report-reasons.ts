import { localizedText } from '../../../base/languages';

/** The reasons for reporting a contribution, in the order of the choice list. */
export const REPORT_REASONS = {
  spam: localizedText('Spam', 'Spam', 'Spam', 'رسائل مزعجة', 'Spam', 'Spam'),
  harassment: localizedText('Belästigung', 'Harassment', 'Harcèlement', 'تحرّش أو مضايقة', 'Taciz', 'Acoso'),
  hate: localizedText(
    'Hass oder Diskriminierung',
    'Hate or discrimination',
    'Haine ou discrimination',
    'كراهية أو تمييز',
    'Nefret veya ayrımcılık',
    'Odio o discriminación',
  ),
  sexual: localizedText(
    'Sexuelle Inhalte',
    'Sexual content',
    'Contenu sexuel',
    'محتوى جنسي',
    'Cinsel içerik',
    'Contenido sexual',
  ),
  'child-safety': localizedText(
    'Gefährdung von Kindern',
    'Child safety concern',
    'Mise en danger d’enfants',
    'خطر على سلامة الأطفال',
    'Çocukların güvenliği tehlikede',
    'Peligro para menores',
  ),
  violence: localizedText(
    'Gewalt oder Drohung',
    'Violence or threat',
    'Violence ou menace',
    'عنف أو تهديد',
    'Şiddet veya tehdit',
    'Violencia o amenaza',
  ),
  rights: localizedText(
    'Rechte oder vertrauliche Daten',
    'Rights or confidential data',
    'Droits ou données confidentielles',
    'حقوق أو بيانات سرية',
    'Haklar veya gizli veriler',
    'Derechos o datos confidenciales',
  ),
  other: localizedText(
    'Anderer Regelverstoß',
    'Other rule violation',
    'Autre infraction aux règles',
    'مخالفة أخرى للقواعد',
    'Başka bir kural ihlali',
    'Otra infracción de las normas',
  ),
} as const;
