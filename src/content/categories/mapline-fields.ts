/*
 * Builds the table of mapline fields, each with its key, type and translated label. The labels are
 * written here, while the types come from a separate table and are joined to them by key when the
 * module loads. One field, 'stage', also gets a fixed list of options. Because the join runs at
 * load, the stages and the labels must both stand above it.
 */
import { type LocalizedText, localizedText } from '../../base/languages';
import { MAPLINE_FIELD_TYPES, type MaplineField, type MaplineFieldType } from './mapline-names';

interface MaplineFieldDefinition {
  key: string;
  type: MaplineFieldType;
  label: LocalizedText;
  /**
   * Present for 'stage' only. Other definitions lack the property altogether, so readers must
   * allow for undefined.
   */
  options?: readonly MaplineOption[];
}

interface MaplineOption {
  /**
   * The same in each language, such as 'repair', while the label changes with the locale. Compare
   * this, not the label.
   */
  value: string;
  label: LocalizedText;
}

/** The stages of an object that someone owns. */
export const INVENTORY_STAGES: readonly MaplineOption[] = [
  {
    value: 'acquired',
    label: localizedText('Angeschafft', 'Acquired', 'Acquis', 'تم اقتناؤه', 'Edinildi', 'Adquirido'),
  },
  { value: 'use', label: localizedText('In Nutzung', 'In use', 'En usage', 'قيد الاستخدام', 'Kullanımda', 'En uso') },
  { value: 'care', label: localizedText('Pflege', 'Care', 'Entretien', 'عناية', 'Bakım', 'Mantenimiento') },
  { value: 'repair', label: localizedText('Reparatur', 'Repair', 'Réparation', 'إصلاح', 'Onarım', 'Reparación') },
  {
    value: 'transfer',
    label: localizedText('Weitergabe', 'Transfer', 'Transmission', 'نقل', 'Devir', 'Transferencia'),
  },
  {
    value: 'recycle',
    label: localizedText('Verwertung', 'Recycling', 'Recyclage', 'إعادة تدوير', 'Geri dönüşüm', 'Reciclaje'),
  },
];

/**
 * The key decides about options, not the type: whoever passes 'stage' gets the six inventory
 * stages, whatever type and label come with it. For 'album' the result has just key, type and
 * label.
 */
export function maplineField(key: string, type: MaplineFieldType, label: LocalizedText): MaplineFieldDefinition {
  const definition = { key, type, label };
  // The definition refers to the shared list of stages and does not copy it, so a change to
  // INVENTORY_STAGES shows up in each 'stage' field.
  return key === 'stage' ? { ...definition, options: INVENTORY_STAGES } : definition;
}

/**
 * The Record type demands a label for each MaplineField and rejects unknown keys, so a new field
 * does not compile until it is named here. The order of these entries is also the order in which
 * MAPLINE_FIELDS lists its keys. Translations go by position: German, English, French, Arabic,
 * Turkish, Spanish.
 */
const LABELS: Readonly<Record<MaplineField, LocalizedText>> = {
  contact: localizedText('Kontakt', 'Contact', 'Contact', 'جهة الاتصال', 'İletişim', 'Contacto'),
  platform: localizedText('Plattform', 'Platform', 'Plateforme', 'المنصة', 'Platform', 'Plataforma'),
  provider: localizedText('Anbieter', 'Provider', 'Fournisseur', 'المزوّد', 'Sağlayıcı', 'Proveedor'),
  context: localizedText('Zusammenhang', 'Context', 'Contexte', 'السياق', 'Bağlam', 'Contexto'),
  endDate: localizedText('Enddatum', 'End date', 'Date de fin', 'تاريخ الانتهاء', 'Bitiş tarihi', 'Fecha de fin'),
  endTime: localizedText('Endzeit', 'End time', 'Heure de fin', 'وقت الانتهاء', 'Bitiş saati', 'Hora de fin'),
  timeZone: localizedText('Zeitzone', 'Time zone', 'Fuseau horaire', 'المنطقة الزمنية', 'Saat dilimi', 'Zona horaria'),
  duration: localizedText('Dauer', 'Duration', 'Durée', 'المدة', 'Süre', 'Duración'),
  location: localizedText('Ort', 'Location', 'Lieu', 'الموقع', 'Konum', 'Lugar'),
  goal: localizedText('Ziel', 'Goal', 'Objectif', 'الهدف', 'Hedef', 'Objetivo'),
  passage: localizedText('Textstelle', 'Passage', 'Passage', 'المقطع', 'Metin parçası', 'Pasaje'),
  priceAt: localizedText(
    'Preisstand',
    'Price as of',
    'Prix constaté le',
    'تاريخ السعر',
    'Fiyat tarihi',
    'Precio a fecha de',
  ),
  budgetLimit: localizedText(
    'Budgetgrenze',
    'Budget limit',
    'Plafond du budget',
    'حد الميزانية',
    'Bütçe sınırı',
    'Límite del presupuesto',
  ),
  periodStart: localizedText(
    'Beginn des Zeitraums',
    'Start of period',
    'Début de la période',
    'بداية الفترة',
    'Dönem başlangıcı',
    'Inicio del periodo',
  ),
  periodEnd: localizedText(
    'Ende des Zeitraums',
    'End of period',
    'Fin de la période',
    'نهاية الفترة',
    'Dönem sonu',
    'Fin del periodo',
  ),
  observation: localizedText('Beobachtung', 'Observation', 'Observation', 'الملاحظة', 'Gözlem', 'Observación'),
  author: localizedText('Urheber', 'Author', 'Auteur', 'المؤلف', 'Yazar', 'Autor'),
  language: localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma'),
  publisher: localizedText('Herausgeber', 'Publisher', 'Éditeur', 'الناشر', 'Yayıncı', 'Editorial'),
  publishedAt: localizedText(
    'Erschienen am',
    'Published on',
    'Publié le',
    'تاريخ النشر',
    'Yayım tarihi',
    'Publicado el',
  ),
  edition: localizedText('Auflage', 'Edition', 'Édition', 'الطبعة', 'Baskı', 'Edición'),
  rights: localizedText('Rechte', 'Rights', 'Droits', 'الحقوق', 'Haklar', 'Derechos'),
  definition: localizedText('Definition', 'Definition', 'Définition', 'التعريف', 'Tanım', 'Definición'),
  origin: localizedText('Herkunft', 'Origin', 'Provenance', 'المنشأ', 'Menşe', 'Procedencia'),
  stage: localizedText('Stand', 'Stage', 'Étape', 'المرحلة', 'Aşama', 'Etapa'),
  expression: localizedText('Formel', 'Expression', 'Expression', 'التعبير الرياضي', 'İfade', 'Expresión'),
  inputs: localizedText('Eingaben', 'Inputs', 'Entrées', 'المدخلات', 'Girdiler', 'Entradas'),
  assumptions: localizedText('Annahmen', 'Assumptions', 'Hypothèses', 'الافتراضات', 'Varsayımlar', 'Supuestos'),
  medium: localizedText('Technik', 'Medium', 'Technique', 'التقنية', 'Teknik', 'Técnica'),
  album: localizedText('Album', 'Album', 'Album', 'الألبوم', 'Albüm', 'Álbum'),
  season: localizedText('Staffel', 'Season', 'Saison', 'الموسم', 'Sezon', 'Temporada'),
  episode: localizedText('Folge', 'Episode', 'Épisode', 'الحلقة', 'Bölüm', 'Episodio'),
  accessedAt: localizedText(
    'Abgerufen am',
    'Accessed on',
    'Consulté le',
    'تاريخ الاطلاع',
    'Erişim tarihi',
    'Consultado el',
  ),
  capabilities: localizedText('Funktionen', 'Capabilities', 'Fonctions', 'الإمكانات', 'Yetenekler', 'Funciones'),
};

/**
 * Object.keys is typed as plain strings and Object.fromEntries loses the exact keys, hence the two
 * casts. They hold because LABELS has exactly the keys of MaplineField. For 'goal' the entry joins
 * the type MAPLINE_FIELD_TYPES.goal with the label that starts with 'Ziel'.
 */
export const MAPLINE_FIELDS = Object.fromEntries(
  (Object.keys(LABELS) as MaplineField[]).map((key) => [key, maplineField(key, MAPLINE_FIELD_TYPES[key], LABELS[key])]),
) as Readonly<Record<MaplineField, MaplineFieldDefinition>>;
