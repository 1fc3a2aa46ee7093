import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { FIELD_LABELS } from '../../model/blocks/titles';
import { FUNCTION_TILE_TEXTS } from './texts';

const PORT_TEXTS: Readonly<Record<string, LocalizedText>> = {
  out: FUNCTION_TILE_TEXTS.out,
  yes: FUNCTION_TILE_TEXTS.yes,
  no: FUNCTION_TILE_TEXTS.no,
  value: FIELD_LABELS.value,
  passed: localizedText('Erfüllt', 'Met', 'Rempli', 'مستوفى', 'Karşılandı', 'Cumplido'),
  left: localizedText(
    'Erster Wert',
    'First value',
    'Première valeur',
    'القيمة الأولى',
    'Birinci değer',
    'Primer valor',
  ),
  right: localizedText(
    'Zweiter Wert',
    'Second value',
    'Deuxième valeur',
    'القيمة الثانية',
    'İkinci değer',
    'Segundo valor',
  ),
  difference: localizedText('Unterschied', 'Difference', 'Différence', 'الفرق', 'Fark', 'Diferencia'),
  current: localizedText('Erreicht', 'Reached', 'Atteint', 'المُنجز', 'Ulaşılan', 'Alcanzado'),
  target: FIELD_LABELS.target,
  percent: localizedText('Anteil', 'Share', 'Part', 'النسبة', 'Oran', 'Proporción'),
  unit: FIELD_LABELS.unit,
  intervalMs: FIELD_LABELS.interval,
};

/** What people read for an output of a block. Outputs that come from a file have only their own name. */
export const portText = (port: string): LocalizedText | undefined => ownValue(PORT_TEXTS, port);
