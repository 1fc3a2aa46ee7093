import { localizedText } from '../../base/languages';

/** The page with what others have published. */
export const SHARED_TEXTS = {
  title: localizedText(
    'Geteilte Elemente',
    'Shared elements',
    'Éléments partagés',
    'العناصر المشتركة',
    'Paylaşılan öğeler',
    'Elementos compartidos',
  ),
  empty: localizedText(
    'Hier erscheint, was andere veröffentlichen.',
    'What others publish appears here.',
    'Ce que les autres publient apparaît ici.',
    'يظهر هنا ما ينشره الآخرون.',
    'Başkalarının yayımladıkları burada görünür.',
    'Aquí aparece lo que publican los demás.',
  ),
  failed: localizedText(
    'Die Beiträge sind nicht angekommen.',
    'The posts didn’t arrive.',
    'Les publications ne sont pas arrivées.',
    'لم تصل المنشورات.',
    'Gönderiler ulaşmadı.',
    'Las publicaciones no han llegado.',
  ),
  offline: localizedText(
    'Du bist offline.',
    'You are offline.',
    'Tu es hors ligne.',
    'أنت غير متصل.',
    'Çevrimdışısın.',
    'Estás sin conexión.',
  ),
  offlineHelp: localizedText(
    'Die Beiträge kommen, sobald es wieder eine Verbindung gibt.',
    'The posts will come as soon as there is a connection again.',
    'Les publications arriveront dès que la connexion reviendra.',
    'ستصل المنشورات فور عودة الاتصال.',
    'Bağlantı geri gelince gönderiler de gelir.',
    'Las publicaciones llegarán en cuanto vuelva la conexión.',
  ),
  more: localizedText(
    'Weitere Beiträge',
    'More posts',
    'Autres publications',
    'منشورات أخرى',
    'Diğer gönderiler',
    'Más publicaciones',
  ),
  sourceFailed: localizedText(
    'Die Seite ließ sich nicht öffnen.',
    'The page couldn’t be opened.',
    'La page n’a pas pu être ouverte.',
    'تعذّر فتح الصفحة.',
    'Sayfa açılamadı.',
    'No se ha podido abrir la página.',
  ),
};
