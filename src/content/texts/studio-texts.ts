import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from './words';

/** Templates for new boards, in display order. */
export const BOARD_TEMPLATE_IDS = [
  'empty',
  'nested',
  'starter',
  'moodboard',
  'project',
  'story',
  'journey',
  'syntax',
] as const;

export type BoardTemplateId = (typeof BOARD_TEMPLATE_IDS)[number];

export const NOTE_COLORS = ['#f6df9d', '#b5d4c5', '#e7bccb'] as const;

/** "stop" ends a sound recording and keeps it. */
export const CAPTURE_DIALOG_TEXTS = {
  camera: localizedText('Kamera', 'Camera', 'Caméra', 'كاميرا', 'Kamera', 'Cámara'),
  microphone: localizedText('Mikrofon', 'Microphone', 'Microphone', 'ميكروفون', 'Mikrofon', 'Micrófono'),
  record: localizedText('Aufnehmen', 'Record', 'Enregistrer', 'تسجيل', 'Kaydet', 'Grabar'),
  stop: WORDS.save,
  cancel: WORDS.cancel,
  error: localizedText(
    'Aufnahme nicht verfügbar',
    'Capture unavailable',
    'Capture indisponible',
    'التسجيل غير متاح',
    'Kayıt kullanılamıyor',
    'Captura no disponible',
  ),
} satisfies Record<string, LocalizedText>;

export const TIME_PLAYBACK_TEXTS = {
  rhythm: localizedText('Takt', 'Rhythm', 'Rythme', 'الإيقاع', 'Ritim', 'Ritmo'),
  minute: localizedText('Minute', 'Minute', 'Minute', 'دقيقة', 'Dakika', 'Minuto'),
  hour: localizedText('Stunde', 'Hour', 'Heure', 'ساعة', 'Saat', 'Hora'),
  day: localizedText('Tag', 'Day', 'Jour', 'يوم', 'Gün', 'Día'),
  week: localizedText('Woche', 'Week', 'Semaine', 'أسبوع', 'Hafta', 'Semana'),
  month: localizedText('Monat', 'Month', 'Mois', 'شهر', 'Ay', 'Mes'),
  year: localizedText('Jahr', 'Year', 'Année', 'سنة', 'Yıl', 'Año'),
  play: localizedText(
    'Zeit laufen lassen',
    'Let time run',
    'Faire avancer le temps',
    'تشغيل الزمن',
    'Zamanı çalıştır',
    'Dejar correr el tiempo',
  ),
  pause: localizedText(
    'Zeit anhalten',
    'Pause time',
    'Arrêter le temps',
    'إيقاف الزمن',
    'Zamanı duraklat',
    'Pausar tiempo',
  ),
  tempo: localizedText(
    'Takte je Minute',
    'Spans per minute',
    'Périodes par minute',
    'فترات في الدقيقة',
    'Dakikadaki aralık',
    'Periodos por minuto',
  ),
  place: localizedText('Hier ablegen', 'Place here', 'Déposer ici', 'ضع هنا', 'Buraya yerleştir', 'Colocar aquí'),
  write: localizedText(
    'Schreiben oder suchen',
    'Write or search',
    'Écrire ou chercher',
    'اكتب أو ابحث',
    'Yaz veya ara',
    'Escribe o busca',
  ),
  optimize: localizedText('Optimieren', 'Adjust', 'Ajuster', 'تحسين', 'Düzenle', 'Ajustar'),
  model: localizedText(
    'Funktionsmodell',
    'Function model',
    'Modèle fonctionnel',
    'نموذج وظيفي',
    'İşlev modeli',
    'Modelo funcional',
  ),
} satisfies Record<string, LocalizedText>;

export const CARD_ACTION_TEXTS = {
  inside: localizedText('Innen', 'Inside', 'Intérieur', 'الداخل', 'İçeri', 'Interior'),
  edit: localizedText('Ändern', 'Edit', 'Modifier', 'تعديل', 'Değiştir', 'Cambiar'),
  note: localizedText('Notiz', 'Note', 'Note', 'ملاحظة', 'Not', 'Nota'),
  tools: localizedText('Werkzeuge', 'Tools', 'Outils', 'أدوات', 'Araçlar', 'Herramientas'),
  zoomIn: WORDS.zoomIn,
  zoomOut: WORDS.zoomOut,
  cancel: WORDS.cancel,
  enterHint: localizedText(
    'Doppeltippen öffnet die innere Ordnung. Umschalt und Eingabe mit Tastatur.',
    'Double tap to enter the inner order. Shift and Enter with a keyboard.',
    'Touche deux fois pour entrer. Majuscule et Entrée au clavier.',
    'انقر مرتين للدخول. Shift وEnter على لوحة المفاتيح.',
    'İç düzene girmek için iki kez dokun. Klavyede Shift ve Enter.',
    'Toca dos veces para entrar. Mayúsculas y Entrar con teclado.',
  ),
  undefinedMeaning: localizedText(
    'Noch keine Definition hinterlegt.',
    'No definition recorded yet.',
    'Aucune définition enregistrée.',
    'لم يُسجّل تعريف بعد.',
    'Henüz tanım kaydedilmedi.',
    'Aún no hay una definición registrada.',
  ),
  undefinedFunction: localizedText(
    'Noch keine Funktion hinterlegt.',
    'No function recorded yet.',
    'Aucune fonction enregistrée.',
    'لم تُسجّل وظيفة بعد.',
    'Henüz işlev kaydedilmedi.',
    'Aún no hay una función registrada.',
  ),
} satisfies Record<string, LocalizedText>;
