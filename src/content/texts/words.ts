import { type LocalizedText, localizedText, sameText } from '../../base/languages';
import type { IntakeOrder } from '../vocabulary/element-vocabulary';

/** Words that stand on controls and fields everywhere, so that they are the same everywhere. */
export const WORDS = {
  add: localizedText('Hinzufügen', 'Add', 'Ajouter', 'إضافة', 'Ekle', 'Añadir'),
  all: localizedText('Alle', 'All', 'Tous', 'الكل', 'Tümü', 'Todos'),
  back: localizedText('Zurück', 'Back', 'Retour', 'رجوع', 'Geri', 'Volver'),
  cancel: localizedText('Abbrechen', 'Cancel', 'Annuler', 'إلغاء', 'Vazgeç', 'Cancelar'),
  close: localizedText('Schließen', 'Close', 'Fermer', 'إغلاق', 'Kapat', 'Cerrar'),
  collect: localizedText('Sammeln', 'Collect', 'Collecter', 'جمع', 'Topla', 'Reunir'),
  connect: localizedText('Verbinden', 'Connect', 'Relier', 'ربط', 'Bağla', 'Conectar'),
  create: localizedText('Erstellen', 'Create', 'Créer', 'إنشاء', 'Oluştur', 'Crear'),
  date: localizedText('Datum', 'Date', 'Date', 'التاريخ', 'Tarih', 'Fecha'),
  /** On which one something takes place. */
  day: localizedText('Tag', 'Day', 'Jour', 'اليوم', 'Gün', 'Día'),
  done: localizedText('Fertig', 'Done', 'Terminé', 'تم', 'Bitti', 'Listo'),
  edit: localizedText('Bearbeiten', 'Edit', 'Modifier', 'تعديل', 'Düzenle', 'Editar'),
  failed: localizedText(
    'Das hat nicht geklappt. Versuche es noch einmal.',
    'That didn’t work. Please try again.',
    'Cela n’a pas fonctionné. Réessaie.',
    'لم ينجح ذلك. حاول مرة أخرى.',
    'Olmadı. Lütfen yeniden dene.',
    'No ha funcionado. Inténtalo de nuevo.',
  ),
  folder: localizedText('Ordner', 'Folder', 'Dossier', 'مجلد', 'Klasör', 'Carpeta'),
  loading: localizedText('Wird geladen …', 'Loading …', 'Chargement…', 'جارٍ التحميل…', 'Yükleniyor…', 'Cargando…'),
  locked: localizedText('Gesperrt', 'Locked', 'Verrouillé', 'مقفل', 'Kilitli', 'Bloqueado'),
  /** A sentence or an area of a page. */
  mark: localizedText('Markieren', 'Mark', 'Marquer', 'تحديد', 'İşaretle', 'Marcar'),
  /** Beside a field that has to be filled in. */
  missing: localizedText(
    'Das fehlt noch.',
    'This is still missing.',
    'C’est encore à remplir.',
    'هذا ما زال ناقصًا.',
    'Bu eksik.',
    'Falta esto.',
  ),
  move: localizedText('Verschieben', 'Move', 'Déplacer', 'نقل', 'Taşı', 'Mover'),
  name: localizedText('Name', 'Name', 'Nom', 'الاسم', 'Ad', 'Nombre'),
  next: localizedText('Weiter', 'Next', 'Suivant', 'التالي', 'İleri', 'Siguiente'),
  open: localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir'),
  openOriginal: localizedText(
    'Original öffnen',
    'Open original',
    'Ouvrir l’original',
    'فتح الأصل',
    'Özgününü aç',
    'Abrir el original',
  ),
  page: localizedText('Seite', 'Page', 'Page', 'صفحة', 'Sayfa', 'Página'),
  preview: localizedText('Vorschau', 'Preview', 'Aperçu', 'معاينة', 'Önizleme', 'Vista previa'),
  remove: localizedText('Entfernen', 'Remove', 'Retirer', 'إزالة', 'Kaldır', 'Quitar'),
  removed: localizedText('Entfernt', 'Removed', 'Retiré', 'أُزيل', 'Kaldırıldı', 'Quitado'),
  rename: localizedText('Umbenennen', 'Rename', 'Renommer', 'إعادة تسمية', 'Yeniden adlandır', 'Renombrar'),
  reset: localizedText('Zurücksetzen', 'Reset', 'Réinitialiser', 'إعادة ضبط', 'Sıfırla', 'Restablecer'),
  retry: localizedText('Erneut versuchen', 'Try again', 'Réessayer', 'حاول مرة أخرى', 'Yeniden dene', 'Reintentar'),
  save: localizedText('Speichern', 'Save', 'Enregistrer', 'حفظ', 'Kaydet', 'Guardar'),
  search: localizedText('Suchen', 'Search', 'Chercher', 'بحث', 'Ara', 'Buscar'),
  share: localizedText('Teilen', 'Share', 'Partager', 'مشاركة', 'Paylaş', 'Compartir'),
  show: localizedText('Zeigen', 'Show', 'Montrer', 'إظهار', 'Göster', 'Mostrar'),
  text: localizedText('Text', 'Text', 'Texte', 'نص', 'Metin', 'Texto'),
  /** What a person adds to a word or concept, whose text is that of its definition. */
  ownWords: localizedText(
    'In eigenen Worten',
    'In your own words',
    'Avec tes mots',
    'بكلماتك',
    'Kendi sözlerinle',
    'Con tus palabras',
  ),
  time: localizedText('Uhrzeit', 'Time', 'Heure', 'الوقت', 'Saat', 'Hora'),
  title: localizedText('Titel', 'Title', 'Titre', 'العنوان', 'Başlık', 'Título'),
  undo: localizedText('Rückgängig', 'Undo', 'Annuler', 'تراجع', 'Geri al', 'Deshacer'),
  unlock: localizedText('Entsperren', 'Unlock', 'Déverrouiller', 'فتح القفل', 'Kilidi aç', 'Desbloquear'),
  untitled: localizedText('Ohne Titel', 'Untitled', 'Sans titre', 'بلا عنوان', 'Adsız', 'Sin título'),
  zoomIn: localizedText('Vergrößern', 'Zoom in', 'Agrandir', 'تكبير', 'Yakınlaştır', 'Acercar'),
  zoomOut: localizedText('Verkleinern', 'Zoom out', 'Réduire', 'تصغير', 'Uzaklaştır', 'Alejar'),
} satisfies Record<string, LocalizedText>;

/** What people bring in, as lists, filters and folders call it. */
export const INTAKE_NAMES = {
  documents: localizedText('Dokumente', 'Documents', 'Documents', 'مستندات', 'Belgeler', 'Documentos'),
  media: localizedText('Medien', 'Media', 'Médias', 'وسائط', 'Medya', 'Medios'),
  sources: localizedText('Quellen', 'Sources', 'Sources', 'مصادر', 'Kaynaklar', 'Fuentes'),
  social: sameText('Social'),
} satisfies Record<IntakeOrder, LocalizedText>;
