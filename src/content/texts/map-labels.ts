import { type LocalizedText, localizedText } from '../../base/languages';

/** Labels of the main map, also used on cards and panels. */
export const MAP_LABELS = {
  close: localizedText('Schließen', 'Close', 'Fermer', 'إغلاق', 'Kapat', 'Cerrar'),
  connect: localizedText('Verbinden', 'Connect', 'Relier', 'ربط', 'Bağla', 'Conectar'),
  create: localizedText('Neu', 'New', 'Nouveau', 'جديد', 'Yeni', 'Nuevo'),
  done: localizedText('Erledigt', 'Done', 'Terminé', 'منجز', 'Bitti', 'Hecho'),
  elements: localizedText('Elemente', 'Elements', 'Éléments', 'العناصر', 'Öğeler', 'Elementos'),
  empty: localizedText(
    'Hier liegt noch nichts. Mit ＋ kommt etwas Neues dazu, unter „Sammeln“ liegt, was du schon hast.',
    'Nothing lies here yet. ＋ adds something new, “Collect” holds what you already have.',
    'Il n’y a encore rien ici. ＋ ajoute quelque chose, « Collecter » garde ce que tu as déjà.',
    'لا شيء هنا بعد. يضيف ＋ شيئًا جديدًا، وتحت «جمع» ما لديك من قبل.',
    'Burada henüz bir şey yok. ＋ yeni bir şey ekler, elindekiler “Topla” altında.',
    'Aquí aún no hay nada. ＋ añade algo nuevo; en «Reunir» está lo que ya tienes.',
  ),
  emptyPlans: localizedText(
    'Hier erscheint, was ein Datum hat.',
    'Whatever has a date appears here.',
    'Ce qui a une date apparaît ici.',
    'يظهر هنا كل ما له تاريخ.',
    'Tarihi olan her şey burada görünür.',
    'Aquí aparece lo que tiene fecha.',
  ),
  emptyReminders: localizedText(
    'Hier erscheint, woran du denken willst.',
    'Whatever you want to remember appears here.',
    'Ce dont tu veux te souvenir apparaît ici.',
    'يظهر هنا ما تريد أن تتذكره.',
    'Hatırlamak istediklerin burada görünür.',
    'Aquí aparece lo que quieres recordar.',
  ),
  error: localizedText(
    'Das hat nicht geklappt. Es ist alles wie vorher.',
    'That didn’t work. Everything is as before.',
    'Cela n’a pas fonctionné. Tout est comme avant.',
    'لم ينجح ذلك. كل شيء كما كان.',
    'Olmadı. Her şey eskisi gibi.',
    'No ha funcionado. Todo está como antes.',
  ),
  function: localizedText('Line', 'Line', 'Line', 'Line', 'Line', 'Line'),
  gestureHelp: localizedText(
    'Pfeiltasten blättern. Eingabe öffnet ein Element, die Leertaste wählt es aus. Escape führt zurück.',
    'Arrow keys turn the pages. Enter opens an element, the space bar selects it. Escape leads back.',
    'Les flèches tournent les pages. Entrée ouvre un élément, la barre d’espace le sélectionne. Échap ramène en arrière.',
    'تقلّب مفاتيح الأسهم الصفحات. يفتح مفتاح الإدخال عنصرًا ويحدده مفتاح المسافة. يعود بك مفتاح Escape.',
    'Ok tuşları sayfa çevirir. Enter bir öğeyi açar, boşluk tuşu onu seçer. Escape geri götürür.',
    'Las flechas pasan las páginas. Intro abre un elemento, la barra espaciadora lo selecciona. Escape lleva atrás.',
  ),
  inner: localizedText('Meine Ordnung', 'My order', 'Mon ordre', 'ترتيبي', 'Düzenim', 'Mi orden'),
  name: localizedText('Name', 'Name', 'Nom', 'الاسم', 'Ad', 'Nombre'),
  plans: localizedText('Geplantes', 'Plans', 'Projets', 'المخطط', 'Planlananlar', 'Planes'),
  profile: localizedText('Profil', 'Profile', 'Profil', 'الملف الشخصي', 'Profil', 'Perfil'),
  reminders: localizedText('Erinnerungen', 'Reminders', 'Rappels', 'التذكيرات', 'Hatırlatmalar', 'Recordatorios'),
  remove: localizedText('Entfernen', 'Remove', 'Retirer', 'إزالة', 'Kaldır', 'Quitar'),
  ruv: localizedText('Ruv', 'Ruv', 'Ruv', 'Ruv', 'Ruv', 'Ruv'),
  search: localizedText('Suche', 'Search', 'Recherche', 'بحث', 'Arama', 'Búsqueda'),
  settings: localizedText('Einstellungen', 'Settings', 'Réglages', 'الإعدادات', 'Ayarlar', 'Ajustes'),
  symbol: localizedText('Symbol', 'Symbol', 'Symbole', 'رمز', 'Simge', 'Símbolo'),
  time: localizedText('Zeit', 'Time', 'Temps', 'الوقت', 'Zaman', 'Tiempo'),
  upcoming: localizedText('Als Nächstes', 'Coming up', 'À venir', 'القادم', 'Sırada', 'Próximamente'),
} satisfies Record<string, LocalizedText>;

/** Labels for the public catalogue on the map. */
export const PUBLIC_MAP_LABELS = {
  draft: localizedText('Entwurf', 'Draft', 'Brouillon', 'مسودة', 'Taslak', 'Borrador'),
  pinned: localizedText(
    'In deiner Ordnung hinterlegt',
    'Saved in your order',
    'Rangé dans ton ordre',
    'حُفظ في ترتيبك',
    'Düzenine kaydedildi',
    'Guardado en tu orden',
  ),
  publicMap: localizedText(
    'Öffentliche Elemente',
    'Public elements',
    'Éléments publics',
    'العناصر العامة',
    'Herkese açık öğeler',
    'Elementos públicos',
  ),
} satisfies Record<string, LocalizedText>;

/** Names of the built-in folders and their entries. */
export const DIRECTORY_LABELS = {
  functions: localizedText('Funktionen', 'Functions', 'Fonctions', 'الوظائف', 'İşlevler', 'Funciones'),
  knowledge: localizedText('Wissen', 'Knowledge', 'Savoir', 'المعرفة', 'Bilgi', 'Saber'),
  search: localizedText('Suche', 'Search', 'Recherche', 'بحث', 'Arama', 'Búsqueda'),
  toolbox: localizedText('Werkzeuge', 'Toolbox', 'Outils', 'الأدوات', 'Araçlar', 'Herramientas'),
} satisfies Record<string, LocalizedText>;
