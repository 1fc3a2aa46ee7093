import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import type { FieldProblem } from '../public-tool/field-problems';
import { ToolField } from '../public-tool/tool-field';
import { CASE_LIMITS, DATA_TYPES, type DataType } from './material-case';

export type CaseWord = keyof typeof LABELS;

export interface CaseFieldProps {
  word: CaseWord;
  value: string | number;
  onChange(text: string): void;
  kind?: 'name' | 'number' | 'unit' | 'scope' | 'area';
  className?: string;
  isOptional?: boolean;
  problem?: FieldProblem;
}

/** One field of a case, labelled by its word. */
export function CaseField({ word, kind = 'area', isOptional, ...field }: CaseFieldProps) {
  const { p } = useLocale();
  const label = p(LABELS[word]);
  return (
    <ToolField
      {...field}
      label={isOptional ? `${label} (${p(LABELS.optional)})` : label}
      kind={kind === 'area' || kind === 'number' ? kind : 'text'}
      maxLength={CASE_LIMITS[kind === 'unit' ? 'number' : kind]}
    />
  );
}

/** Where the figures of a case come from. */
export function DataTypeField({ value, onChange }: { value: DataType; onChange(value: DataType): void }) {
  const { p } = useLocale();
  return (
    <PanelField label={p(LABELS.dataType)}>
      <SelectInput options={DATA_TYPES} value={value} label={(type) => p(LABELS[type])} onChange={onChange} />
    </PanelField>
  );
}
