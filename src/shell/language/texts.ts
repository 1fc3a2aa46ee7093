import { type Locale, type LocalizedText, localizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { WORDS } from '../../content/texts/words';

export const LOCALE_NAMES: Readonly<Record<Locale, string>> = {
  de: 'Deutsch',
  en: 'English',
  fr: 'Français',
  ar: 'العربية',
  tr: 'Türkçe',
  es: 'Español',
};

/** Texts shared by many screens. Texts of a single screen belong in its own table. */
export const UI_TEXTS = {
  account: localizedText('Konto', 'Account', 'Compte', 'الحساب', 'Hesap', 'Cuenta'),
  back: WORDS.back,
  close: WORDS.close,
  connect: WORDS.connect,
  createProfile: localizedText(
    'Profil anlegen',
    'Create profile',
    'Créer un profil',
    'إنشاء ملف شخصي',
    'Profil oluştur',
    'Crear perfil',
  ),
  delete: localizedText('Löschen', 'Delete', 'Supprimer', 'حذف', 'Sil', 'Eliminar'),
  error: WORDS.failed,
  language: localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma'),
  loading: WORDS.loading,
  more: localizedText('Mehr', 'More', 'Plus', 'المزيد', 'Daha fazla', 'Más'),
  notFound: localizedText(
    'Das gibt es hier nicht mehr.',
    'This is no longer here.',
    'Ce contenu n’est plus ici.',
    'لم يعد هذا موجودًا هنا.',
    'Bu artık burada değil.',
    'Esto ya no está aquí.',
  ),
  public: localizedText('Öffentlich', 'Public', 'Public', 'عام', 'Herkese açık', 'Público'),
  refresh: WORDS.retry,
  save: WORDS.save,
  signin: localizedText('Anmelden', 'Sign in', 'Se connecter', 'تسجيل الدخول', 'Giriş yap', 'Iniciar sesión'),
  signout: localizedText('Abmelden', 'Sign out', 'Se déconnecter', 'تسجيل الخروج', 'Çıkış yap', 'Cerrar sesión'),
  timeline: localizedText('Zeitlinie', 'Timeline', 'Ligne du temps', 'الخط الزمني', 'Zaman çizgisi', 'Línea de tiempo'),
  title: WORDS.title,
} satisfies Record<string, LocalizedText>;

export type UiTextKey = keyof typeof UI_TEXTS;

/** Returns unknown keys, for example from data of another version, as they are. */
export function uiText(key: UiTextKey, locale: Locale): string {
  const text = ownValue<LocalizedText>(UI_TEXTS, key);
  return text ? textForLocale(text, locale) : key;
}
