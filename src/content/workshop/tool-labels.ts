import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from '../texts/words';

/** What all tools of the workshop say. */
export const TOOL_LABELS = {
  collect: localizedText(
    'Als Element speichern',
    'Save as element',
    'Garder comme élément',
    'حفظ كعنصر',
    'Öğe olarak kaydet',
    'Guardar como elemento',
  ),
  collected: localizedText(
    'Gespeichert. Über die Suche findest du es wieder.',
    'Saved. The search will find it again.',
    'Gardé. Tu le retrouves avec la recherche.',
    'حُفظ. ستجده من خلال البحث.',
    'Kaydedildi. Aramayla yeniden bulursun.',
    'Guardado. Lo vuelves a encontrar con la búsqueda.',
  ),
  failed: localizedText(
    'Das ging nicht. Deine Angaben stehen noch hier.',
    'That didn’t work. Your entries are still here.',
    'Cela n’a pas fonctionné. Tes données sont toujours là.',
    'لم ينجح ذلك. بياناتك ما زالت هنا.',
    'Olmadı. Girdiklerin hâlâ burada.',
    'No ha funcionado. Tus datos siguen aquí.',
  ),
  /** Before the names of the empty fields. */
  missing: localizedText(
    'Es fehlt noch',
    'Still missing',
    'Il manque encore',
    'ما زال ينقص',
    'Eksik olan',
    'Aún falta',
  ),
  show: WORDS.show,
  /** Below a number that could be taken for a thousand. */
  readAs: localizedText(
    'Zählt als {number}',
    'Counts as {number}',
    'Compte pour {number}',
    'يُحسب {number}',
    '{number} sayılır',
    'Cuenta como {number}',
  ),
  discarded: localizedText(
    'Angaben verworfen.',
    'Entries discarded.',
    'Données écartées.',
    'أُهملت البيانات.',
    'Girdiler atıldı.',
    'Datos descartados.',
  ),
} as const satisfies Record<string, LocalizedText>;

/** Why a field keeps a tool from its result. */
export const FIELD_PROBLEMS = {
  missing: localizedText('Fehlt noch', 'Still missing', 'Manque encore', 'ما زال ناقصًا', 'Hâlâ eksik', 'Aún falta'),
  number: localizedText(
    'Eine Zahl wie 1250,5',
    'A number such as 1250.5',
    'Un nombre comme 1250,5',
    'رقم مثل 1250.5',
    '1250,5 gibi bir sayı',
    'Un número como 1250,5',
  ),
  least: localizedText(
    'Mindestens {limit}',
    'At least {limit}',
    'Au moins {limit}',
    '{limit} على الأقل',
    'En az {limit}',
    'Como mínimo {limit}',
  ),
  above: localizedText(
    'Mehr als {limit}',
    'More than {limit}',
    'Plus de {limit}',
    'أكثر من {limit}',
    '{limit} üstünde',
    'Más de {limit}',
  ),
  most: localizedText(
    'Höchstens {limit}',
    'At most {limit}',
    'Au plus {limit}',
    '{limit} على الأكثر',
    'En çok {limit}',
    'Como máximo {limit}',
  ),
  after: localizedText(
    'Nach dem {limit}',
    'After {limit}',
    'Après le {limit}',
    'بعد {limit}',
    '{limit} sonrası',
    'Después del {limit}',
  ),
  notBefore: localizedText(
    'Frühestens am {limit}',
    'On {limit} at the earliest',
    'Le {limit} au plus tôt',
    'في {limit} على أقرب تقدير',
    'En erken {limit}',
    'Como pronto el {limit}',
  ),
} as const satisfies Record<string, LocalizedText>;
