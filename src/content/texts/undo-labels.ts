import { localizedText } from '../../base/languages';

export const UNDO_LABELS = {
  /** What has happened by undo or redo. */
  gone: localizedText(
    'Wieder entfernt: {name}',
    'Removed again: {name}',
    'De nouveau retiré : {name}',
    'أُزيل من جديد: {name}',
    'Yeniden kaldırıldı: {name}',
    'Quitado de nuevo: {name}',
  ),
  back: localizedText(
    'Wieder da: {name}',
    'Back again: {name}',
    'De retour : {name}',
    'عاد: {name}',
    'Geri geldi: {name}',
    'De vuelta: {name}',
  ),
  asBefore: localizedText(
    'Wieder wie vorher: {name}',
    'As it was before: {name}',
    'Comme avant : {name}',
    'عاد كما كان: {name}',
    'Eskisi gibi: {name}',
    'Como antes: {name}',
  ),
  changedAgain: localizedText(
    'Wieder geändert: {name}',
    'Changed again: {name}',
    'De nouveau modifié : {name}',
    'تغيّر من جديد: {name}',
    'Yeniden değiştirildi: {name}',
    'Cambiado de nuevo: {name}',
  ),
  undone: localizedText(
    'Die letzte Änderung ist zurückgenommen.',
    'The last change was undone.',
    'La dernière modification est annulée.',
    'تم التراجع عن آخر تغيير.',
    'Son değişiklik geri alındı.',
    'Se ha deshecho el último cambio.',
  ),
  redone: localizedText(
    'Die Änderung ist wieder da.',
    'The change is back.',
    'La modification est rétablie.',
    'عاد التغيير.',
    'Değişiklik geri geldi.',
    'El cambio ha vuelto.',
  ),
  redo: localizedText('Wiederholen', 'Redo', 'Rétablir', 'إعادة', 'Yinele', 'Rehacer'),
};
