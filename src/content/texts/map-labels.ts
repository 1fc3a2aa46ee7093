import { type LocalizedText, localizedText } from '../../base/languages';

/** Words of the main map, which cards and panels use too. */
export const MAP_LABELS = {
  connect: localizedText('Verbinden', 'Connect', 'Relier', 'ربط', 'Bağla', 'Conectar'),
  create: localizedText('Neu', 'New', 'Nouveau', 'جديد', 'Yeni', 'Nuevo'),
  elements: localizedText('Elemente', 'Elements', 'Éléments', 'العناصر', 'Öğeler', 'Elementos'),
  inner: localizedText('Meine Ordnung', 'My order', 'Mon ordre', 'ترتيبي', 'Düzenim', 'Mi orden'),
  name: localizedText('Name', 'Name', 'Nom', 'الاسم', 'Ad', 'Nombre'),
  profile: localizedText('Profil', 'Profile', 'Profil', 'الملف الشخصي', 'Profil', 'Perfil'),
  remove: localizedText('Entfernen', 'Remove', 'Retirer', 'إزالة', 'Kaldır', 'Quitar'),
  ruv: localizedText('Ruv', 'Ruv', 'Ruv', 'Ruv', 'Ruv', 'Ruv'),
  search: localizedText('Suche', 'Search', 'Recherche', 'بحث', 'Arama', 'Búsqueda'),
  settings: localizedText('Einstellungen', 'Settings', 'Réglages', 'الإعدادات', 'Ayarlar', 'Ajustes'),
  symbol: localizedText('Symbol', 'Symbol', 'Symbole', 'رمز', 'Simge', 'Símbolo'),
} satisfies Record<string, LocalizedText>;
