import { type LocalizedText, localizedText } from '../../base/languages';

export type MaplineFieldType = 'number' | 'date' | 'time' | 'url' | 'select' | 'text';

export interface MaplineFieldDefinition {
  key: string;
  type: MaplineFieldType;
  label: LocalizedText;
  options?: readonly MaplineOption[];
}

export interface MaplineOption {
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

export function maplineField<Key extends string>(key: Key, type: MaplineFieldType, label: LocalizedText) {
  const definition: MaplineFieldDefinition & { key: Key } = { key, type, label };
  return key === 'stage' ? { ...definition, options: INVENTORY_STAGES } : definition;
}

const DEFINITIONS = [
  maplineField(
    'contact',
    'text',
    localizedText('Kontakt', 'Contact', 'Contact', 'جهة الاتصال', 'İletişim', 'Contacto'),
  ),
  maplineField(
    'platform',
    'text',
    localizedText('Plattform', 'Platform', 'Plateforme', 'المنصة', 'Platform', 'Plataforma'),
  ),
  maplineField(
    'provider',
    'text',
    localizedText('Anbieter', 'Provider', 'Fournisseur', 'المزوّد', 'Sağlayıcı', 'Proveedor'),
  ),
  maplineField('context', 'text', localizedText('Zusammenhang', 'Context', 'Contexte', 'السياق', 'Bağlam', 'Contexto')),
  maplineField(
    'endDate',
    'date',
    localizedText('Enddatum', 'End date', 'Date de fin', 'تاريخ الانتهاء', 'Bitiş tarihi', 'Fecha de fin'),
  ),
  maplineField(
    'endTime',
    'time',
    localizedText('Endzeit', 'End time', 'Heure de fin', 'وقت الانتهاء', 'Bitiş saati', 'Hora de fin'),
  ),
  maplineField(
    'timeZone',
    'text',
    localizedText('Zeitzone', 'Time zone', 'Fuseau horaire', 'المنطقة الزمنية', 'Saat dilimi', 'Zona horaria'),
  ),
  maplineField('duration', 'number', localizedText('Dauer', 'Duration', 'Durée', 'المدة', 'Süre', 'Duración')),
  maplineField('location', 'text', localizedText('Ort', 'Location', 'Lieu', 'الموقع', 'Konum', 'Lugar')),
  maplineField('goal', 'text', localizedText('Ziel', 'Goal', 'Objectif', 'الهدف', 'Hedef', 'Objetivo')),
  maplineField(
    'passage',
    'text',
    localizedText('Textstelle', 'Passage', 'Passage', 'المقطع', 'Metin parçası', 'Pasaje'),
  ),
  maplineField(
    'priceAt',
    'date',
    localizedText('Preisstand', 'Price as of', 'Prix constaté le', 'تاريخ السعر', 'Fiyat tarihi', 'Precio a fecha de'),
  ),
  maplineField(
    'budgetLimit',
    'number',
    localizedText(
      'Budgetgrenze',
      'Budget limit',
      'Plafond du budget',
      'حد الميزانية',
      'Bütçe sınırı',
      'Límite del presupuesto',
    ),
  ),
  maplineField(
    'periodStart',
    'date',
    localizedText(
      'Beginn des Zeitraums',
      'Start of period',
      'Début de la période',
      'بداية الفترة',
      'Dönem başlangıcı',
      'Inicio del período',
    ),
  ),
  maplineField(
    'periodEnd',
    'date',
    localizedText(
      'Ende des Zeitraums',
      'End of period',
      'Fin de la période',
      'نهاية الفترة',
      'Dönem sonu',
      'Fin del período',
    ),
  ),
  maplineField(
    'observation',
    'text',
    localizedText('Beobachtung', 'Observation', 'Observation', 'الملاحظة', 'Gözlem', 'Observación'),
  ),
  maplineField('author', 'text', localizedText('Urheber', 'Author', 'Auteur', 'المؤلف', 'Yazar', 'Autor')),
  maplineField('language', 'text', localizedText('Sprache', 'Language', 'Langue', 'اللغة', 'Dil', 'Idioma')),
  maplineField(
    'publisher',
    'text',
    localizedText('Herausgeber', 'Publisher', 'Éditeur', 'الناشر', 'Yayıncı', 'Editorial'),
  ),
  maplineField(
    'publishedAt',
    'date',
    localizedText('Erschienen am', 'Published on', 'Publié le', 'تاريخ النشر', 'Yayım tarihi', 'Publicado el'),
  ),
  maplineField('edition', 'text', localizedText('Auflage', 'Edition', 'Édition', 'الطبعة', 'Baskı', 'Edición')),
  maplineField('rights', 'text', localizedText('Rechte', 'Rights', 'Droits', 'الحقوق', 'Haklar', 'Derechos')),
  maplineField(
    'definition',
    'text',
    localizedText('Definition', 'Definition', 'Définition', 'التعريف', 'Tanım', 'Definición'),
  ),
  maplineField('origin', 'text', localizedText('Herkunft', 'Origin', 'Provenance', 'المنشأ', 'Menşe', 'Procedencia')),
  maplineField('stage', 'select', localizedText('Stand', 'Stage', 'Étape', 'المرحلة', 'Aşama', 'Etapa')),
  maplineField(
    'expression',
    'text',
    localizedText('Formel', 'Expression', 'Expression', 'التعبير الرياضي', 'İfade', 'Expresión'),
  ),
  maplineField('inputs', 'text', localizedText('Eingaben', 'Inputs', 'Entrées', 'المدخلات', 'Girdiler', 'Entradas')),
  maplineField(
    'assumptions',
    'text',
    localizedText('Annahmen', 'Assumptions', 'Hypothèses', 'الافتراضات', 'Varsayımlar', 'Supuestos'),
  ),
  maplineField('medium', 'text', localizedText('Technik', 'Medium', 'Technique', 'التقنية', 'Teknik', 'Técnica')),
  maplineField('album', 'text', localizedText('Album', 'Album', 'Album', 'الألبوم', 'Albüm', 'Álbum')),
  maplineField('season', 'number', localizedText('Staffel', 'Season', 'Saison', 'الموسم', 'Sezon', 'Temporada')),
  maplineField('episode', 'number', localizedText('Folge', 'Episode', 'Épisode', 'الحلقة', 'Bölüm', 'Episodio')),
  maplineField(
    'accessedAt',
    'date',
    localizedText('Abgerufen am', 'Accessed on', 'Consulté le', 'تاريخ الاطلاع', 'Erişim tarihi', 'Consultado el'),
  ),
  maplineField(
    'capabilities',
    'text',
    localizedText('Funktionen', 'Capabilities', 'Fonctions', 'الإمكانات', 'Yetenekler', 'Funciones'),
  ),
] as const;

export type MaplineField = (typeof DEFINITIONS)[number]['key'];

export const MAPLINE_FIELDS = Object.fromEntries(
  DEFINITIONS.map((definition) => [definition.key, definition]),
) as unknown as Readonly<Record<MaplineField, MaplineFieldDefinition>>;
