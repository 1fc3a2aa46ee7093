import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import type { MotifName } from '../drawings/motif-paths';
import {
  STANDARD_ORDER_KEYS,
  type StandardOrderKey,
  standardOrderKeyOf,
  standardScopeKey,
} from './standard-order-keys';

export interface StandardOrderDefinition {
  key: StandardOrderKey;
  /** The priority scope that holds the members in the person's order. */
  id: string;
  title: LocalizedText;
  description: LocalizedText;
  motif: string;
  /** Background colour below its tiles. */
  color: string;
  defaultVisible: boolean;
}

type ListLooks = Omit<StandardOrderDefinition, 'key' | 'id'>;

const looks = (
  motif: MotifName,
  color: string,
  title: LocalizedText,
  description: LocalizedText,
  defaultVisible = false,
): ListLooks => ({ title, description, motif, color, defaultVisible });

const LOOKS: Readonly<Record<StandardOrderKey, ListLooks>> = {
  inbox: looks(
    'inbox',
    '#f3ead6',
    ['Eingang', 'Inbox', 'À trier', 'الوارد', 'Gelenler', 'Entrada'],
    [
      'Was du gesammelt und noch nicht eingeordnet hast.',
      'What you have collected and not yet filed.',
      'Ce que tu as recueilli et pas encore classé.',
      'ما جمعته ولم ترتبه بعد.',
      'Topladığın ama henüz yerleştirmediğin her şey.',
      'Lo que has reunido y aún no has ordenado.',
    ],
    true,
  ),
  notes: looks(
    'notes',
    '#ebe0f3',
    ['Notizen', 'Notes', 'Notes', 'ملاحظات', 'Notlar', 'Notas'],
    [
      'Gedanken, Texte und Zitate.',
      'Thoughts, texts and quotes.',
      'Pensées, textes et citations.',
      'أفكار ونصوص واقتباسات.',
      'Düşünceler, metinler ve alıntılar.',
      'Ideas, textos y citas.',
    ],
    true,
  ),
  tasks: looks(
    'tasks',
    '#f4dbc7',
    ['Aufgaben', 'Tasks', 'Tâches', 'مهام', 'Görevler', 'Tareas'],
    [
      'Was zu tun ist und was schon getan ist.',
      'What is to be done and what is done.',
      'Ce qui reste à faire et ce qui est fait.',
      'ما عليك إنجازه وما أنجزته.',
      'Yapılacaklar ve yapılmış olanlar.',
      'Lo que queda por hacer y lo que ya está hecho.',
    ],
    true,
  ),
  calendar: looks(
    'calendar',
    '#f6e3c4',
    ['Kalender', 'Calendar', 'Calendrier', 'التقويم', 'Takvim', 'Calendario'],
    [
      'Alles, was einen Tag oder eine Uhrzeit hat.',
      'Everything that has a day or a time.',
      'Tout ce qui a une date ou une heure.',
      'كل ما له يوم أو ساعة.',
      'Günü ya da saati olan her şey.',
      'Todo lo que tiene un día o una hora.',
    ],
    true,
  ),
  projects: looks(
    'projects',
    '#e6e9cf',
    ['Projekte', 'Projects', 'Projets', 'مشاريع', 'Projeler', 'Proyectos'],
    [
      'Einkaufslisten und Vorhaben mit Schritten zum Abhaken.',
      'Shopping lists and plans with steps to tick off.',
      'Listes de courses et projets avec des étapes à cocher.',
      'قائمة التسوق وكل خطة تشطب خطواتها عند إنجازها.',
      'Alışveriş listesi ve adımları işaretlenen planlar.',
      'Listas de la compra y planes con pasos que marcar.',
    ],
    true,
  ),
  collections: looks(
    'collection',
    '#ece0d1',
    ['Sammlungen', 'Collections', 'Collections', 'مجموعات', 'Koleksiyonlar', 'Colecciones'],
    [
      'Elemente, die du selbst zusammengestellt hast.',
      'Elements that you have put together yourself.',
      'Des éléments que tu as réunis toi-même.',
      'عناصر جمعتها معًا بنفسك.',
      'Kendi bir araya getirdiğin öğeler.',
      'Elementos que has reunido a tu manera.',
    ],
  ),
  knowledge: looks(
    'knowledge',
    '#e3e8f4',
    ['Wissen', 'Knowledge', 'Savoir', 'معرفة', 'Bilgi', 'Conocimiento'],
    [
      'Bücher, Hefte und was du daraus festhältst.',
      'Books, magazines and what you keep from them.',
      'Livres, revues et ce que tu en retiens.',
      'كتب ومجلات وما تحتفظ به منها.',
      'Kitaplar, dergiler ve onlardan sakladıkların.',
      'Libros, revistas y lo que guardas de ellos.',
    ],
    true,
  ),
  files: looks(
    'files',
    '#dde6ee',
    ['Dateien', 'Files', 'Fichiers', 'ملفات', 'Dosyalar', 'Archivos'],
    [
      'Elemente, zu denen eine Datei gehört.',
      'Elements that come with a file.',
      'Les éléments qui contiennent un fichier.',
      'عناصر يرافقها ملف.',
      'Bir dosyası olan öğeler.',
      'Elementos que llevan un archivo.',
    ],
    true,
  ),
  media: looks(
    'media',
    '#dcebe8',
    ['Medien', 'Media', 'Médias', 'وسائط', 'Medya', 'Medios'],
    [
      'Bilder, Videos und Tonaufnahmen.',
      'Pictures, videos and sound recordings.',
      'Images, vidéos et enregistrements sonores.',
      'صور ومقاطع فيديو وتسجيلات صوتية.',
      'Resimler, videolar ve ses kayıtları.',
      'Imágenes, vídeos y grabaciones de sonido.',
    ],
  ),
  links: looks(
    'links',
    '#deeadd',
    ['Links', 'Links', 'Liens', 'روابط', 'Bağlantılar', 'Enlaces'],
    [
      'Webseiten, zu denen du zurückkehren willst.',
      'Web pages that you want to return to.',
      'Les pages web où tu veux revenir.',
      'صفحات ويب تريد العودة إليها.',
      'Yeniden dönmek istediğin web sayfaları.',
      'Páginas web a las que quieres volver.',
    ],
  ),
  contacts: looks(
    'contacts',
    '#f1dce2',
    ['Kontakte', 'Contacts', 'Contacts', 'جهات الاتصال', 'Kişiler', 'Contactos'],
    [
      'Menschen und Organisationen, die du erreichen kannst.',
      'People and organisations you can reach.',
      'Les personnes et organisations que tu peux joindre.',
      'أشخاص ومنظمات يمكنك الوصول إليهم.',
      'Ulaşabildiğin kişiler ve kuruluşlar.',
      'Personas y organizaciones con las que puedes hablar.',
    ],
  ),
  messages: looks(
    'messages',
    '#f3e0ea',
    ['Nachrichten', 'Messages', 'Messages', 'رسائل', 'Mesajlar', 'Mensajes'],
    [
      'Nachrichten, die du bekommen oder geschrieben hast.',
      'Messages you have received or written.',
      'Les messages que tu as reçus ou écrits.',
      'رسائل وصلتك أو كتبتها.',
      'Aldığın ya da yazdığın mesajlar.',
      'Mensajes que has recibido o escrito.',
    ],
  ),
  apps: looks(
    'apps',
    '#e4e1f0',
    ['Apps', 'Apps', 'Applications', 'تطبيقات', 'Uygulamalar', 'Aplicaciones'],
    [
      'Apps deines Geräts, Werkzeuge und Funktionen.',
      'Apps on your device, tools and functions.',
      'Les applications de ton appareil, outils et fonctions.',
      'تطبيقات جهازك والأدوات والوظائف.',
      'Cihazındaki uygulamalar, araçlar ve işlevler.',
      'Aplicaciones de tu dispositivo, herramientas y funciones.',
    ],
  ),
  finance: looks(
    'finance',
    '#e2ecd6',
    ['Finanzen', 'Finances', 'Finances', 'المالية', 'Finans', 'Finanzas'],
    [
      'Einnahmen, Ausgaben und Budgets.',
      'Income, expenses and budgets.',
      'Recettes, dépenses et budgets.',
      'الإيرادات والنفقات والميزانيات.',
      'Gelirler, giderler ve bütçeler.',
      'Ingresos, gastos y presupuestos.',
    ],
  ),
  inventory: looks(
    'inventory',
    '#eee3d9',
    ['Inventar', 'Inventory', 'Inventaire', 'الممتلكات', 'Envanter', 'Inventario'],
    [
      'Dinge, die dir gehören, mit Garantie, Wartung und Verleih.',
      'Things you own, with warranty, maintenance and loans.',
      'Ce que tu possèdes : garantie, entretien et prêts.',
      'أشياء تملكها، مع الضمان والصيانة والإعارة.',
      'Sahip oldukların: garanti, bakım ve ödünç verilenler.',
      'Lo que es tuyo, con garantía, mantenimiento y préstamos.',
    ],
  ),
  places: looks(
    'places',
    '#d9e9df',
    ['Orte', 'Places', 'Lieux', 'أماكن', 'Yerler', 'Lugares'],
    [
      'Adressen und Orte, die du kennst oder besuchen willst.',
      'Addresses and places you know or want to visit.',
      'Les adresses et lieux que tu connais ou veux visiter.',
      'عناوين وأماكن تعرفها أو تريد زيارتها.',
      'Bildiğin ya da görmek istediğin adresler ve yerler.',
      'Direcciones y lugares que conoces o quieres visitar.',
    ],
  ),
};

/** In the order of the keys. */
export const STANDARD_ORDER_DEFINITIONS: readonly StandardOrderDefinition[] = STANDARD_ORDER_KEYS.map((key) => ({
  key,
  id: standardScopeKey(key),
  ...LOOKS[key],
}));

/** The definition in one language. */
export function standardOrderDefinition(keyOrScope: string, locale: Locale = 'de') {
  const key = standardOrderKeyOf(keyOrScope);
  const definition = STANDARD_ORDER_DEFINITIONS.find((entry) => entry.key === key);
  return (
    definition && {
      ...definition,
      title: textForLocale(definition.title, locale),
      description: textForLocale(definition.description, locale),
    }
  );
}
