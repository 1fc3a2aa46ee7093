import { type LocalizedText, localizedText as t } from '../../base/languages';

/** The languages in which the meaning sets have words and examples. */
export const MEANING_SET_LANGUAGES = ['de', 'en', 'tr', 'ar'] as const;
export type MeaningSetLanguage = (typeof MEANING_SET_LANGUAGES)[number];

/** One meaning, and the word that carries it in each language. */
export interface MeaningSet {
  id: string;
  group: 'bank' | 'order';
  label: LocalizedText;
  definition: LocalizedText;
  words: Readonly<Record<MeaningSetLanguage, string>>;
  examples: Readonly<Record<MeaningSetLanguage, string>>;
}

export const MEANING_SETS: readonly MeaningSet[] = [
  {
    id: 'seat',
    group: 'bank',
    label: t('Sitzmöbel', 'Seat', 'Siège', 'مقعد', 'Oturma yeri', 'Asiento'),
    definition: t(
      'Ein langer Sitz, oft für mehrere Menschen.',
      'A long seat, often for several people.',
      'Un siège long, souvent pour plusieurs personnes.',
      'مقعد طويل يتسع غالبًا لعدة أشخاص.',
      'Çoğu zaman birkaç kişilik uzun bir oturak.',
      'Un asiento largo, a menudo para varias personas.',
    ),
    words: { de: 'Bank', en: 'bench', tr: 'bank', ar: 'مقعد' },
    examples: {
      de: 'Wir ruhen uns auf der Bank im Park aus.',
      en: 'We rest on the bench in the park.',
      tr: 'Parktaki bankta dinleniyoruz.',
      ar: 'نستريح على المقعد في الحديقة.',
    },
  },
  {
    id: 'finance',
    group: 'bank',
    label: t(
      'Geldinstitut',
      'Financial institution',
      'Établissement financier',
      'مؤسسة مالية',
      'Finans kurumu',
      'Entidad financiera',
    ),
    definition: t(
      'Ein Unternehmen, das Konten führt und Zahlungen abwickelt.',
      'A company that keeps accounts and handles payments.',
      'Une entreprise qui tient des comptes et gère des paiements.',
      'مؤسسة تدير الحسابات وتنفّذ المدفوعات.',
      'Hesap tutan ve ödemeleri yürüten bir kuruluş.',
      'Una empresa que lleva cuentas y gestiona pagos.',
    ),
    words: { de: 'Bank', en: 'bank', tr: 'banka', ar: 'بنك' },
    examples: {
      de: 'Sie eröffnet ein Konto bei der Bank.',
      en: 'She opens an account at the bank.',
      tr: 'Bankada bir hesap açıyor.',
      ar: 'تفتح حسابًا في البنك.',
    },
  },
  {
    id: 'shore',
    group: 'bank',
    label: t('Ufer', 'Riverbank', 'Rive', 'ضفة', 'Kıyı', 'Orilla'),
    definition: t(
      'Der Rand eines Gewässers, hier die Seite eines Flusses.',
      'The edge of a body of water, here the side of a river.',
      'Le bord d’une étendue d’eau, ici le côté d’une rivière.',
      'حافة الماء، وهي هنا جانب النهر.',
      'Bir suyun kenarı, burada bir ırmağın yanı.',
      'El borde del agua, aquí el lado de un río.',
    ),
    words: { de: 'Ufer', en: 'bank', tr: 'kıyı', ar: 'ضفة' },
    examples: {
      de: 'Wir gehen am Ufer des Flusses entlang.',
      en: 'We walk along the bank of the river.',
      tr: 'Irmağın kıyısı boyunca yürüyoruz.',
      ar: 'نمشي على ضفة النهر.',
    },
  },
  {
    id: 'arrangement',
    group: 'order',
    label: t('Anordnung', 'Arrangement', 'Disposition', 'ترتيب', 'Düzenleme', 'Disposición'),
    definition: t(
      'Die Art, wie Dinge gereiht oder zusammengestellt sind.',
      'The way in which things are arranged or organised.',
      'La façon dont les choses sont rangées ou organisées.',
      'الطريقة التي تُرتَّب بها الأشياء أو تُنظَّم.',
      'Şeylerin dizilme ya da düzenlenme biçimi.',
      'La manera en que las cosas están dispuestas u organizadas.',
    ),
    words: { de: 'Ordnung', en: 'order', tr: 'düzen', ar: 'نظام' },
    examples: {
      de: 'Die Bücher stehen in einer bestimmten Ordnung.',
      en: 'The books stand in a particular order.',
      tr: 'Kitaplar belli bir düzende duruyor.',
      ar: 'الكتب موضوعة وفق نظام معيّن.',
    },
  },
];

/** The words of the tool that shows the sets. */
export const MEANING_SET_LABELS = {
  title: t(
    'Bedeutungen vergleichen',
    'Compare meanings',
    'Comparer des sens',
    'مقارنة المعاني',
    'Anlamları karşılaştır',
    'Comparar significados',
  ),
  selected: t(
    'ausgewählte Bedeutungen',
    'selected meanings',
    'sens choisis',
    'معانٍ مختارة',
    'seçilmiş anlam',
    'significados elegidos',
  ),
  languageNote: t(
    'Ein Wort trägt oft mehrere Bedeutungen, und jede Sprache verteilt sie anders.',
    'A word often carries several meanings, and every language shares them out differently.',
    'Un mot porte souvent plusieurs sens, et chaque langue les répartit autrement.',
    'كثيرًا ما تحمل الكلمة عدة معانٍ، وكل لغة توزعها بطريقتها.',
    'Bir sözcük çoğu kez birkaç anlam taşır ve her dil bunları başka türlü dağıtır.',
    'Una palabra lleva a menudo varios significados, y cada lengua los reparte a su manera.',
  ),
  model: t(
    'In Korvo Ruv heißt Ordnung: Du sagst, was neben was liegt und warum.',
    'In Korvo Ruv, order means that you say what lies beside what, and why.',
    'Dans Korvo Ruv, l’ordre veut dire que tu dis ce qui est à côté de quoi, et pourquoi.',
    'في Korvo Ruv يعني النظام أن تقول ما الذي يجاور ماذا ولماذا.',
    'Korvo Ruv’da düzen, neyin neyin yanında durduğunu ve nedenini söylemendir.',
    'En Korvo Ruv, orden significa que dices qué está junto a qué, y por qué.',
  ),
  meaning: t('Worum es geht', 'What it is about', 'De quoi il s’agit', 'الموضوع', 'Konu', 'De qué se trata'),
  left: t('Erste Sprache', 'First language', 'Première langue', 'اللغة الأولى', 'Birinci dil', 'Primera lengua'),
  reverse: t(
    'Sprachen tauschen',
    'Swap languages',
    'Échanger les langues',
    'تبديل اللغتين',
    'Dilleri değiştir',
    'Intercambiar lenguas',
  ),
  right: t('Zweite Sprache', 'Second language', 'Deuxième langue', 'اللغة الثانية', 'İkinci dil', 'Segunda lengua'),
  contextual: t(
    'In diesem Sinn entsprechen sich die Wörter.',
    'In this sense the words correspond.',
    'Dans ce sens, les mots se correspondent.',
    'بهذا المعنى تتقابل الكلمتان.',
    'Bu anlamda sözcükler birbirini karşılar.',
    'En este sentido las palabras se corresponden.',
  ),
  dictionary: t('Nachschlagen', 'Look up', 'Consulter', 'بحث في القاموس', 'Sözlükte bak', 'Consultar'),
} as const satisfies Record<string, LocalizedText>;
