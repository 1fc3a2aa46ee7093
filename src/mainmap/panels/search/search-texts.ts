import { localizedText } from '../../../base/languages';

/** Words of the search on the map that no other screen needs. */
export const SEARCH_TEXTS = {
  close: localizedText(
    'Suche schließen',
    'Close search',
    'Fermer la recherche',
    'إغلاق البحث',
    'Aramayı kapat',
    'Cerrar la búsqueda',
  ),
  results: localizedText(
    'Suchergebnisse',
    'Search results',
    'Résultats de recherche',
    'نتائج البحث',
    'Arama sonuçları',
    'Resultados de búsqueda',
  ),
  saved: localizedText(
    'Dein gespeichertes Element.',
    'Your saved element.',
    'Ton élément enregistré.',
    'عنصرك المحفوظ.',
    'Kayıtlı öğen.',
    'Tu elemento guardado.',
  ),
  pin: localizedText(
    'Zur Ordnung hinzufügen: ',
    'Add to order: ',
    'Ajouter à l’ordre : ',
    'أضف إلى الترتيب: ',
    'Düzene ekle: ',
    'Añadir al orden: ',
  ),
  address: localizedText(
    'Diese Website als Element hinzufügen.',
    'Add this website as an element.',
    'Ajouter ce site comme élément.',
    'أضف هذا الموقع كعنصر.',
    'Bu siteyi öğe olarak ekle.',
    'Añadir esta web como elemento.',
  ),
  importPack: localizedText(
    'Elementpack importieren',
    'Import element pack',
    'Importer un paquet d’éléments',
    'استيراد حزمة عناصر',
    'Öğe paketi içe aktar',
    'Importar paquete de elementos',
  ),
  sections: localizedText(
    'Wo gesucht wird',
    'Where to search',
    'Où chercher',
    'أين تبحث',
    'Nerede aranacak',
    'Dónde buscar',
  ),
};
