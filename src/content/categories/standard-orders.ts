import { type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import type { SystemIcon } from '../drawings/icon-aliases';
import type { MotifName } from '../drawings/motif-paths';
import { ELEMENT_KIND_LABELS } from '../texts/kinds/element-kind-labels';
import { STUDIO_LABELS } from '../texts/studio-labels';
import {
  STANDARD_ORDER_KEYS,
  type StandardOrderKey,
  standardOrderKeyOf,
  standardScopeKey,
} from './standard-order-keys';

/** It exists as a line drawing (`motif-paths`) and as a picture for tiles (`icon-aliases`). */
type ListMotif = MotifName & SystemIcon;

export interface StandardOrderDefinition {
  key: StandardOrderKey;
  /** The priority scope that holds the members in the person's order. */
  id: string;
  title: LocalizedText;
  description: LocalizedText;
  /** What one of its elements is called. */
  entryName: LocalizedText;
  /** What its form makes. */
  newEntry: LocalizedText;
  /** The drawing of the list, and on the tiles of what only it knows. */
  motif: ListMotif;
  /** Background colour below its tiles. */
  color: string;
  /** Whether the strip of the main map shows it at first. */
  defaultVisible?: boolean;
}

/** In lists of many kinds of things. */
const ENTRY = {
  entryName: ['Eintrag', 'Entry', 'Entrée', 'إدخال', 'Kayıt', 'Entrada'],
  newEntry: ['Neuer Eintrag', 'New entry', 'Nouvelle entrée', 'إدخال جديد', 'Yeni kayıt', 'Nueva entrada'],
} as const;

const LOOKS: Readonly<Record<StandardOrderKey, Omit<StandardOrderDefinition, 'key' | 'id'>>> = {
  inbox: {
    motif: 'inbox',
    color: '#f3ead6',
    title: ['Eingang', 'Inbox', 'À trier', 'الوارد', 'Gelenler', 'Entrada'],
    description: [
      'Was du gesammelt und noch nicht eingeordnet hast.',
      'What you have collected and not yet filed.',
      'Ce que tu as recueilli et pas encore classé.',
      'ما جمعته ولم ترتبه بعد.',
      'Topladığın ama henüz yerleştirmediğin her şey.',
      'Lo que has reunido y aún no has ordenado.',
    ],
    ...ENTRY,
    defaultVisible: true,
  },
  notes: {
    motif: 'notes',
    color: '#ebe0f3',
    title: ['Notizen', 'Notes', 'Notes', 'ملاحظات', 'Notlar', 'Notas'],
    description: [
      'Gedanken, Texte und Zitate.',
      'Thoughts, texts and quotes.',
      'Pensées, textes et citations.',
      'أفكار ونصوص واقتباسات.',
      'Düşünceler, metinler ve alıntılar.',
      'Ideas, textos y citas.',
    ],
    entryName: STUDIO_LABELS.note,
    newEntry: ['Neue Notiz', 'New note', 'Nouvelle note', 'ملاحظة جديدة', 'Yeni not', 'Nueva nota'],
    defaultVisible: true,
  },
  tasks: {
    motif: 'tasks',
    color: '#f4dbc7',
    title: ['Aufgaben', 'Tasks', 'Tâches', 'مهام', 'Görevler', 'Tareas'],
    description: [
      'Was zu tun ist, einmal oder jede Woche.',
      'What is to be done, once or every week.',
      'Ce qui est à faire, une fois ou chaque semaine.',
      'ما عليك إنجازه، مرة أو كل أسبوع.',
      'Bir kez ya da her hafta yapılacaklar.',
      'Lo que hay que hacer, una vez o cada semana.',
    ],
    entryName: ELEMENT_KIND_LABELS.task,
    newEntry: ['Neue Aufgabe', 'New task', 'Nouvelle tâche', 'مهمة جديدة', 'Yeni görev', 'Nueva tarea'],
    defaultVisible: true,
  },
  calendar: {
    motif: 'calendar',
    color: '#f6e3c4',
    title: ['Kalender', 'Calendar', 'Calendrier', 'التقويم', 'Takvim', 'Calendario'],
    description: [
      'Termine und alles, was einen Tag hat.',
      'Appointments and everything that has a day.',
      'Les rendez-vous et tout ce qui a une date.',
      'المواعيد وكل ما له يوم.',
      'Randevular ve günü olan her şey.',
      'Citas y todo lo que tiene un día.',
    ],
    entryName: ELEMENT_KIND_LABELS.event,
    newEntry: ['Neuer Termin', 'New appointment', 'Nouveau rendez-vous', 'موعد جديد', 'Yeni randevu', 'Nueva cita'],
    defaultVisible: true,
  },
  projects: {
    motif: 'projects',
    color: '#e6e9cf',
    title: ['Projekte', 'Projects', 'Projets', 'مشاريع', 'Projeler', 'Proyectos'],
    description: [
      'Einkaufslisten und Vorhaben mit Schritten zum Abhaken.',
      'Shopping lists and plans with steps to tick off.',
      'Listes de courses et projets avec des étapes à cocher.',
      'قائمة التسوق وكل خطة تشطب خطواتها عند إنجازها.',
      'Alışveriş listesi ve adımları işaretlenen planlar.',
      'Listas de la compra y planes con pasos que marcar.',
    ],
    entryName: ['Projekt', 'Project', 'Projet', 'مشروع', 'Proje', 'Proyecto'],
    newEntry: ['Neues Projekt', 'New project', 'Nouveau projet', 'مشروع جديد', 'Yeni proje', 'Nuevo proyecto'],
    defaultVisible: true,
  },
  collections: {
    motif: 'collection',
    color: '#ece0d1',
    title: ['Sammlungen', 'Collections', 'Collections', 'مجموعات', 'Koleksiyonlar', 'Colecciones'],
    description: [
      'Elemente, die du selbst zusammengestellt hast.',
      'Elements that you have put together yourself.',
      'Des éléments que tu as réunis toi-même.',
      'عناصر جمعتها معًا بنفسك.',
      'Kendi bir araya getirdiğin öğeler.',
      'Elementos que has reunido a tu manera.',
    ],
    entryName: ELEMENT_KIND_LABELS.collection,
    newEntry: [
      'Neue Sammlung',
      'New collection',
      'Nouvelle collection',
      'مجموعة جديدة',
      'Yeni koleksiyon',
      'Nueva colección',
    ],
  },
  knowledge: {
    motif: 'knowledge',
    color: '#e3e8f4',
    title: ['Wissen', 'Knowledge', 'Savoir', 'معرفة', 'Bilgi', 'Conocimiento'],
    description: [
      'Bücher, Hefte und was du daraus festhältst.',
      'Books, magazines and what you keep from them.',
      'Livres, revues et ce que tu en retiens.',
      'كتب ومجلات وما تحتفظ به منها.',
      'Kitaplar, dergiler ve onlardan sakladıkların.',
      'Libros, revistas y lo que guardas de ellos.',
    ],
    ...ENTRY,
    defaultVisible: true,
  },
  files: {
    motif: 'files',
    color: '#dde6ee',
    title: ['Dateien', 'Files', 'Fichiers', 'ملفات', 'Dosyalar', 'Archivos'],
    description: [
      'Elemente, zu denen eine Datei gehört.',
      'Elements that come with a file.',
      'Les éléments qui contiennent un fichier.',
      'عناصر يرافقها ملف.',
      'Bir dosyası olan öğeler.',
      'Elementos que llevan un archivo.',
    ],
    ...ENTRY,
    defaultVisible: true,
  },
  media: {
    motif: 'media',
    color: '#dcebe8',
    title: ['Medien', 'Media', 'Médias', 'وسائط', 'Medya', 'Medios'],
    description: [
      'Bilder, Videos, Tonaufnahmen und Sprachnotizen.',
      'Pictures, videos, sound recordings and voice notes.',
      'Images, vidéos, enregistrements sonores et notes vocales.',
      'صور ومقاطع فيديو وتسجيلات صوتية وملاحظات صوتية.',
      'Resimler, videolar, ses kayıtları ve sesli notlar.',
      'Imágenes, vídeos, grabaciones de sonido y notas de voz.',
    ],
    ...ENTRY,
  },
  links: {
    motif: 'links',
    color: '#deeadd',
    title: ['Links', 'Links', 'Liens', 'روابط', 'Bağlantılar', 'Enlaces'],
    description: [
      'Webseiten, zu denen du zurückkehren willst.',
      'Web pages that you want to return to.',
      'Les pages web où tu veux revenir.',
      'صفحات ويب تريد العودة إليها.',
      'Yeniden dönmek istediğin web sayfaları.',
      'Páginas web a las que quieres volver.',
    ],
    entryName: ELEMENT_KIND_LABELS.link,
    newEntry: ['Neuer Link', 'New link', 'Nouveau lien', 'رابط جديد', 'Yeni bağlantı', 'Nuevo enlace'],
  },
  contacts: {
    motif: 'contacts',
    color: '#f1dce2',
    title: ['Kontakte', 'Contacts', 'Contacts', 'جهات الاتصال', 'Kişiler', 'Contactos'],
    description: [
      'Menschen und Organisationen, die du erreichen kannst.',
      'People and organisations you can reach.',
      'Les personnes et organisations que tu peux joindre.',
      'أشخاص ومنظمات يمكنك الوصول إليهم.',
      'Ulaşabildiğin kişiler ve kuruluşlar.',
      'Personas y organizaciones con las que puedes hablar.',
    ],
    entryName: ['Kontakt', 'Contact', 'Contact', 'جهة اتصال', 'Kişi', 'Contacto'],
    newEntry: ['Neuer Kontakt', 'New contact', 'Nouveau contact', 'جهة اتصال جديدة', 'Yeni kişi', 'Nuevo contacto'],
  },
  messages: {
    motif: 'messages',
    color: '#f3e0ea',
    title: ['Nachrichten', 'Messages', 'Messages', 'رسائل', 'Mesajlar', 'Mensajes'],
    description: [
      'Nachrichten, die du bekommen oder geschrieben hast.',
      'Messages you have received or written.',
      'Les messages que tu as reçus ou écrits.',
      'رسائل وصلتك أو كتبتها.',
      'Aldığın ya da yazdığın mesajlar.',
      'Mensajes que has recibido o escrito.',
    ],
    entryName: ['Nachricht', 'Message', 'Message', 'رسالة', 'Mesaj', 'Mensaje'],
    newEntry: ['Neue Nachricht', 'New message', 'Nouveau message', 'رسالة جديدة', 'Yeni mesaj', 'Nuevo mensaje'],
  },
  apps: {
    motif: 'apps',
    color: '#e4e1f0',
    title: ['Apps', 'Apps', 'Applications', 'تطبيقات', 'Uygulamalar', 'Aplicaciones'],
    description: [
      'Apps deines Geräts, Werkzeuge und Funktionen.',
      'Apps on your device, tools and functions.',
      'Les applications de ton appareil, outils et fonctions.',
      'تطبيقات جهازك والأدوات والوظائف.',
      'Cihazındaki uygulamalar, araçlar ve işlevler.',
      'Aplicaciones de tu dispositivo, herramientas y funciones.',
    ],
    ...ENTRY,
  },
  finance: {
    motif: 'finance',
    color: '#e2ecd6',
    title: ['Finanzen', 'Finances', 'Finances', 'المالية', 'Finans', 'Finanzas'],
    description: [
      'Einnahmen, Ausgaben und Budgets.',
      'Income, expenses and budgets.',
      'Recettes, dépenses et budgets.',
      'الإيرادات والنفقات والميزانيات.',
      'Gelirler, giderler ve bütçeler.',
      'Ingresos, gastos y presupuestos.',
    ],
    entryName: ['Betrag', 'Amount', 'Montant', 'مبلغ', 'Tutar', 'Importe'],
    newEntry: ['Neuer Betrag', 'New amount', 'Nouveau montant', 'مبلغ جديد', 'Yeni tutar', 'Nuevo importe'],
  },
  inventory: {
    motif: 'inventory',
    color: '#eee3d9',
    title: ['Inventar', 'Inventory', 'Inventaire', 'الممتلكات', 'Envanter', 'Inventario'],
    description: [
      'Dinge, die dir gehören, mit Garantie, Wartung und Verleih.',
      'Things you own, with warranty, maintenance and loans.',
      'Ce que tu possèdes : garantie, entretien et prêts.',
      'أشياء تملكها، مع الضمان والصيانة والإعارة.',
      'Sahip oldukların: garanti, bakım ve ödünç verilenler.',
      'Lo que es tuyo, con garantía, mantenimiento y préstamos.',
    ],
    entryName: ['Gegenstand', 'Item', 'Objet', 'غرض', 'Eşya', 'Objeto'],
    newEntry: ['Neuer Gegenstand', 'New item', 'Nouvel objet', 'غرض جديد', 'Yeni eşya', 'Nuevo objeto'],
  },
  places: {
    motif: 'places',
    color: '#d9e9df',
    title: ['Orte', 'Places', 'Lieux', 'أماكن', 'Yerler', 'Lugares'],
    description: [
      'Adressen und Orte, die du kennst oder besuchen willst.',
      'Addresses and places you know or want to visit.',
      'Les adresses et lieux que tu connais ou veux visiter.',
      'عناوين وأماكن تعرفها أو تريد زيارتها.',
      'Bildiğin ya da görmek istediğin adresler ve yerler.',
      'Direcciones y lugares que conoces o quieres visitar.',
    ],
    entryName: ['Ort', 'Place', 'Lieu', 'مكان', 'Yer', 'Lugar'],
    newEntry: ['Neuer Ort', 'New place', 'Nouveau lieu', 'مكان جديد', 'Yeni yer', 'Nuevo lugar'],
  },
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
  const translated = (text: LocalizedText) => textForLocale(text, locale);
  return (
    definition && {
      ...definition,
      title: translated(definition.title),
      description: translated(definition.description),
      entryName: translated(definition.entryName),
      newEntry: translated(definition.newEntry),
    }
  );
}
