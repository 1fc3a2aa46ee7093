import { useState } from 'react';
import { LINE_WEBSITE_LABELS as LABELS } from '../../../content/texts/sharing/line-website-labels';
import { type LineWebsiteSection, lineSectionUrl } from '../../../model/records/line-website';
import { useLocale } from '../../../shell/language/locale';
import { PanelField } from '../../fields/panel-field';
import { RangeInput } from '../../fields/range-input';
import { TextArea, TextInput } from '../../fields/text-input';

interface SectionFieldsProps {
  section: LineWebsiteSection;
  onChange: (changes: Partial<LineWebsiteSection>) => void;
  onRemove: () => void;
}

/** The texts, the address and the place of one section. */
export function SectionFields({ section, onChange, onRemove }: SectionFieldsProps) {
  const { p } = useLocale();
  const { kind, title, body, url = '', x, y, width } = section;
  return (
    <fieldset className="vx-page-section">
      <legend className="k-h4">{p(LABELS.sections)}</legend>
      <PanelField label={p(LABELS.heading)}>
        <TextInput maxLength={200} value={title} onChange={(text) => onChange({ title: text })} />
      </PanelField>
      {kind !== 'image' && (
        <PanelField label={p(LABELS.body)}>
          <TextArea rows={3} maxLength={10_000} value={body} onChange={(text) => onChange({ body: text })} />
        </PanelField>
      )}
      {kind !== 'text' && <AddressField url={url} onChange={(address) => onChange({ url: address || undefined })} />}
      <PercentField
        label={`${p(LABELS.position)} ↔`}
        value={x}
        max={100 - width}
        onChange={(next) => onChange({ x: next })}
      />
      <PercentField label={`${p(LABELS.position)} ↕`} value={y} max={96} onChange={(next) => onChange({ y: next })} />
      <PercentField
        label={p(LABELS.width)}
        value={width}
        min={10}
        max={100}
        onChange={(next) => onChange({ width: next })}
      />
      <button type="button" className="k-button danger" onClick={onRemove}>
        {p(LABELS.remove)}
      </button>
    </fieldset>
  );
}

/** An unsafe address stays in the field and isn't stored. The field says so once it is left. */
function AddressField({ url, onChange }: { url: string; onChange: (url: string) => void }) {
  const { p } = useLocale();
  const [isInvalid, setInvalid] = useState(false);
  const apply = (text: string): boolean => {
    const address = readSectionUrl(text);
    if (address === undefined) return false;
    onChange(address);
    return true;
  };
  return (
    <PanelField label={p(LABELS.address)} wrong={isInvalid ? p(LABELS.invalid) : undefined}>
      <TextInput
        type="url"
        dir="ltr"
        maxLength={2000}
        placeholder="https://"
        value={url}
        onChange={apply}
        onBlur={({ target }) => setInvalid(readSectionUrl(target.value) === undefined)}
      />
    </PanelField>
  );
}

function readSectionUrl(text: string): string | undefined {
  try {
    return lineSectionUrl(text.trim());
  } catch {
    return undefined;
  }
}

interface PercentFieldProps {
  label: string;
  value: number;
  min?: number;
  max: number;
  onChange: (value: number) => void;
}

function PercentField({ label, value, min = 0, max, onChange }: PercentFieldProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the slider is inside
    <label className="k-set">
      <span>
        {label} <span className="k-num">· {Math.round(value)} %</span>
      </span>
      <RangeInput aria-label={label} value={value} min={min} max={max} onChange={onChange} />
    </label>
  );
}
