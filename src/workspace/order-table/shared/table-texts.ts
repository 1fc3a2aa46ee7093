import { localizedText } from '../../../base/languages';
import { WORDS } from '../../../content/texts/words';

export const ORDER_TABLE_LABELS = {
  title: localizedText('Meine Ordnung', 'My Order', 'Mon ordre', 'ترتيبي', 'Düzenim', 'Mi orden'),
  back: WORDS.back,
  openHere: localizedText('Hier öffnen', 'Open here', 'Ouvrir ici', 'افتح هنا', 'Burada aç', 'Abrir aquí'),
  options: localizedText('Optionen', 'Options', 'Options', 'خيارات', 'Seçenekler', 'Opciones'),
  folder: WORDS.folder,
  connect: WORDS.connect,
  folderName: localizedText(
    'Ordnername',
    'Folder name',
    'Nom du dossier',
    'اسم المجلد',
    'Klasörün adı',
    'Nombre de la carpeta',
  ),
  file: localizedText(
    'In einen Ordner legen',
    'Put into a folder',
    'Mettre dans un dossier',
    'ضع في مجلد',
    'Bir klasöre koy',
    'Poner en una carpeta',
  ),
  deletePlacement: localizedText(
    'Vom Tisch nehmen',
    'Remove from table',
    'Retirer de la table',
    'إزالة من الطاولة',
    'Masadan kaldır',
    'Quitar de la mesa',
  ),
  error: localizedText(
    'Das hat nicht geklappt. Auf dem Tisch ist alles wie vorher.',
    'That didn’t work. Everything on the table is as it was.',
    'Cela n’a pas fonctionné. Sur la table, tout est comme avant.',
    'لم ينجح ذلك. كل شيء على الطاولة كما كان.',
    'Olmadı. Masadaki her şey eskisi gibi.',
    'No ha funcionado. En la mesa todo sigue como antes.',
  ),
} as const;

/** Shown on an empty table. */
export const EMPTY_TABLE_TEXT = localizedText(
  'Hier ist Platz. Hol etwas aus deiner Sammlung auf den Tisch.',
  'There is room here. Bring something from your collection to the table.',
  'Il y a de la place. Pose ici quelque chose de ta collection.',
  'هنا متّسع. ضع على الطاولة شيئًا من مجموعتك.',
  'Burada yer var. Koleksiyonundan masaya bir şey getir.',
  'Aquí hay sitio. Trae algo de tu colección a la mesa.',
);

/** While the person connects two elements. */
export const CONNECT_TEXT = localizedText(
  'Tippe nacheinander zwei Elemente an.',
  'Tap two elements, one after the other.',
  'Touche deux éléments, l’un après l’autre.',
  'انقر عنصرين، واحدًا بعد الآخر.',
  'Art arda iki öğeye dokun.',
  'Toca dos elementos, uno tras otro.',
);

export const DISCONNECT_TEXT = localizedText(
  'Verbindung lösen',
  'Remove connection',
  'Retirer le lien',
  'إزالة الرابط',
  'Bağlantıyı kaldır',
  'Quitar la conexión',
);

/** Messages about connections, beside the undo button. */
export const CONNECTION_TEXTS = {
  connected: localizedText(
    'Verbunden · {one} – {other}',
    'Connected · {one} – {other}',
    'Reliés · {one} – {other}',
    'تم الربط · {one} – {other}',
    'Bağlandı · {one} – {other}',
    'Conectados · {one} – {other}',
  ),
  disconnected: localizedText(
    'Verbindung gelöst · {one} – {other}',
    'Connection removed · {one} – {other}',
    'Lien retiré · {one} – {other}',
    'أُزيل الرابط · {one} – {other}',
    'Bağlantı kaldırıldı · {one} – {other}',
    'Conexión quitada · {one} – {other}',
  ),
} as const;

/** Messages about what comes onto the table, leaves it or gets into a folder, beside the undo button. */
export const DROP_TEXTS = {
  takenOff: localizedText(
    'Vom Tisch genommen · {name}',
    'Removed from table · {name}',
    'Retiré de la table · {name}',
    'أُزيل من الطاولة · {name}',
    'Masadan kaldırıldı · {name}',
    'Quitado de la mesa · {name}',
  ),
  detached: localizedText(
    'Auf den Tisch gelegt · {name}',
    'Put on the table · {name}',
    'Posé sur la table · {name}',
    'وُضع على الطاولة · {name}',
    'Masaya kondu · {name}',
    'Puesto en la mesa · {name}',
  ),
  filed: localizedText(
    'In „{folder}“ gelegt · {name}',
    'Put into “{folder}” · {name}',
    'Rangé dans « {folder} » · {name}',
    'وُضع في «{folder}» · {name}',
    '“{folder}” içine kondu · {name}',
    'Puesto en «{folder}» · {name}',
  ),
  combined: localizedText(
    'Beide in einen Ordner gelegt',
    'Both put into a folder',
    'Les deux rangés dans un dossier',
    'وُضع كلاهما في مجلد',
    'İkisi de bir klasöre kondu',
    'Los dos puestos en una carpeta',
  ),
} as const;
