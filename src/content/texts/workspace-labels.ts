import { localizedText } from '../../base/languages';

export const PUBLIC_LINES_LABEL = localizedText(
  'Öffentliche Lines',
  'Public Lines',
  'Lines publiques',
  'الخطوط العامة',
  'Herkese açık Line’lar',
  'Lines públicas',
);

export const COLLECTED_LINES_LABEL = localizedText(
  'Gesammelte Lines',
  'Collected Lines',
  'Lines collectionnées',
  'الخطوط المحفوظة',
  'Toplanan Line’lar',
  'Lines guardadas',
);

export const ELEMENT_CATEGORY_LABEL = localizedText(
  'Elementkategorie',
  'Element category',
  'Catégorie d’éléments',
  'فئة العناصر',
  'Öğe kategorisi',
  'Categoría de elementos',
);

export const AGENDA_PAGE_TITLE = localizedText('Agenda', 'Agenda', 'Agenda', 'الأجندة', 'Ajanda', 'Agenda');

export const DESK_LABEL = localizedText(
  'Lesetisch',
  'Reading desk',
  'Table de lecture',
  'طاولة القراءة',
  'Okuma masası',
  'Mesa de lectura',
);

export const SOURCES_LABEL = localizedText('Quellen', 'Sources', 'Sources', 'المصادر', 'Kaynaklar', 'Fuentes');

/** The dock at the bottom of the workspace. */
export const ORDERS_LABEL = localizedText('Ordnungen', 'Orders', 'Ordres', 'الترتيبات', 'Düzenler', 'Órdenes');

export const LAYER_COLOR_LABEL = localizedText(
  'Ebenenfarbe',
  'Layer color',
  'Couleur du niveau',
  'لون المستوى',
  'Katman rengi',
  'Color del nivel',
);

export const SEARCH_ATLAS_LABEL = localizedText(
  'Atlas durchsuchen',
  'Search Atlas',
  'Rechercher dans Atlas',
  'البحث في الأطلس',
  'Atlas’ta ara',
  'Buscar en Atlas',
);

export const UPLOAD_FILES_LABEL = localizedText(
  'Dateien hochladen',
  'Upload files',
  'Téléverser des fichiers',
  'رفع ملفات',
  'Dosya yükle',
  'Subir archivos',
);

export const ELEMENT_PACKAGES_LABEL = localizedText(
  'Elementpakete',
  'Element packages',
  'Lots d’éléments',
  'حزم العناصر',
  'Öğe paketleri',
  'Paquetes de elementos',
);

export const NO_MATCHING_PDFS_TEXT = localizedText(
  'Keine passenden PDFs.',
  'No matching PDFs.',
  'Aucun PDF correspondant.',
  'لا توجد ملفات PDF مطابقة.',
  'Eşleşen PDF yok.',
  'Ningún PDF coincide.',
);

/** How interested a person is in a topic, from not at all. */
export const INTEREST_LEVELS = [
  localizedText('Nicht gewählt', 'Not selected', 'Non sélectionné', 'غير مختار', 'Seçilmedi', 'Sin seleccionar'),
  localizedText('Neugierig', 'Curious', 'Curieux', 'فضولي', 'Meraklı', 'Curiosidad'),
  localizedText('Interessiert', 'Interested', 'Intéressé', 'مهتم', 'İlgili', 'Interés'),
  localizedText('Im Mittelpunkt', 'In focus', 'Au centre', 'في المركز', 'Odakta', 'En el centro'),
];

export const ELEMENTS_LABEL = localizedText('Elemente', 'Elements', 'Éléments', 'العناصر', 'Öğeler', 'Elementos');

export const NEW_HASHTAG_MAP_LABEL = localizedText(
  'Neue Hashtag-Map',
  'New hashtag map',
  'Nouvelle carte par hashtag',
  'خريطة وسم جديدة',
  'Yeni etiket haritası',
  'Nuevo mapa de etiquetas',
);

export const ADD_ENTRY_LABEL = localizedText(
  'Eintrag anlegen',
  'Add an entry',
  'Ajouter une entrée',
  'إضافة إدخال',
  'Kayıt ekle',
  'Añadir una entrada',
);

export const NEW_ELEMENT_LABEL = localizedText(
  'Neues Element',
  'New element',
  'Nouvel élément',
  'عنصر جديد',
  'Yeni öğe',
  'Nuevo elemento',
);

/** Leads to the lists of the elements. */
export const LISTS_LABEL = localizedText('Mehr', 'More', 'Plus', 'المزيد', 'Daha fazla', 'Más');

/** Leads the Tab key past a long page, to what one can do there. */
export const SKIP_LABEL = localizedText(
  'Inhalt überspringen',
  'Skip the content',
  'Passer le contenu',
  'تخطّي المحتوى',
  'İçeriği atla',
  'Saltar el contenido',
);
