import { type LocalizedText, localizedText, sameText } from '../../base/languages';
import type { BLOCK_MOTIFS } from '../../content/looks/motif-names';
import { WORDS } from '../../content/texts/words';
import { RECORDING_WORDS } from '../board/captured-title';
import { translateUsualNames } from '../board/shown-title';

/** In display order. */
export const BLOCK_TITLES = {
  done: localizedText('Erledigen', 'Complete', 'Terminer', 'إنجاز', 'Tamamla', 'Completar'),
  appointment: localizedText('Termin', 'Appointment', 'Rendez-vous', 'موعد', 'Randevu', 'Cita'),
  reminder: localizedText('Erinnerung', 'Reminder', 'Rappel', 'تذكير', 'Hatırlatma', 'Recordatorio'),
  timer: localizedText('Timer', 'Timer', 'Minuteur', 'مؤقت', 'Zamanlayıcı', 'Temporizador'),
  repeat: localizedText('Wiederholen', 'Repeat', 'Répéter', 'تكرار', 'Tekrarla', 'Repetir'),
  goal: localizedText('Ziel', 'Goal', 'Objectif', 'هدف', 'Hedef', 'Meta'),
  sequence: localizedText('Reihenfolge', 'Sequence', 'Séquence', 'تسلسل', 'Sıralama', 'Secuencia'),
  priority: localizedText('Priorität', 'Priority', 'Priorité', 'أولوية', 'Öncelik', 'Prioridad'),
  connect: WORDS.connect,
  compare: localizedText('Vergleichen', 'Compare', 'Comparer', 'مقارنة', 'Karşılaştır', 'Comparar'),
  observe: localizedText('Beobachten', 'Observe', 'Observer', 'ملاحظة', 'Gözlemle', 'Observar'),
  history: localizedText('Verlauf', 'History', 'Historique', 'سجل', 'Geçmiş', 'Historial'),
  measure: localizedText('Messen', 'Measure', 'Mesurer', 'قياس', 'Ölç', 'Medir'),
  calculate: localizedText('Berechnen', 'Calculate', 'Calculer', 'حساب', 'Hesapla', 'Calcular'),
  check: localizedText('Prüfen', 'Check', 'Vérifier', 'تحقق', 'Kontrol et', 'Comprobar'),
  condition: localizedText('Bedingung', 'Condition', 'Condition', 'شرط', 'Koşul', 'Condición'),
  simulate: localizedText('Simulieren', 'Simulate', 'Simuler', 'محاكاة', 'Simüle et', 'Simular'),
  trigger: localizedText('Auslöser', 'Trigger', 'Déclencheur', 'مشغل', 'Tetikleyici', 'Disparador'),
  filter: localizedText('Filter', 'Filter', 'Filtre', 'مرشح', 'Filtre', 'Filtro'),
  branch: localizedText('Verzweigen', 'Branch', 'Bifurquer', 'تفرع', 'Dallandır', 'Bifurcar'),
  merge: localizedText('Zusammenführen', 'Merge', 'Fusionner', 'دمج', 'Birleştir', 'Combinar'),
  transform: localizedText('Umwandeln', 'Transform', 'Transformer', 'تحويل', 'Dönüştür', 'Transformar'),
  dependency: localizedText('Abhängigkeit', 'Dependency', 'Dépendance', 'اعتماد', 'Bağımlılık', 'Dependencia'),
  feedback: localizedText(
    'Rückkopplung',
    'Feedback',
    'Rétroaction',
    'تغذية راجعة',
    'Geri bildirim',
    'Retroalimentación',
  ),
  import: localizedText('Import', 'Import', 'Importer', 'استيراد', 'İçe aktar', 'Importar'),
  'data-source': localizedText(
    'Datenquelle',
    'Data source',
    'Source de données',
    'مصدر بيانات',
    'Veri kaynağı',
    'Fuente de datos',
  ),
  recognize: localizedText(
    'Erkennen',
    'Read content',
    'Lire le contenu',
    'قراءة المحتوى',
    'İçeriği oku',
    'Leer contenido',
  ),
  camera: localizedText('Kamera', 'Camera', 'Caméra', 'كاميرا', 'Kamera', 'Cámara'),
  microphone: localizedText('Mikrofon', 'Microphone', 'Microphone', 'ميكروفون', 'Mikrofon', 'Micrófono'),
  export: localizedText('Export', 'Export', 'Exporter', 'تصدير', 'Dışa aktar', 'Exportar'),
  share: WORDS.share,
} satisfies Record<keyof typeof BLOCK_MOTIFS, LocalizedText>;

translateUsualNames(Object.values(BLOCK_TITLES));

export type BuiltInBlockId = keyof typeof BLOCK_TITLES;

export const FIELD_LABELS = {
  value: localizedText('Wert', 'Value', 'Valeur', 'قيمة', 'Değer', 'Valor'),
  target: localizedText('Zielwert', 'Target', 'Cible', 'القيمة المستهدفة', 'Hedef', 'Objetivo'),
  unit: localizedText('Einheit', 'Unit', 'Unité', 'وحدة', 'Birim', 'Unidad'),
  rule: localizedText('Regel', 'Rule', 'Règle', 'قاعدة', 'Kural', 'Regla'),
  text: WORDS.text,
  interval: localizedText('Abstand', 'Interval', 'Intervalle', 'فاصل', 'Aralık', 'Intervalo'),
  steps: localizedText('Schritte', 'Steps', 'Étapes', 'خطوات', 'Adımlar', 'Pasos'),
  formula: localizedText('Formel', 'Formula', 'Formule', 'صيغة', 'Formül', 'Fórmula'),
  initialValue: localizedText(
    'Startwert',
    'Initial value',
    'Valeur initiale',
    'القيمة الأولية',
    'İlk değer',
    'Valor inicial',
  ),
  changePerStep: localizedText(
    'Änderung pro Schritt',
    'Change per step',
    'Variation par étape',
    'التغير لكل خطوة',
    'Adım başına değişim',
    'Cambio por paso',
  ),
  field: localizedText('Feld', 'Field', 'Champ', 'حقل', 'Alan', 'Campo'),
  file: localizedText(
    'Datei · JSON / CSV',
    'File · JSON / CSV',
    'Fichier · JSON / CSV',
    'ملف · JSON / CSV',
    'Dosya · JSON / CSV',
    'Archivo · JSON / CSV',
  ),
  format: localizedText('Format', 'Format', 'Format', 'صيغة', 'Biçim', 'Formato'),
  x: sameText('x'),
  y: sameText('y'),
};

/** What people call the blocks, in all languages, for searching them. */
export const SEARCH_WORDS: { readonly [id in BuiltInBlockId]?: readonly string[] } = {
  goal: ['Fortschritt', 'Progress', 'Progrès', 'التقدم', 'İlerleme', 'Progreso', 'Sparen'],
  done: ['Abhaken', 'Aufgabe', 'Task'],
  microphone: RECORDING_WORDS,
  timer: [
    'Stoppuhr',
    'Countdown',
    'Wecker',
    'Dauer',
    'Stopwatch',
    'Chronomètre',
    'ساعة إيقاف',
    'Kronometre',
    'Cronómetro',
  ],
  measure: [
    'Messwert',
    'Zahl',
    'Betrag',
    'Preis',
    'Menge',
    'Number',
    'Price',
    'Nombre',
    'Prix',
    'عدد',
    'سعر',
    'Sayı',
    'Fiyat',
    'Número',
    'Precio',
  ],
  calculate: [
    ...['Rechnen', 'Rechner', 'Taschenrechner', 'Formel', 'Rechnung', 'Rabatt', 'Prozent', 'Calculator', 'Formula'],
    ...['Summe', 'Addieren', 'Plus', 'Malnehmen', 'Multiplizieren', 'Sum', 'Somme', 'مجموع', 'Toplam', 'Suma'],
    ...['Calculatrice', 'Formule', 'آلة حاسبة', 'صيغة', 'Hesap makinesi', 'Formül', 'Calculadora', 'Fórmula'],
  ],
  observe: ['Beobachtung'],
  check: ['Grenze', 'Limit'],
  branch: ['Wenn dann', 'Falls', 'Entscheidung', 'If then', 'Si', 'إذا', 'Eğer'],
  simulate: ['Vorhersage', 'Prognose', 'Forecast', 'Prévision', 'توقع', 'Tahmin', 'Pronóstico'],
};
