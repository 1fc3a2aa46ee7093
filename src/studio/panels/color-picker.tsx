import type { CSSProperties } from 'react';
import { COLOUR_NAMES } from '../../content/looks/colour-names';
import { NODE_COLOR_SWATCHES } from '../../content/looks/node-palettes';
import { useLocale } from '../../shell/language/locale';
import { ColourInput } from '../../ui/fields/colour-input';

interface ColorPickerProps {
  label: string;
  /** "#rrggbb" or "transparent". */
  value: string;
  onChange(colour: string): void;
}

/** Ready colours, and a field for any other. */
export function ColorPicker({ label, value, onChange }: ColorPickerProps) {
  const { p } = useLocale();
  return (
    <fieldset className="vx-color-picker" aria-label={label}>
      <span>{label}</span>
      <ColourInput aria-label={label} value={value === 'transparent' ? '#ffffff' : value} onChange={onChange} />
      <div className="vx-colors">
        {NODE_COLOR_SWATCHES.map((colour) => (
          <button
            key={colour}
            type="button"
            className={colour === 'transparent' ? 'none' : undefined}
            style={{ '--c': colour } as CSSProperties}
            aria-label={p(COLOUR_NAMES[colour])}
            title={colour}
            aria-pressed={colour === value}
            onClick={() => onChange(colour)}
          />
        ))}
      </div>
    </fieldset>
  );
}
