import type { CSSProperties } from 'react';
import { COLOUR_NAMES } from '../../content/looks/colour-names';
import { NODE_COLOR_SWATCHES } from '../../content/looks/node-palettes';
import { useLocale } from '../../shell/language/locale';
import { ColourInput } from '../../ui/fields/colour-input';
import { Palette } from '../../ui/pieces/palette';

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
    <div className="vx-color-picker">
      <span>{label}</span>
      <ColourInput aria-label={label} value={value === 'transparent' ? '#ffffff' : value} onChange={onChange} />
      <Palette
        label={label}
        className="vx-colors"
        options={NODE_COLOR_SWATCHES.map((colour) => ({
          value: colour,
          name: p(COLOUR_NAMES[colour]),
          className: colour === 'transparent' ? 'none' : undefined,
          style: { '--c': colour } as CSSProperties,
        }))}
        value={value}
        onChoose={onChange}
      />
    </div>
  );
}
