/*
 * Builds the rows for two public filters and a table of language names, once when the module
 * loads. Both filters share one row shape and go through one small helper. Labels made with
 * localizedText take their translations by position: German, English, French, Arabic, Turkish,
 * Spanish. A label that reads the same everywhere, such as PDF, goes through sameText with a
 * single string.
 */
import { type Locale, type LocalizedText, localizedText, sameText } from '../../base/languages';

/** A row of a filter in the public catalogue. */
export interface PublicTopic {
  /**
   * Must be unique within its list, which the compiler does not check. The two lists have separate
   * ids: the topic is 'apps', the element type is 'app'.
   */
  id: string;
  label: LocalizedText;
  /**
   * Not a key: 'book' and 'leaf' each serve two topics. It is a plain string here, so a wrong name
   * still compiles.
   */
  motif: string;
}

/**
 * Id and motif are both strings, so swapping them compiles. In row('app', 'apps', ...) the id is
 * 'app' and the motif 'apps'.
 */
const row = (id: string, motif: string, label: LocalizedText): PublicTopic => ({ id, label, motif });

/** The topics of the public catalogue, in display order. */
export const PUBLIC_TOPICS: readonly PublicTopic[] = [
  row('bib', 'book', sameText('Zov')),
  row(
    'nachhaltigkeit',
    'leaf',
    localizedText('Nachhaltigkeit', 'Sustainability', 'Durabilité', 'الاستدامة', 'Sürdürülebilirlik', 'Sostenibilidad'),
  ),
  row('kalkora', 'calculate', sameText('Kalkora')),
  row('sprache', 'globe', localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma')),
  row('kunst', 'image', localizedText('Kunst', 'Art', 'Art', 'الفن', 'Sanat', 'Arte')),
  row('lernen', 'book', localizedText('Lernen', 'Learning', 'Apprentissage', 'التعلّم', 'Öğrenme', 'Aprendizaje')),
  row('vorlagen', 'document', localizedText('Vorlagen', 'Templates', 'Modèles', 'القوالب', 'Şablonlar', 'Plantillas')),
  row('werkstatt', 'settings', localizedText('Werkstatt', 'Workshop', 'Atelier', 'الورشة', 'Atölye', 'Taller')),
  row('natur', 'leaf', localizedText('Natur', 'Nature', 'Nature', 'الطبيعة', 'Doğa', 'Naturaleza')),
  row('orte', 'pin', localizedText('Orte', 'Places', 'Lieux', 'الأماكن', 'Yerler', 'Lugares')),
  row(
    'gemeinschaft',
    'people',
    localizedText('Gemeinschaft', 'Community', 'Communauté', 'المجتمع', 'Topluluk', 'Comunidad'),
  ),
  row(
    'websites',
    'link',
    localizedText('Websites', 'Websites', 'Sites web', 'مواقع الويب', 'Web siteleri', 'Sitios web'),
  ),
  row('apps', 'elements', localizedText('Apps', 'Apps', 'Applications', 'التطبيقات', 'Uygulamalar', 'Aplicaciones')),
  row(
    'kalender',
    'appointment',
    localizedText('Kalender', 'Calendar', 'Calendrier', 'التقويم', 'Takvim', 'Calendario'),
  ),
];

/** What a public element can be, in display order. */
export const PUBLIC_ELEMENT_TYPES: readonly PublicTopic[] = [
  row('article', 'article', localizedText('Artikel', 'Article', 'Article', 'مقال', 'Makale', 'Artículo')),
  row('tool', 'tool', localizedText('Werkzeug', 'Tool', 'Outil', 'أداة', 'Araç', 'Herramienta')),
  row(
    'collection',
    'collection',
    localizedText('Sammlung', 'Collection', 'Collection', 'مجموعة', 'Koleksiyon', 'Colección'),
  ),
  row('website', 'website', localizedText('Website', 'Website', 'Site web', 'موقع ويب', 'Web sitesi', 'Sitio web')),
  row('pdf', 'pdf', sameText('PDF')),
  row('video', 'video', localizedText('Video', 'Video', 'Vidéo', 'فيديو', 'Video', 'Vídeo')),
  row('app', 'apps', localizedText('App', 'App', 'Application', 'تطبيق', 'Uygulama', 'Aplicación')),
  row('project', 'projects', localizedText('Projekt', 'Project', 'Projet', 'مشروع', 'Proje', 'Proyecto')),
];

/**
 * The key is the language being named, and the position inside the entry is the language of the
 * reader: the third text of en is 'Anglais', English as a French reader sees it. Each language's
 * own name therefore lies on the diagonal, 'Deutsch' first in de and 'Español' sixth in es. The
 * Record type demands an entry for each Locale, so a new locale does not compile until it is named
 * here.
 */
export const LANGUAGE_NAMES: Readonly<Record<Locale, LocalizedText>> = {
  de: localizedText('Deutsch', 'German', 'Allemand', 'الألمانية', 'Almanca', 'Alemán'),
  en: localizedText('Englisch', 'English', 'Anglais', 'الإنجليزية', 'İngilizce', 'Inglés'),
  fr: localizedText('Französisch', 'French', 'Français', 'الفرنسية', 'Fransızca', 'Francés'),
  ar: localizedText('Arabisch', 'Arabic', 'Arabe', 'العربية', 'Arapça', 'Árabe'),
  tr: localizedText('Türkisch', 'Turkish', 'Turc', 'التركية', 'Türkçe', 'Turco'),
  es: localizedText('Spanisch', 'Spanish', 'Espagnol', 'الإسبانية', 'İspanyolca', 'Español'),
};
