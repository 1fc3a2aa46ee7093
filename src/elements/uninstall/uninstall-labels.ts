import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';

/** Texts of the dialog that removes an element from the collection. */
export const UNINSTALL_LABELS = {
  remove: WORDS.remove,
  unlist: localizedText(
    'Aus der Liste nehmen',
    'Take off the list',
    'Retirer de la liste',
    'إخراج من القائمة',
    'Listeden çıkar',
    'Quitar de la lista',
  ),
  confirm: localizedText(
    'Das Element geht mit allem, was es mitgebracht hat. Was du selbst gemacht hast, bleibt.',
    'The element goes with everything it brought along. What you made yourself stays.',
    'L’élément part avec tout ce qu’il a apporté. Ce que tu as fait toi-même reste.',
    'يُزال العنصر مع كل ما جاء به. ما صنعته بنفسك يبقى.',
    'Öğe, getirdiği her şeyle birlikte gider. Kendi yaptıkların kalır.',
    'El elemento se va con todo lo que trajo. Lo que hiciste tú se queda.',
  ),
  unlistConfirm: localizedText(
    'Das Element steht dann nicht mehr unter deinen Elementen. Gelöscht wird nichts: Unter „Mehr“ › „Archiv“ holst du es zurück.',
    'The element will no longer be among your elements. Nothing is deleted: you get it back from “More” › “Archive”.',
    'L’élément ne sera plus parmi tes éléments. Rien n’est supprimé : tu le récupères sous « Plus » › « Archives ».',
    'لن يظهر العنصر بعد ذلك بين عناصرك. لن يُحذف شيء: يمكنك استعادته من «المزيد» › «الأرشيف».',
    'Öğe artık öğelerinin arasında görünmez. Hiçbir şey silinmez: Onu “Daha fazla” › “Arşiv” altından geri getirirsin.',
    'El elemento ya no estará entre tus elementos. No se borra nada: lo recuperas en «Más» › «Archivados».',
  ),
  keep: localizedText(
    'Diese Dateien behalten',
    'Keep these files',
    'Garder ces fichiers',
    'الاحتفاظ بهذه الملفات',
    'Bu dosyaları sakla',
    'Conservar estos archivos',
  ),
  failure: localizedText(
    'Das Element hat sich inzwischen geändert. Schließe das Fenster und versuche es noch einmal.',
    'The element has changed in the meantime. Close this window and try again.',
    'L’élément a changé entre-temps. Ferme cette fenêtre et réessaie.',
    'تغيّر العنصر في هذه الأثناء. أغلق هذه النافذة وحاول مرة أخرى.',
    'Öğe bu arada değişti. Bu pencereyi kapatıp yeniden dene.',
    'El elemento ha cambiado mientras tanto. Cierra esta ventana e inténtalo de nuevo.',
  ),
  cancel: WORDS.cancel,
  removed: WORDS.removed,
  unlisted: localizedText(
    'Aus der Liste genommen',
    'Taken off the list',
    'Retiré de la liste',
    'أُخرج من القائمة',
    'Listeden çıkarıldı',
    'Quitado de la lista',
  ),
} satisfies Record<string, LocalizedText>;
