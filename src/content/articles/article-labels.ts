import { type LocalizedText, localizedText } from '../../base/languages';

/** Headings and links in the articles of the atlas. */
export const ARTICLE_LABELS = {
  original: localizedText(
    'Originalseite öffnen',
    'Open original website',
    'Ouvrir la page d’origine',
    'افتح الصفحة الأصلية',
    'Özgün sayfayı aç',
    'Abrir la página original',
  ),
  notation: localizedText('Darstellung', 'Notation', 'Notation', 'التمثيل', 'Gösterim', 'Notación'),
  example: localizedText('Beispiel', 'Example', 'Exemple', 'مثال', 'Örnek', 'Ejemplo'),
  scope: localizedText('Geltungsbereich', 'Scope', 'Portée', 'نطاق الصلاحية', 'Geçerlilik alanı', 'Alcance'),
  question: localizedText(
    'Prüffrage',
    'Test question',
    'Question de contrôle',
    'سؤال للتحقق',
    'Sınama sorusu',
    'Pregunta de control',
  ),
  germanOriginal: localizedText(
    'Original auf Deutsch',
    'German original',
    'Original en allemand',
    'النص الأصلي بالألمانية',
    'Özgün metin Almanca',
    'Original en alemán',
  ),
  documentation: localizedText(
    'Dokumentation',
    'Documentation',
    'Documentation',
    'التوثيق',
    'Dokümantasyon',
    'Documentación',
  ),
} satisfies Record<string, LocalizedText>;
