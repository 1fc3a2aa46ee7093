import { type LocalizedText, localizedText } from '../base/languages';

export interface TopicTag {
  id: string;
  title: LocalizedText;
}

/** The twelve topics of the public catalogue, in the order in which they are proposed and shown. */
export const CATALOGUE_TOPIC_TAGS: readonly TopicTag[] = [
  { id: 'wissen', title: localizedText('Wissen', 'Knowledge', 'Savoir', 'المعرفة', 'Bilgi', 'Conocimiento') },
  { id: 'sprache', title: localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma') },
  { id: 'lernen', title: localizedText('Lernen', 'Learning', 'Apprentissage', 'التعلّم', 'Öğrenme', 'Aprendizaje') },
  { id: 'wissenschaft', title: localizedText('Wissenschaft', 'Science', 'Sciences', 'العلوم', 'Bilim', 'Ciencia') },
  { id: 'gesellschaft', title: localizedText('Gesellschaft', 'Society', 'Société', 'المجتمع', 'Toplum', 'Sociedad') },
  { id: 'nachrichten', title: localizedText('Nachrichten', 'News', 'Actualités', 'الأخبار', 'Haberler', 'Noticias') },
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
  },
  { id: 'arbeit', title: localizedText('Arbeit', 'Work', 'Travail', 'العمل', 'İş', 'Trabajo') },
  { id: 'natur', title: localizedText('Natur', 'Nature', 'Nature', 'الطبيعة', 'Doğa', 'Naturaleza') },
  { id: 'kultur', title: localizedText('Kultur', 'Culture', 'Culture', 'الثقافة', 'Kültür', 'Cultura') },
  {
    id: 'unternehmen',
    title: localizedText('Unternehmen', 'Companies', 'Entreprises', 'الشركات', 'Şirketler', 'Empresas'),
  },
  { id: 'mobilitaet', title: localizedText('Mobilität', 'Mobility', 'Mobilité', 'التنقّل', 'Ulaşım', 'Movilidad') },
];

export const CATALOGUE_CONTENT_TYPES = ['website', 'article', 'video', 'collection', 'service', 'category'] as const;
export type CatalogueContentType = (typeof CATALOGUE_CONTENT_TYPES)[number];

export const CATALOGUE_SOURCE_KINDS = ['knowledge', 'public', 'company', 'editorial', 'education', 'research'] as const;
export type CatalogueSourceKind = (typeof CATALOGUE_SOURCE_KINDS)[number];
