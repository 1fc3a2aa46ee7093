import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import type { ElementField } from '../../model/script/element-fields';
import type { ChangedField } from '../../model/script/program-changes';

export const PROGRAM_TEXTS = {
  programs: localizedText('Programme', 'Programs', 'Programmes', 'البرامج', 'Programlar', 'Programas'),
  program: localizedText('Programm', 'Program', 'Programme', 'البرنامج', 'Program', 'Programa'),
  preview: WORDS.preview,
  create: localizedText(
    'Neues Programm',
    'New program',
    'Nouveau programme',
    'برنامج جديد',
    'Yeni program',
    'Nuevo programa',
  ),
  none: localizedText(
    'Ein Programm legt Elemente an, verbindet und ändert sie in einem Zug. Du setzt es aus Bausteinen zusammen.',
    'A program creates, connects and changes elements in one go. You put it together from building blocks.',
    'Un programme crée, relie et modifie des éléments d’un seul coup. Tu l’assembles à partir de blocs.',
    'ينشئ البرنامج عناصر ويربطها ويغيّرها دفعة واحدة. وأنت تركّبه من لبنات جاهزة.',
    'Bir program öğeleri tek seferde oluşturur, bağlar ve değiştirir. Onu yapı taşlarından kurarsın.',
    'Un programa crea, conecta y cambia elementos de una vez. Lo montas con piezas.',
  ),
  full: localizedText(
    'Mehr Programme passen nicht in dieses Projekt. Entferne eines, das du nicht mehr brauchst.',
    'This project can’t hold more programs. Remove one that you no longer need.',
    'Ce projet ne peut pas contenir plus de programmes. Retire celui dont tu n’as plus besoin.',
    'لا يتسع هذا المشروع لمزيد من البرامج. أزل برنامجًا لم تعد تحتاج إليه.',
    'Bu projeye daha fazla program sığmıyor. Artık gerekmeyen birini kaldır.',
    'En este proyecto no caben más programas. Quita uno que ya no necesites.',
  ),
  manage: localizedText(
    'Umbenennen oder entfernen',
    'Rename or remove',
    'Renommer ou retirer',
    'إعادة التسمية أو الإزالة',
    'Yeniden adlandır veya kaldır',
    'Renombrar o quitar',
  ),
  rename: WORDS.rename,
  source: localizedText(
    'Programmtext',
    'Program text',
    'Texte du programme',
    'نص البرنامج',
    'Program metni',
    'Texto del programa',
  ),
  show: localizedText('Zeigen', 'Show', 'Montrer', 'إظهار', 'Göster', 'Mostrar'),
  apply: localizedText('Anwenden', 'Apply', 'Appliquer', 'تطبيق', 'Uygula', 'Aplicar'),
  hint: localizedText(
    'Die Vorschau zeigt, was sich ändert, bevor etwas geschieht.',
    'The preview shows what will change before anything happens.',
    'L’aperçu montre ce qui changera avant que quoi que ce soit ne se passe.',
    'تعرض المعاينة ما سيتغير قبل أن يحدث أي شيء.',
    'Önizleme, bir şey olmadan önce neyin değişeceğini gösterir.',
    'La vista previa muestra lo que cambiará antes de que ocurra nada.',
  ),
  applied: localizedText(
    '„{name}“ ist angewendet.',
    '“{name}” has been applied.',
    '« {name} » a été appliqué.',
    'طُبّق «{name}».',
    '“{name}” uygulandı.',
    'Se ha aplicado «{name}».',
  ),
  removed: localizedText(
    '„{name}“ ist entfernt.',
    '“{name}” has been removed.',
    '« {name} » a été retiré.',
    'أُزيل «{name}».',
    '“{name}” kaldırıldı.',
    'Se ha quitado «{name}».',
  ),
  nothing: localizedText(
    'An Elementen, Verbindungen und Ordnungen ändert sich nichts.',
    'No elements, connections or orders will change.',
    'Aucun élément, aucun lien et aucun ordre ne changera.',
    'لن يتغير أي عنصر أو رابط أو ترتيب.',
    'Hiçbir öğe, bağlantı veya düzen değişmeyecek.',
    'No cambiará ningún elemento, conexión ni orden.',
  ),
  added: localizedText('Neu', 'New', 'Nouveau', 'جديد', 'Yeni', 'Nuevo'),
  changed: localizedText('Geändert', 'Changed', 'Modifié', 'متغيّر', 'Değişen', 'Cambiado'),
  allOf: localizedText(
    'Alle {count} zeigen',
    'Show all {count}',
    'Montrer les {count}',
    'إظهار الكل ({count})',
    '{count} tanesini de göster',
    'Mostrar los {count}',
  ),
  project: localizedText('Projekt', 'Project', 'Projet', 'المشروع', 'Proje', 'Proyecto'),
  element: localizedText('Element', 'Element', 'Élément', 'عنصر', 'Öğe', 'Elemento'),
  elementIn: localizedText(
    'Element in „{order}“',
    'Element in “{order}”',
    'Élément dans « {order} »',
    'عنصر في «{order}»',
    '“{order}” içinde öğe',
    'Elemento en «{order}»',
  ),
  connection: localizedText('Verbindung', 'Connection', 'Lien', 'رابط', 'Bağlantı', 'Conexión'),
  connectionCalled: localizedText(
    'Verbindung „{label}“',
    'Connection “{label}”',
    'Lien « {label} »',
    'رابط «{label}»',
    '“{label}” bağlantısı',
    'Conexión «{label}»',
  ),
  order: localizedText('Ordnung', 'Order', 'Ordre', 'ترتيب', 'Düzen', 'Orden'),
  output: localizedText('Ausgabe', 'Output', 'Résultat', 'الناتج', 'Çıktı', 'Salida'),
  variables: localizedText('Variablen', 'Variables', 'Variables', 'المتغيرات', 'Değişkenler', 'Variables'),
  log: localizedText('Protokoll', 'Log', 'Journal', 'السجل', 'Kayıt', 'Registro'),
  undecided: localizedText('unentschieden', 'undecided', 'indécis', 'غير محسوم', 'kararsız', 'sin decidir'),
  ordered: localizedText(
    'Elemente und Ordnungen',
    'elements and orders',
    'éléments et ordres',
    'عناصر وترتيبات',
    'öğeler ve düzenler',
    'elementos y órdenes',
  ),
} satisfies Record<string, LocalizedText>;

/** Labels of the reference and the list beside a program. */
export const HELP_TEXTS = {
  blocks: localizedText(
    'Bausteine',
    'Building blocks',
    'Blocs de construction',
    'لبنات البناء',
    'Yapı taşları',
    'Piezas',
  ),
  things: localizedText('Meine Sachen', 'My things', 'Mes affaires', 'أشيائي', 'Benim olanlar', 'Mis cosas'),
  element: localizedText(
    'Welches Element?',
    'Which element?',
    'Quel élément ?',
    'أي عنصر؟',
    'Hangi öğe?',
    '¿Qué elemento?',
  ),
  order: localizedText('Welche Ordnung?', 'Which order?', 'Quel ordre ?', 'أي ترتيب؟', 'Hangi düzen?', '¿Qué orden?'),
  program: localizedText(
    'Welches Programm?',
    'Which program?',
    'Quel programme ?',
    'أي برنامج؟',
    'Hangi program?',
    '¿Qué programa?',
  ),
  insertAll: localizedText(
    'Alle {count} einsetzen',
    'Insert all {count}',
    'Insérer les {count}',
    'إدراج الكل ({count})',
    '{count} tanesini de ekle',
    'Insertar los {count}',
  ),
  inserted: localizedText(
    '{name} Elemente sind eingesetzt.',
    '{name} elements have been inserted.',
    '{name} éléments ont été insérés.',
    'العناصر المُدرجة: {name}.',
    '{name} öğe eklendi.',
    'Se han insertado {name} elementos.',
  ),
  example: localizedText('Beispiel', 'Example', 'Exemple', 'مثال', 'Örnek', 'Ejemplo'),
} satisfies Record<string, LocalizedText>;

/**
 * Texts with a number, in singular and plural. In Arabic the number is separate, since its nouns have several forms.
 */
export const COUNTED_TEXTS = {
  elementsGo: [
    localizedText(
      '1 Element wird entfernt',
      '1 element will be removed',
      '1 élément sera retiré',
      'سيُزال عنصر واحد',
      '1 öğe kaldırılacak',
      'Se quitará 1 elemento',
    ),
    localizedText(
      '{count} Elemente werden entfernt',
      '{count} elements will be removed',
      '{count} éléments seront retirés',
      'العناصر التي ستُزال: {count}',
      '{count} öğe kaldırılacak',
      'Se quitarán {count} elementos',
    ),
  ],
  connectionsGo: [
    localizedText(
      '1 Verbindung wird entfernt',
      '1 connection will be removed',
      '1 lien sera retiré',
      'سيُزال رابط واحد',
      '1 bağlantı kaldırılacak',
      'Se quitará 1 conexión',
    ),
    localizedText(
      '{count} Verbindungen werden entfernt',
      '{count} connections will be removed',
      '{count} liens seront retirés',
      'الروابط التي ستُزال: {count}',
      '{count} bağlantı kaldırılacak',
      'Se quitarán {count} conexiones',
    ),
  ],
  orderOf: [
    localizedText(
      'Ordnung mit 1 Element',
      'Order with 1 element',
      'Ordre avec 1 élément',
      'ترتيب فيه عنصر واحد',
      '1 öğeli düzen',
      'Orden con 1 elemento',
    ),
    localizedText(
      'Ordnung mit {count} Elementen',
      'Order with {count} elements',
      'Ordre avec {count} éléments',
      'ترتيب، عدد عناصره: {count}',
      '{count} öğeli düzen',
      'Orden con {count} elementos',
    ),
  ],
  steps: [
    localizedText('1 Schritt', '1 step', '1 étape', 'خطوة واحدة', '1 adım', '1 paso'),
    localizedText(
      '{count} Schritte',
      '{count} steps',
      '{count} étapes',
      'الخطوات: {count}',
      '{count} adım',
      '{count} pasos',
    ),
  ],
} satisfies Record<string, readonly [LocalizedText, LocalizedText]>;

export const FIELD_TEXTS: Readonly<Record<ChangedField, LocalizedText>> = {
  name: WORDS.name,
  kind: localizedText('Art', 'Kind', 'Type', 'النوع', 'Tür', 'Tipo'),
  status: localizedText('Status', 'Status', 'Statut', 'الحالة', 'Durum', 'Estado'),
  date: WORDS.date,
  priority: localizedText('Priorität', 'Priority', 'Priorité', 'الأولوية', 'Öncelik', 'Prioridad'),
  order: localizedText('Ordnung', 'Order', 'Ordre', 'الترتيب', 'Düzen', 'Orden'),
  notes: localizedText('Notiz', 'Note', 'Note', 'الملاحظة', 'Not', 'Nota'),
  place: localizedText('Platz', 'Place', 'Place', 'المكان', 'Yer', 'Lugar'),
  ends: localizedText('Enden', 'Ends', 'Extrémités', 'الطرفان', 'Uçlar', 'Extremos'),
  other: localizedText(
    'Weitere Angaben',
    'Other details',
    'Autres détails',
    'تفاصيل أخرى',
    'Diğer ayrıntılar',
    'Otros datos',
  ),
};

/** The fields that programs can set. */
export const ELEMENT_FIELD_TEXTS: Readonly<Record<ElementField, LocalizedText>> = {
  status: FIELD_TEXTS.status,
  priority: FIELD_TEXTS.priority,
  date: FIELD_TEXTS.date,
  label: FIELD_TEXTS.name,
  notes: FIELD_TEXTS.notes,
  personalNotes: localizedText(
    'Persönliche Notiz',
    'Personal note',
    'Note personnelle',
    'ملاحظة شخصية',
    'Kişisel not',
    'Nota personal',
  ),
  kind: FIELD_TEXTS.kind,
  x: localizedText(
    'Platz von links',
    'Place from the left',
    'Place depuis la gauche',
    'الموضع من اليسار',
    'Soldan uzaklık',
    'Lugar desde la izquierda',
  ),
  y: localizedText(
    'Platz von oben',
    'Place from the top',
    'Place depuis le haut',
    'الموضع من الأعلى',
    'Üstten uzaklık',
    'Lugar desde arriba',
  ),
};

/** Names for the values of status and priority in programs. */
export const VALUE_TEXTS: Readonly<Record<string, LocalizedText>> = {
  offen: localizedText('offen', 'open', 'ouvert', 'مفتوح', 'açık', 'abierto'),
  'in-arbeit': localizedText('in Arbeit', 'in progress', 'en cours', 'قيد العمل', 'sürüyor', 'en curso'),
  erledigt: localizedText('erledigt', 'done', 'terminé', 'منجز', 'bitti', 'hecho'),
  normal: localizedText('normal', 'normal', 'normale', 'عادية', 'normal', 'normal'),
  hoch: localizedText('hoch', 'high', 'haute', 'عالية', 'yüksek', 'alta'),
};
