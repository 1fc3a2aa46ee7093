import { type LocalizedText, localizedText } from '../../base/languages';

export interface TopicTag {
  id: string;
  title: LocalizedText;
  /** Describes the content of its catalogue category. */
  body: string;
  /** Words by which a page is assigned to the topic, folded to plain letters. */
  keywords: readonly string[];
}

/** The twelve topics of the public catalogue, in display order. */
export const CATALOGUE_TOPIC_TAGS: readonly TopicTag[] = [
  {
    id: 'wissen',
    title: localizedText('Wissen', 'Knowledge', 'Savoir', 'المعرفة', 'Bilgi', 'Conocimiento'),
    body: 'Nachschlagen, verstehen und Zusammenhänge finden.',
    keywords: ['wissen', 'knowledge', 'lexikon', 'encyclopedia'],
  },
  {
    id: 'sprache',
    title: localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma'),
    body: 'Wörter, Bedeutungen und Übersetzungen.',
    keywords: ['sprache', 'language', 'dictionary', 'worterbuch', 'translation'],
  },
  {
    id: 'lernen',
    title: localizedText('Lernen', 'Learning', 'Apprentissage', 'التعلّم', 'Öğrenme', 'Aprendizaje'),
    body: 'Kurse, Übungen und Erklärungen zu vielen Fächern.',
    keywords: ['lernen', 'learning', 'course', 'kurs', 'tutorial', 'education'],
  },
  {
    id: 'wissenschaft',
    title: localizedText('Wissenschaft', 'Science', 'Sciences', 'العلوم', 'Bilim', 'Ciencia'),
    body: 'Forschung, ihre Ergebnisse und die Orte, an denen sie entsteht.',
    keywords: ['forschung', 'research', 'science', 'wissenschaft', 'physics'],
  },
  {
    id: 'gesellschaft',
    title: localizedText('Gesellschaft', 'Society', 'Société', 'المجتمع', 'Toplum', 'Sociedad'),
    body: 'Politik, Rechte und das Zusammenleben.',
    keywords: ['gesellschaft', 'society', 'parlament', 'demokratie', 'democracy'],
  },
  {
    id: 'nachrichten',
    title: localizedText('Nachrichten', 'News', 'Actualités', 'الأخبار', 'Haberler', 'Noticias'),
    body: 'Was gerade geschieht und was dahintersteht.',
    keywords: ['nachrichten', 'news', 'journalism'],
  },
  {
    id: 'alltag',
    title: localizedText(
      'Alltag',
      'Everyday life',
      'Vie quotidienne',
      'الحياة اليومية',
      'Gündelik yaşam',
      'Vida diaria',
    ),
    body: 'Hilfen und Dienste für jeden Tag.',
    keywords: ['alltag', 'everyday', 'service'],
  },
  {
    id: 'arbeit',
    title: localizedText('Arbeit', 'Work', 'Travail', 'العمل', 'İş', 'Trabajo'),
    body: 'Stellen, Berufe und Weiterbildung.',
    keywords: ['arbeit', 'job', 'jobs', 'career', 'beruf', 'karriere'],
  },
  {
    id: 'natur',
    title: localizedText('Natur', 'Nature', 'Nature', 'الطبيعة', 'Doğa', 'Naturaleza'),
    body: 'Tiere, Pflanzen, Wetter und der Blick auf die Erde.',
    keywords: ['natur', 'nature', 'environment', 'umwelt', 'klima', 'climate'],
  },
  {
    id: 'kultur',
    title: localizedText('Kultur', 'Culture', 'Culture', 'الثقافة', 'Kültür', 'Cultura'),
    body: 'Bücher, Kunst, Musik und Sammlungen.',
    keywords: ['kultur', 'culture', 'museum', 'kunst', 'art', 'design', 'music'],
  },
  {
    id: 'unternehmen',
    title: localizedText('Unternehmen', 'Companies', 'Entreprises', 'الشركات', 'Şirketler', 'Empresas'),
    body: 'Firmen und was sie anbieten.',
    keywords: ['unternehmen', 'company', 'business', 'produkt', 'product'],
  },
  {
    id: 'mobilitaet',
    title: localizedText('Mobilität', 'Mobility', 'Mobilité', 'التنقّل', 'Ulaşım', 'Movilidad'),
    body: 'Reisen, Verkehr und Pakete.',
    keywords: ['mobilitat', 'mobility', 'verkehr', 'transport', 'bahn'],
  },
];

export const CATALOGUE_CONTENT_TYPES = ['website', 'article', 'video', 'collection', 'service', 'category'] as const;
export type CatalogueContentType = (typeof CATALOGUE_CONTENT_TYPES)[number];

export const CATALOGUE_SOURCE_KINDS = ['knowledge', 'public', 'company', 'editorial', 'education', 'research'] as const;
export type CatalogueSourceKind = (typeof CATALOGUE_SOURCE_KINDS)[number];
