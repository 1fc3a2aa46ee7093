import { localizedText, sameText } from '../../../base/languages';
import { WORDS } from '../words';

export const ENTRY_ENTER_LABEL = localizedText(
  'Korvo Ruv betreten',
  'Enter Korvo Ruv',
  'Entrer dans Korvo Ruv',
  'ادخل إلى Korvo Ruv',
  'Korvo Ruv’a gir',
  'Entrar en Korvo Ruv',
);

export const ENTRY_BACK_LABEL = WORDS.back;

export const ENTRY_IDEA_LABEL = localizedText(
  'Die Idee hinter Korvo',
  'The idea behind Korvo',
  'L’idée derrière Korvo',
  'الفكرة وراء Korvo',
  'Korvo’nun arkasındaki fikir',
  'La idea detrás de Korvo',
);

export const ENTRY_APK_LABEL = localizedText(
  'APK herunterladen',
  'Download APK',
  'Télécharger l’APK',
  'تنزيل APK',
  'APK indir',
  'Descargar APK',
);

export const ENTRY_SOURCE_CODE_LABEL = localizedText(
  '/Ruv · Quellcode',
  '/Ruv · Source code',
  '/Ruv · Code source',
  // The mark keeps the slash before the name.
  '\u200e/Ruv · الشفرة المصدرية',
  '/Ruv · Kaynak kodu',
  '/Ruv · Código fuente',
);

/** Links in the footer of the entry page, in display order. */
export const ENTRY_FOOTER_LINKS = [
  {
    path: '/impressum',
    label: localizedText('Impressum', 'Legal notice', 'Mentions légales', 'بيانات الناشر', 'Künye', 'Aviso legal'),
  },
  {
    path: '/datenschutz',
    label: localizedText('Datenschutz', 'Privacy', 'Confidentialité', 'الخصوصية', 'Gizlilik', 'Privacidad'),
  },
  {
    path: '/barrierefreiheit',
    label: localizedText(
      'Barrierefreiheit',
      'Accessibility',
      'Accessibilité',
      'إمكانية الوصول',
      'Erişilebilirlik',
      'Accesibilidad',
    ),
  },
] as const;

export const MAIN_NAVIGATION_LABEL = localizedText(
  'Hauptnavigation',
  'Main navigation',
  'Navigation principale',
  'التنقل الرئيسي',
  'Ana gezinme',
  'Navegación principal',
);

/** The areas of the public site. */
export const PUBLIC_NAV_LINKS = [
  {
    id: 'entry',
    path: '/?view=intro',
    label: localizedText('Einstieg', 'Start', 'Accueil', 'البداية', 'Giriş', 'Inicio'),
  },
  {
    id: 'app',
    path: '/?view=web',
    label: sameText('Korvo Ruv'),
  },
  { id: 'command', path: '/Ruv', label: sameText('/Ruv') },
  {
    id: 'foundations',
    path: '/ruv/grundlagen',
    label: localizedText('Grundlagen', 'Foundations', 'Fondements', 'الأسس', 'Temeller', 'Fundamentos'),
  },
] as const;
