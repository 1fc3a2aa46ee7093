import type { ReactNode } from 'react';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { CASE_LIMITS } from './material-case';

export type CaseWord = keyof typeof LABELS;

interface CaseFieldProps {
  word: CaseWord;
  value: string | number;
  onChange(text: string): void;
  kind?: 'name' | 'number' | 'unit' | 'scope' | 'area';
  className?: string;
  hint?: string;
}

/** One field of a case, labelled by its word. */
export function CaseField({ word, value, onChange, kind = 'area', className = '', hint }: CaseFieldProps): ReactNode {
  const { p } = useLocale();
  const label = p(LABELS[word]);
  if (kind === 'area') {
    return (
      <PanelField label={label} className={className}>
        <textarea
          rows={2}
          maxLength={CASE_LIMITS.text}
          value={value}
          onChange={({ target }) => onChange(target.value)}
        />
      </PanelField>
    );
  }
  return (
    <PanelField label={hint ? `${label} (${hint})` : label} className={className}>
      <input
        inputMode={kind === 'number' ? 'decimal' : undefined}
        maxLength={CASE_LIMITS[kind === 'unit' ? 'number' : kind]}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
    </PanelField>
  );
}
