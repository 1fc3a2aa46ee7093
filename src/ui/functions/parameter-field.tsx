import { type ReactNode, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { westernDigits } from '../../base/text';
import type { BlockField } from '../../model/blocks/block';
import { readTextFile } from '../../model/files/read-text-parts';
import type { PlainValue } from '../../model/graph/operation';
import { pickFiles } from '../../shell/files/pick-files';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../fields/check-field';
import { NumberInput } from '../fields/number-input';
import { PanelField } from '../fields/panel-field';
import { TextArea, TextInput } from '../fields/text-input';
import { FUNCTION_TILE_TEXTS as TEXTS } from './texts';

interface ParameterFieldProps {
  field: BlockField;
  value: PlainValue | undefined;
  /** Why the block can't use the present value. */
  fault?: string | undefined;
  /** Returns `false` when the block can't use the value. `fileName` is that of the file it was read from. */
  onSet: (value: PlainValue, fileName?: string) => boolean;
}

const LARGEST_FILE = 40_000;
const LONGEST_CONTENT = 10_000;

/** A field for one parameter of a block. */
export function ParameterField({ field, value, fault, onSet }: ParameterFieldProps) {
  const { p } = useLocale();
  const [wrong, setWrong] = useState<'error' | 'file-limit'>();
  const label = p(field.label);
  const text = value === undefined || value === null ? '' : String(value);

  const set = (next: PlainValue, fileName?: string): boolean => {
    const isTaken = onSet(next, fileName);
    setWrong(isTaken ? undefined : 'error');
    return isTaken;
  };
  const takeFile = async (): Promise<void> => {
    const [file] = await pickFiles({ accept: '.json,.csv,.txt,application/json,text/csv,text/plain' });
    if (!file) return;
    const content = file.size > LARGEST_FILE ? undefined : await readTextFile(file).catch(() => undefined);
    if (content === undefined || content.length > LONGEST_CONTENT) setWrong('file-limit');
    else set(content, file.name);
  };
  const framed = (control: ReactNode) => (
    <PanelField className={`vx-tile-field ${field.kind}`} label={label} wrong={wrong ? p(TEXTS[wrong]) : fault}>
      {control}
    </PanelField>
  );

  switch (field.kind) {
    case 'boolean':
      return <CheckField label={label} checked={value === true} onChange={set} />;
    case 'number':
      return framed(
        <NumberInput
          value={typeof value === 'number' ? value : null}
          min={field.min}
          max={field.max}
          placeholder={p(TEXTS.linked)}
          onChange={set}
        />,
      );
    case 'choice':
      return framed(
        <select value={text} onChange={({ target }) => set(target.value)}>
          {field.options.map((option) => {
            const title = ownValue(TEXTS, option);
            return (
              <option key={option} value={option}>
                {title ? p(title) : option}
              </option>
            );
          })}
        </select>,
      );
    case 'file':
      return (
        <>
          {framed(<TextArea rows={4} maxLength={LONGEST_CONTENT} dir="ltr" value={text} onChange={set} />)}
          <button type="button" className="k-button quiet" onClick={() => void takeFile()}>
            {p(TEXTS.local)}
          </button>
        </>
      );
    case 'text':
      if (field.key === 'formula') {
        return framed(
          <TextInput maxLength={500} dir="ltr" value={text} onChange={(formula) => set(plainFormula(formula))} />,
        );
      }
      return framed(<TextInput maxLength={500} value={text} onChange={set} />);
  }
}

const SIGNS: Readonly<Record<string, string>> = {
  '×': '*',
  '·': '*',
  '⋅': '*',
  '÷': '/',
  ':': '/',
  '−': '-',
  '–': '-',
};

/** People write 1,19 × 2 where formulas have 1.19*2. Neither a comma nor a colon has another meaning in them. */
const plainFormula = (formula: string): string =>
  westernDigits(formula)
    .replace(/(\d),(?=\d)/g, '$1.')
    .replace(/[×·⋅÷:−–]/g, (sign) => SIGNS[sign]!);
