import { type LocalizedText, localizedText, sameText } from '../base/languages';

/** Kinds of catalogue hits. */
export const CATALOGUE_HIT_KIND_LABELS = {
  package: localizedText(
    'Elementpaket',
    'Element package',
    'Paquet d’éléments',
    'حزمة عناصر',
    'Öğe paketi',
    'Paquete de elementos',
  ),
  pdf: sameText('PDF'),
  website: localizedText('Website', 'Website', 'Site web', 'موقع ويب', 'Web sitesi', 'Sitio web'),
  medium: localizedText('Medium', 'Media', 'Média', 'وسيط', 'Medya', 'Medio'),
  post: localizedText('Beitrag', 'Post', 'Publication', 'منشور', 'Gönderi', 'Publicación'),
  event: localizedText('Ereignis', 'Event', 'Événement', 'حدث', 'Etkinlik', 'Evento'),
  data: localizedText('Daten', 'Data', 'Données', 'بيانات', 'Veri', 'Datos'),
  word: localizedText('Wort', 'Word', 'Mot', 'كلمة', 'Sözcük', 'Palabra'),
  element: localizedText('Element', 'Element', 'Élément', 'عنصر', 'Öğe', 'Elemento'),
} satisfies Record<string, LocalizedText>;
