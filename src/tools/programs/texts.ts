import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';
import { translateUsualNames } from '../../model/board/shown-title';
import type { ElementField } from '../../model/script/element-fields';
import type { ChangedField, PlainKind } from '../../model/script/program-changes';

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
    'Am Projekt ändert sich nichts.',
    'Nothing in the project will change.',
    'Rien ne changera dans le projet.',
    'لن يتغير شيء في المشروع.',
    'Projede hiçbir şey değişmeyecek.',
    'No cambiará nada en el proyecto.',
  ),
  added: localizedText('Neu', 'New', 'Nouveau', 'جديد', 'Yeni', 'Nuevo'),
  changed: localizedText('Geändert', 'Changed', 'Modifié', 'متغيّر', 'Değişen', 'Cambiado'),
  allOf: localizedText(
    'Alle {count} zeigen',
    'Show all {count}',
    'Montrer les {count}',
    'إظهار الكل ({count})',
    'Tümünü göster ({count})',
    'Mostrar los {count}',
  ),
  applyAnyway: localizedText(
    'Trotzdem anwenden?',
    'Apply it anyway?',
    'Appliquer quand même ?',
    'هل تريد التطبيق رغم ذلك؟',
    'Yine de uygulansın mı?',
    '¿Aplicarlo de todos modos?',
  ),
  variable: localizedText('Variable', 'Variable', 'Variable', 'متغير', 'Değişken', 'Variable'),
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
    'Tümünü ekle ({count})',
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
  today: localizedText('heute', 'today', 'aujourd’hui', 'اليوم', 'bugün', 'hoy'),
  undated: localizedText('ohne Datum', 'no date', 'sans date', 'بلا تاريخ', 'tarihsiz', 'sin fecha'),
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
  othersGo: [
    localizedText(
      '1 Angabe zum Projekt wird entfernt',
      '1 detail of the project will be removed',
      '1 détail du projet sera retiré',
      'سيُزال تفصيل واحد من المشروع',
      'Projenin 1 ayrıntısı kaldırılacak',
      'Se quitará 1 dato del proyecto',
    ),
    localizedText(
      '{count} Angaben zum Projekt werden entfernt',
      '{count} details of the project will be removed',
      '{count} détails du projet seront retirés',
      'تفاصيل المشروع التي ستُزال: {count}',
      'Projenin {count} ayrıntısı kaldırılacak',
      'Se quitarán {count} datos del proyecto',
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
  place: localizedText('Platz', 'Position', 'Position', 'المكان', 'Yer', 'Posición'),
  value: localizedText('Wert', 'Value', 'Valeur', 'القيمة', 'Değer', 'Valor'),
  conditions: localizedText('Bedingungen', 'Conditions', 'Conditions', 'الشروط', 'Koşullar', 'Condiciones'),
  history: localizedText('Verlauf', 'History', 'Historique', 'السجل', 'Geçmiş', 'Historial'),
  question: localizedText(
    'Frage und Rahmen',
    'Question and scope',
    'Question et cadre',
    'السؤال والإطار',
    'Soru ve çerçeve',
    'Pregunta y marco',
  ),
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

/** Things of a project that have no looks of their own. */
export const KIND_TEXTS: Readonly<Record<PlainKind, LocalizedText>> = {
  project: localizedText('Projekt', 'Project', 'Projet', 'المشروع', 'Proje', 'Proyecto'),
  program: PROGRAM_TEXTS.program,
  source: localizedText('Quelle', 'Source', 'Source', 'مصدر', 'Kaynak', 'Fuente'),
  claim: localizedText('Aussage', 'Claim', 'Affirmation', 'قول', 'Sav', 'Afirmación'),
  frame: localizedText('Rahmen', 'Frame', 'Cadre', 'إطار', 'Çerçeve', 'Marco'),
  decision: localizedText('Entscheidung', 'Decision', 'Décision', 'قرار', 'Karar', 'Decisión'),
  perspective: localizedText('Perspektive', 'Perspective', 'Perspective', 'منظور', 'Bakış açısı', 'Perspectiva'),
  word: localizedText('Wort', 'Word', 'Mot', 'كلمة', 'Sözcük', 'Palabra'),
  time: localizedText('Zeitmodell', 'Time model', 'Modèle de temps', 'نموذج الزمن', 'Zaman modeli', 'Modelo de tiempo'),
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
    'Position from the left',
    'Position depuis la gauche',
    'الموضع من اليسار',
    'Soldan uzaklık',
    'Posición desde la izquierda',
  ),
  y: localizedText(
    'Platz von oben',
    'Position from the top',
    'Position depuis le haut',
    'الموضع من الأعلى',
    'Üstten uzaklık',
    'Posición desde arriba',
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

/** What new programs are called. */
translateUsualNames([PROGRAM_TEXTS.create]);
