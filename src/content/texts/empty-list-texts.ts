import { type LocalizedText, localizedText } from '../../base/languages';

const OWN_PAGE = localizedText(
  'Was du hochlädst, hat eine eigene Seite.',
  'What you upload has a page of its own.',
  'Ce que tu téléverses a sa propre page.',
  'لما ترفعه صفحة خاصة به.',
  'Yüklediklerinin kendi sayfası var.',
  'Lo que subes tiene su propia página.',
);

/** What comes onto the shelf, by its filter. */
export const EMPTY_SHELF_TEXTS = {
  all: localizedText(
    'Was du schreibst oder im Atlas sammelst, liegt dann hier.',
    'What you write or collect in Atlas will be here.',
    'Ce que tu écris ou collectes dans Atlas se trouvera ici.',
    'ما تكتبه أو تجمعه من Atlas سيكون هنا.',
    'Yazdıkların ve Atlas’ta topladıkların burada olacak.',
    'Lo que escribas o reúnas en Atlas estará aquí.',
  ),
  documents: OWN_PAGE,
  media: OWN_PAGE,
  sources: localizedText(
    'Websites, die du sammelst, liegen dann hier.',
    'Websites that you collect will be here.',
    'Les sites que tu collectes se trouveront ici.',
    'المواقع التي تجمعها ستكون هنا.',
    'Topladığın web siteleri burada olacak.',
    'Los sitios web que reúnas estarán aquí.',
  ),
  apps: localizedText(
    'Apps und Werkzeuge, die du sammelst, liegen dann hier.',
    'Apps and tools that you collect will be here.',
    'Les applications et outils que tu collectes se trouveront ici.',
    'التطبيقات والأدوات التي تجمعها ستكون هنا.',
    'Topladığın uygulamalar ve araçlar burada olacak.',
    'Las aplicaciones y herramientas que reúnas estarán aquí.',
  ),
} satisfies Record<string, LocalizedText>;

/** How something comes into a list, by its order. */
export const EMPTY_ORDER_TEXTS = {
  documents: localizedText(
    'PDF, Texte und Tabellen, die du hochlädst, liegen dann hier.',
    'PDFs, texts and spreadsheets that you upload will be here.',
    'Les PDF, textes et tableurs que tu téléverses se trouveront ici.',
    'ستجد هنا ملفات PDF والنصوص والجداول التي ترفعها.',
    'Yüklediğin PDF’ler, metinler ve tablolar burada duracak.',
    'Los PDF, textos y hojas de cálculo que subas estarán aquí.',
  ),
  media: localizedText(
    'Fotos, Videos und Aufnahmen, die du hochlädst, liegen dann hier.',
    'Photos, videos and recordings that you upload will be here.',
    'Les photos, vidéos et enregistrements que tu téléverses se trouveront ici.',
    'ستجد هنا الصور ومقاطع الفيديو والتسجيلات التي ترفعها.',
    'Yüklediğin fotoğraflar, videolar ve kayıtlar burada duracak.',
    'Las fotos, vídeos y grabaciones que subas estarán aquí.',
  ),
  sources: localizedText(
    'Themen, Ereignisse und Fakten, die du als Quellen anlegst, liegen dann hier.',
    'Topics, events and facts that you add as sources will be here.',
    'Les sujets, événements et faits que tu ajoutes comme sources se trouveront ici.',
    'المواضيع والأحداث والحقائق التي تضيفها كمصادر ستكون هنا.',
    'Kaynak olarak eklediğin konular, olaylar ve bilgiler burada olacak.',
    'Los temas, sucesos y datos que añadas como fuentes estarán aquí.',
  ),
  social: localizedText(
    'Beiträge und Personen, die du sammelst, liegen dann hier.',
    'Posts and people that you collect will be here.',
    'Les publications et les personnes que tu collectes se trouveront ici.',
    'المنشورات والأشخاص الذين تجمعهم سيكونون هنا.',
    'Topladığın gönderiler ve kişiler burada olacak.',
    'Las publicaciones y personas que reúnas estarán aquí.',
  ),
  /** A folder in a work. */
  folder: localizedText(
    'Was du diesem Ordner zuordnest, liegt dann hier.',
    'What you file under this folder will be here.',
    'Ce que tu ranges dans ce dossier se trouvera ici.',
    'ما تصنّفه في هذا المجلد سيكون هنا.',
    'Bu klasöre yerleştirdiklerin burada olacak.',
    'Lo que pongas en esta carpeta estará aquí.',
  ),
  /** An order of the person's own. */
  own: localizedText(
    'Was du in dieser Ordnung schreibst oder hochlädst, liegt dann hier.',
    'What you write or upload in this order will be here.',
    'Ce que tu écris ou téléverses dans cet ordre se trouvera ici.',
    'ما تكتبه أو ترفعه في هذا الترتيب سيكون هنا.',
    'Bu düzende yazdıkların ve yüklediklerin burada olacak.',
    'Lo que escribas o subas en este orden estará aquí.',
  ),
} satisfies Record<string, LocalizedText>;
