import { isPlainObject } from '../../base/json';
import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { WORDS } from '../../content/texts/words';

const RESULT = localizedText('Ergebnis', 'Output', 'Résultat', 'نتيجة', 'Sonuç', 'Resultado');

/** Texts for function blocks; many keys are codes that a block reports. */
export const FUNCTION_TILE_TEXTS = {
  'capture-unavailable': localizedText(
    'Aufnahme auf diesem Gerät nicht verfügbar',
    'Capture unavailable on this device',
    'Capture indisponible sur cet appareil',
    'التسجيل غير متاح على هذا الجهاز',
    'Bu cihazda kayıt kullanılamıyor',
    'Captura no disponible en este dispositivo',
  ),
  'capture-permission': localizedText(
    'Aufnahme wurde nicht freigegeben',
    'Capture permission was not granted',
    'Autorisation de capture non accordée',
    'لم يُمنح إذن التسجيل',
    'Kayıt izni verilmedi',
    'No se concedió permiso de captura',
  ),
  'reminder-android': localizedText(
    'Benachrichtigungen benötigen die Android-App',
    'Notifications require the Android app',
    'Les notifications nécessitent l’application Android',
    'الإشعارات تتطلب تطبيق أندرويد',
    'Bildirimler Android uygulamasını gerektirir',
    'Las notificaciones requieren la app de Android',
  ),
  run: localizedText('Ausführen', 'Run', 'Exécuter', 'تشغيل', 'Çalıştır', 'Ejecutar'),
  start: localizedText('Start', 'Start', 'Démarrer', 'بدء', 'Başlat', 'Iniciar'),
  pause: localizedText('Pause', 'Pause', 'Pause', 'إيقاف مؤقت', 'Duraklat', 'Pausa'),
  reset: WORDS.reset,
  output: RESULT,
  empty: localizedText(
    'Noch kein Ergebnis',
    'No result yet',
    'Aucun résultat',
    'لا توجد نتيجة بعد',
    'Henüz sonuç yok',
    'Sin resultado',
  ),
  outOfDate: localizedText(
    'Nicht mehr aktuell',
    'Out of date',
    'Plus à jour',
    'لم يعد محدّثًا',
    'Artık güncel değil',
    'Ya no está al día',
  ),
  wholeProject: localizedText(
    'Das ganze Projekt, mit allen Notizen, Terminen und Dateien',
    'The whole project, with all notes, dates and files',
    'Le projet entier, avec toutes les notes, les dates et les fichiers',
    'المشروع كاملًا، بكل ملاحظاته ومواعيده وملفاته',
    'Bütün proje, tüm notları, tarihleri ve dosyalarıyla',
    'El proyecto entero, con todas las notas, las fechas y los archivos',
  ),
  step: localizedText('Schritt', 'Step', 'Étape', 'الخطوة', 'Adım', 'Paso'),
  /** The port that all blocks have. */
  out: RESULT,
  error: localizedText(
    'Eingaben prüfen',
    'Check inputs',
    'Vérifier les entrées',
    'تحقق من المدخلات',
    'Girdileri kontrol et',
    'Revisar entradas',
  ),
  /** In an empty field for a number, which is as short as half a phone. */
  linked: localizedText('Verbindung', 'Connection', 'Liaison', 'التوصيل', 'Bağlantı', 'Conexión'),
  link: localizedText(
    'Eingang über Verbindung',
    'Input through a connection',
    'Entrée par une relation',
    'إدخال عبر علاقة',
    'Bağlantı üzerinden girdi',
    'Entrada mediante conexión',
  ),
  local: localizedText('Lokale Datei', 'Local file', 'Fichier local', 'ملف محلي', 'Yerel dosya', 'Archivo local'),
  reported: localizedText('Eingegeben', 'Entered', 'Saisi', 'مُدخل', 'Girilen', 'Introducido'),
  snapshot: localizedText(
    'App-Zustand',
    'App state',
    'État de l’application',
    'حالة التطبيق',
    'Uygulama durumu',
    'Estado de la app',
  ),
  computed: localizedText('Berechnet', 'Computed', 'Calculé', 'محسوب', 'Hesaplanan', 'Calculado'),
  simulation: localizedText(
    'Modellrechnung',
    'Model calculation',
    'Calcul de modèle',
    'حساب نموذجي',
    'Model hesabı',
    'Cálculo de modelo',
  ),
  port: localizedText('Ausgang', 'Output port', 'Sortie', 'مخرج', 'Çıkış', 'Salida'),
  yes: localizedText('Ja', 'Yes', 'Oui', 'نعم', 'Evet', 'Sí'),
  no: localizedText('Nein', 'No', 'Non', 'لا', 'Hayır', 'No'),
  // How a value is compared
  '>=': localizedText('mindestens', 'at least', 'au moins', 'على الأقل', 'en az', 'al menos'),
  '>': localizedText('mehr als', 'more than', 'plus de', 'أكثر من', 'daha çok', 'más de'),
  '<=': localizedText('höchstens', 'at most', 'au plus', 'على الأكثر', 'en çok', 'como máximo'),
  '<': localizedText('weniger als', 'less than', 'moins de', 'أقل من', 'daha az', 'menos de'),
  '==': localizedText('gleich', 'equal to', 'égal à', 'يساوي', 'eşit', 'igual a'),
  '!=': localizedText('nicht gleich', 'not equal to', 'différent de', 'لا يساوي', 'eşit değil', 'distinto de'),
  contains: localizedText('enthält', 'contains', 'contient', 'يحتوي على', 'içerir', 'contiene'),
  minute: localizedText('Minute', 'Minute', 'Minute', 'دقيقة', 'Dakika', 'Minuto'),
  hour: localizedText('Stunde', 'Hour', 'Heure', 'ساعة', 'Saat', 'Hora'),
  day: localizedText('Tag', 'Day', 'Jour', 'يوم', 'Gün', 'Día'),
  week: localizedText('Woche', 'Week', 'Semaine', 'أسبوع', 'Hafta', 'Semana'),
  text: WORDS.text,
  number: localizedText('Zahl', 'Number', 'Nombre', 'عدد', 'Sayı', 'Número'),
  upper: localizedText('Großschrift', 'Uppercase', 'Majuscules', 'أحرف كبيرة', 'Büyük harf', 'Mayúsculas'),
  lower: localizedText('Kleinschrift', 'Lowercase', 'Minuscules', 'أحرف صغيرة', 'Küçük harf', 'Minúsculas'),
  sum: localizedText('Summe', 'Sum', 'Somme', 'مجموع', 'Toplam', 'Suma'),
  field: localizedText('Feld lesen', 'Read field', 'Lire le champ', 'قراءة الحقل', 'Alanı oku', 'Leer campo'),
  'time-required': localizedText(
    'Zeitpunkt festlegen',
    'Set a time',
    'Choisir une date',
    'حدد موعدًا',
    'Zaman belirle',
    'Definir fecha',
  ),
  'value-required': localizedText(
    'Zahlenwert ergänzen',
    'Add a number',
    'Ajouter un nombre',
    'أضف عددًا',
    'Sayı ekle',
    'Añadir número',
  ),
  'input-required': localizedText(
    'Eingang verbinden',
    'Connect an input',
    'Relier une entrée',
    'اربط مدخلًا',
    'Girdi bağla',
    'Conectar entrada',
  ),
  'input-waiting': localizedText(
    'Wartet auf den Eingang',
    'Waiting for input',
    'En attente d’entrée',
    'بانتظار المدخل',
    'Girdi bekleniyor',
    'Esperando entrada',
  ),
  'two-inputs': localizedText(
    'Zwei Eingänge verbinden',
    'Connect two inputs',
    'Relier deux entrées',
    'اربط مدخلين',
    'İki girdi bağla',
    'Conectar dos entradas',
  ),
  'cycle-needs-feedback': localizedText(
    'Kreis braucht Rückkopplung',
    'Cycle needs feedback',
    'Le cycle nécessite une rétroaction',
    'الدورة تحتاج تغذية راجعة',
    'Döngü için geri bildirim gerekli',
    'El ciclo necesita retroalimentación',
  ),
  'reminder-opt-in': localizedText(
    'Erinnerung zuerst aktivieren',
    'Enable the reminder first',
    'Activer d’abord le rappel',
    'فعّل التذكير أولًا',
    'Önce hatırlatmayı etkinleştir',
    'Activar primero el recordatorio',
  ),
  'file-limit': localizedText(
    'Datei: höchstens 10.000 Zeichen',
    'File: up to 10,000 characters',
    'Fichier : 10 000 caractères maximum',
    'الملف: حتى 10,000 حرف',
    'Dosya: en fazla 10.000 karakter',
    'Archivo: máximo 10.000 caracteres',
  ),
  // Errors of the page's tasks for a block
  'export-cancelled': localizedText(
    'Nicht exportiert',
    'Not exported',
    'Non exporté',
    'لم يتم التصدير',
    'Dışa aktarılmadı',
    'No exportado',
  ),
  'share-unavailable': localizedText(
    'Teilen ist hier nicht möglich',
    'Sharing isn’t possible here',
    'Partage impossible ici',
    'المشاركة غير ممكنة هنا',
    'Burada paylaşılamıyor',
    'Aquí no se puede compartir',
  ),
  'share-timeout': localizedText(
    'Niemand hat die Datei angenommen',
    'Nobody accepted the file',
    'Le fichier n’a pas été pris en charge',
    'لم يستلم أحد الملف',
    'Dosyayı alan olmadı',
    'Nadie aceptó el archivo',
  ),
  permission: localizedText(
    'Benachrichtigungen sind nicht erlaubt',
    'Notifications aren’t allowed',
    'Notifications non autorisées',
    'الإشعارات غير مسموح بها',
    'Bildirimlere izin verilmiyor',
    'Las notificaciones no están permitidas',
  ),
  'reminder-failed': localizedText(
    'Die Erinnerung wurde nicht gestellt',
    'The reminder wasn’t set',
    'Le rappel n’a pas été programmé',
    'لم يُضبط التذكير',
    'Hatırlatma kurulamadı',
    'No se programó el recordatorio',
  ),
} satisfies Record<string, LocalizedText>;

/** The message for a block's error. */
export const blockErrorText = (code: string): LocalizedText =>
  ownValue(FUNCTION_TILE_TEXTS, code) ?? FUNCTION_TILE_TEXTS.error;

/** What the page has done for a block, by the action in the block's result. */
const DONE: Readonly<Record<string, LocalizedText>> = {
  share: localizedText('Weitergegeben.', 'Shared.', 'Partagé.', 'تمت المشاركة.', 'Paylaşıldı.', 'Compartido.'),
  export: localizedText(
    'Als Datei gespeichert.',
    'Saved as a file.',
    'Enregistré dans un fichier.',
    'حُفظ في ملف.',
    'Dosya olarak kaydedildi.',
    'Guardado como archivo.',
  ),
  camera: localizedText(
    'Foto aufgenommen.',
    'Photo taken.',
    'Photo prise.',
    'التُقطت الصورة.',
    'Fotoğraf çekildi.',
    'Foto tomada.',
  ),
  microphone: localizedText(
    'Ton aufgenommen.',
    'Sound recorded.',
    'Son enregistré.',
    'سُجّل الصوت.',
    'Ses kaydedildi.',
    'Sonido grabado.',
  ),
};

const COPIED = localizedText(
  'In die Zwischenablage kopiert.',
  'Copied to the clipboard.',
  'Copié dans le presse-papiers.',
  'نُسخ إلى الحافظة.',
  'Panoya kopyalandı.',
  'Copiado al portapapeles.',
);

/** What the page has done for a block, or undefined if the result is data. */
export function outcomeText(result: unknown): LocalizedText | undefined {
  if (!isPlainObject(result)) return undefined;
  return result.method === 'clipboard' ? COPIED : ownValue(DONE, String(result.action));
}
