import { type LocalizedText, localizedText } from '../base/languages';
import { ATLAS_LINK_LABELS } from '../content/texts/atlas-link-labels';
import { ELEMENT_PACKAGES_LABEL } from '../content/texts/workspace-labels';

/** Pages of the atlas, and the choice of its categories. */
export const ATLAS_LABELS = {
  ...ATLAS_LINK_LABELS,
  packages: ELEMENT_PACKAGES_LABEL,
  add: localizedText(
    'Kategorie hinzufügen',
    'Add category',
    'Ajouter une catégorie',
    'إضافة فئة',
    'Kategori ekle',
    'Añadir categoría',
  ),
  remove: localizedText(
    'Kategorie entfernen',
    'Remove category',
    'Retirer la catégorie',
    'إزالة الفئة',
    'Kategoriyi kaldır',
    'Quitar categoría',
  ),
  empty: localizedText(
    'Hier liegt noch kein Paket.',
    'There is no package here yet.',
    'Il n’y a pas encore de paquet ici.',
    'لا توجد حزمة هنا بعد.',
    'Burada henüz paket yok.',
    'Aquí aún no hay ningún paquete.',
  ),
  noCategories: localizedText(
    'Wähle die Wörter, nach denen du stöbern möchtest.',
    'Choose the words you want to browse by.',
    'Choisis les mots qui guideront tes découvertes.',
    'اختر الكلمات التي تريد التصفح بحسبها.',
    'Göz atmak istediğin sözcükleri seç.',
    'Elige las palabras por las que quieres explorar.',
  ),
} satisfies Record<string, LocalizedText>;

export const ATLAS_SEARCH_LABELS = {
  count: localizedText(
    'Treffer: {count}',
    'Results: {count}',
    'Résultats : {count}',
    'النتائج: {count}',
    'Sonuç: {count}',
    'Resultados: {count}',
  ),
  search: localizedText(
    'Suchergebnisse',
    'Search results',
    'Résultats de recherche',
    'نتائج البحث',
    'Arama sonuçları',
    'Resultados de búsqueda',
  ),
  empty: localizedText(
    'Nichts gefunden',
    'Nothing found',
    'Rien trouvé',
    'لم يُعثر على شيء',
    'Bir şey bulunamadı',
    'No se ha encontrado nada',
  ),
  emptyHint: localizedText(
    'Weder bei deinen Elementen noch im Atlas. Ein kürzeres Wort findet mehr.',
    'Neither among your elements nor in Atlas. A shorter word finds more.',
    'Ni parmi tes éléments ni dans Atlas. Un mot plus court trouve davantage.',
    'لا بين عناصرك ولا في Atlas. الكلمة الأقصر تجد أكثر.',
    'Ne öğelerinde ne de Atlas’ta. Daha kısa bir sözcük daha çok şey bulur.',
    'Ni entre tus elementos ni en Atlas. Una palabra más corta encuentra más.',
  ),
  addressHint: localizedText(
    'Eine Website bewahrst du auf der Karte auf: Füge ihre Adresse dort in die Suche ein.',
    'You keep a website on the map: paste its address into the search there.',
    'Un site web se garde sur la carte : colle son adresse dans la recherche de celle-ci.',
    'تحتفظ بالموقع على الخريطة: ألصق عنوانه في البحث هناك.',
    'Bir web sitesini haritada saklarsın: Adresini oradaki aramaya yapıştır.',
    'Un sitio web se guarda en el mapa: pega su dirección en la búsqueda de allí.',
  ),
  storage: localizedText(
    'Deine Kategorien konnten auf diesem Gerät nicht gespeichert werden.',
    'Your categories could not be stored on this device.',
    'Tes catégories n’ont pas pu être enregistrées sur cet appareil.',
    'تعذّر حفظ فئاتك على هذا الجهاز.',
    'Kategorilerin bu cihaza kaydedilemedi.',
    'No se han podido guardar tus categorías en este dispositivo.',
  ),
} satisfies Record<string, LocalizedText>;

export const MISSING_PICTURE_TEXT = localizedText(
  'Das Bild ist nicht angekommen.',
  'The picture didn’t arrive.',
  'L’image n’est pas arrivée.',
  'لم تصل الصورة.',
  'Resim ulaşmadı.',
  'La imagen no ha llegado.',
);
