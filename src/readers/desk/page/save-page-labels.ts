/*
 * Supplies the wording for saving a page of a work and for showing a saved one, in six languages.
 * Entries that are common elsewhere come from WORDS, the rest are written out here. The components
 * pass an entry to the `p` of useLocale, which gives the text to show.
 */
import { localizedText } from '../../../base/languages';
import { WORDS } from '../../../content/texts/words';

/**
 * The position of a string decides its language: German, English, French, Arabic, Turkish,
 * Spanish. A swapped pair would still compile. The name of the destination is appended to `saved`
 * after a space, so its wording has to end where a name can follow.
 */
export const SAVE_PAGE_LABELS = {
  action: localizedText(
    'Seite als Element',
    'Save page as element',
    'Page en élément',
    'الصفحة كعنصر',
    'Sayfayı öğe yap',
    'Página como elemento',
  ),
  page: WORDS.page,
  title: WORDS.title,
  destination: localizedText('Ablegen in', 'Save to', 'Ranger dans', 'حفظ في', 'Şuraya koy', 'Guardar en'),
  more: localizedText(
    'Weitere Ziele',
    'More destinations',
    'Autres emplacements',
    'وجهات أخرى',
    'Diğer yerler',
    'Más destinos',
  ),
  close: WORDS.close,
  saved: localizedText('Gespeichert in', 'Saved in', 'Enregistré dans', 'حُفظ في', 'Kaydedildi:', 'Guardado en'),
  error: localizedText(
    'Speichern fehlgeschlagen. Erneut versuchen.',
    'Could not save. Try again.',
    'Échec de l’enregistrement. Réessaie.',
    'تعذّر الحفظ. حاول مرة أخرى.',
    'Kaydedilemedi. Yeniden dene.',
    'No se pudo guardar. Inténtalo de nuevo.',
  ),
  unavailable: localizedText(
    'Die Quelle dieser Seite ist nicht verfügbar.',
    'The source of this page is unavailable.',
    'La source de cette page n’est pas disponible.',
    'مصدر هذه الصفحة غير متاح.',
    'Bu sayfanın kaynağı kullanılamıyor.',
    'La fuente de esta página no está disponible.',
  ),
  openWork: localizedText(
    'Im Werk öffnen',
    'Open in original work',
    'Ouvrir dans l’œuvre',
    'افتح في العمل الأصلي',
    'Eserde aç',
    'Abrir en la obra',
  ),
  returnToPage: localizedText(
    'Zur gespeicherten Seite',
    'Return to saved page',
    'Retour à la page enregistrée',
    'العودة إلى الصفحة المحفوظة',
    'Kaydedilen sayfaya dön',
    'Volver a la página guardada',
  ),
} as const;
