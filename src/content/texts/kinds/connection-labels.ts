import { type LocalizedText, localizedText } from '../../../base/languages';
import { WORDS } from '../words';

/** Labels for effects between elements. */
export const CONNECTION_LABELS = {
  balancePoint: localizedText(
    'Was im Gleichgewicht wäre',
    'What would be in balance',
    'Ce qui serait équilibré',
    'ما يحقق التوازن',
    'Dengede olan durum',
    'Qué estaría en equilibrio',
  ),
  compare: localizedText('Messen', 'Measure', 'Mesurer', 'القياس', 'Ölç', 'Medir'),
  conditions: localizedText('Bedingungen', 'Conditions', 'Conditions', 'الشروط', 'Koşullar', 'Condiciones'),
  connect: WORDS.connect,
  current: localizedText('Jetzt', 'Now', 'Actuel', 'الآن', 'Şimdi', 'Ahora'),
  effect: localizedText('Wirkung', 'Effect', 'Effet', 'التأثير', 'Etki', 'Efecto'),
  factors: localizedText('Richtung', 'Direction', 'Sens', 'الاتجاه', 'Yön', 'Dirección'),
  from: localizedText('Ausgang', 'Output', 'Sortie', 'المخرج', 'Çıkış', 'Salida'),
  limits: localizedText('Begrenzt', 'Limits', 'Limite', 'يحدّ', 'Sınırlar', 'Limita'),
  mutual: localizedText('Wechselseitig', 'Mutual', 'Réciproque', 'متبادل', 'Karşılıklı', 'Mutuo'),
  period: localizedText('Zeitraum', 'Period', 'Période', 'الفترة', 'Süre', 'Periodo'),
  referenceHelp: localizedText(
    'Trag ein, wo es steht, wo es hin soll und welcher Unterschied viel wäre.',
    'Enter where it stands, where it should be, and what difference would be a lot.',
    'Indique où tu en es, où tu veux arriver et quel écart serait important.',
    'أدخل الوضع الحالي والهدف والفرق الذي تعدّه كبيرًا.',
    'Şu anki değeri, hedefi ve hangi farkın büyük sayılacağını gir.',
    'Indica dónde está, dónde debería estar y qué diferencia sería mucha.',
  ),
  relation: localizedText('Verbindung', 'Connection', 'Lien', 'الرابط', 'Bağlantı', 'Conexión'),
  review: localizedText('Prüfen', 'Needs a look', 'À revoir', 'يحتاج مراجعة', 'Gözden geçir', 'Por revisar'),
  scale: localizedText('Viel wäre', 'A lot is', 'Écart important', 'الفرق الكبير', 'Büyük fark', 'Mucho sería'),
  shift: localizedText('Verschoben', 'Shifting', 'Décalé', 'انزياح', 'Kayıyor', 'Desviado'),
  source: localizedText('Quelle', 'Source', 'Source', 'المصدر', 'Kaynak', 'Fuente'),
  strength: localizedText('Stärke', 'Strength', 'Force', 'القوة', 'Güç', 'Fuerza'),
  supports: localizedText('Unterstützt', 'Supports', 'Soutient', 'يدعم', 'Destekler', 'Apoya'),
  target: localizedText('Ziel', 'Target', 'Objectif', 'الهدف', 'Hedef', 'Objetivo'),
  tiles: localizedText('Kacheln', 'Tiles', 'Tuiles', 'البلاطات', 'Kutucuklar', 'Fichas'),
  unmeasured: localizedText('Nicht gemessen', 'Not measured', 'Non mesuré', 'غير مقيس', 'Ölçülmedi', 'Sin medir'),
  within: localizedText('Im Rahmen', 'On course', 'Dans la norme', 'ضمن الحدود', 'Yolunda', 'Dentro de lo previsto'),
} satisfies Record<string, LocalizedText>;
