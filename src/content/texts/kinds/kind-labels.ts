import { type LocalizedText, localizedText } from '../../../base/languages';
import { STUDIO_LABELS } from '../studio-labels';
import { WORDS } from '../words';

/** Labels of the map search for kinds of elements to find or create. */
export const KIND_LABELS = {
  anchor: localizedText('Gehört zu', 'Belongs to', 'Appartient à', 'ينتمي إلى', 'Ait olduğu yer', 'Pertenece a'),
  audio: localizedText('Audio', 'Audio', 'Audio', 'صوت', 'Ses', 'Audio'),
  back: WORDS.back,
  document: localizedText('Dokument', 'Document', 'Document', 'مستند', 'Belge', 'Documento'),
  function: localizedText('Funktion', 'Function', 'Fonction', 'وظيفة', 'İşlev', 'Función'),
  image: localizedText('Bild', 'Image', 'Image', 'صورة', 'Resim', 'Imagen'),
  loading: localizedText(
    'Das Wörterbuch wird geladen …',
    'Loading the dictionary …',
    'Chargement du dictionnaire…',
    'جارٍ تحميل القاموس…',
    'Sözlük yükleniyor…',
    'Cargando el diccionario…',
  ),
  note: STUDIO_LABELS.note,
  original: localizedText(
    'Daten des Wörterbuchs',
    'Dictionary data',
    'Données du dictionnaire',
    'بيانات القاموس',
    'Sözlük verileri',
    'Datos del diccionario',
  ),
  own: localizedText(
    'Als eigenes Element anlegen',
    'Keep as an element of your own',
    'En faire ton propre élément',
    'احفظه كعنصر خاص بك',
    'Kendi öğen olarak ekle',
    'Guardar como elemento propio',
  ),
  retry: WORDS.retry,
  search: localizedText(
    'Wort, Funktion oder Medium',
    'Word, function or media',
    'Mot, fonction ou média',
    'كلمة أو وظيفة أو وسيط',
    'Sözcük, işlev veya medya',
    'Palabra, función o medio',
  ),
  thought: localizedText('Gedanke', 'Thought', 'Pensée', 'فكرة', 'Düşünce', 'Pensamiento'),
  unavailable: localizedText(
    'Das Wörterbuch ist gerade nicht erreichbar.',
    'The dictionary can’t be reached right now.',
    'Le dictionnaire est injoignable pour l’instant.',
    'تعذر الوصول إلى القاموس الآن.',
    'Sözlüğe şu anda ulaşılamıyor.',
    'El diccionario no está disponible ahora.',
  ),
  video: localizedText('Video', 'Video', 'Vidéo', 'فيديو', 'Video', 'Vídeo'),
  write: localizedText(
    'Was dir dazu einfällt',
    'What comes to mind',
    'Ce qui te vient à l’esprit',
    'ما يخطر ببالك',
    'Aklına gelen',
    'Lo que se te ocurra',
  ),
} satisfies Record<string, LocalizedText>;
