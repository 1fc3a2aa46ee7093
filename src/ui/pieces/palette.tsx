import type { CSSProperties, ReactNode } from 'react';
import { useArrowKeys } from './use-arrow-keys';

interface PaletteProps<Value extends string> {
  /** The accessible name of the group. */
  label: string;
  className: string;
  options: readonly PaletteOption<Value>[];
  value: string | undefined;
  onChoose: (value: Value) => void;
  /** Follows the options, such as a field for any other colour. */
  children?: ReactNode;
}

interface PaletteOption<Value extends string> {
  value: Value;
  name: string;
  className?: string | undefined;
  style?: CSSProperties;
  /** What the button shows besides its style. */
  children?: ReactNode;
}

/**
 * Colours or symbols to choose from, as one stop of the Tab key. Arrow keys only move the focus, since choosing may close
 * the palette.
 */
export function Palette<Value extends string>({
  label,
  className,
  options,
  value,
  onChoose,
  children,
}: PaletteProps<Value>) {
  const { group, tabIndexOf } = useArrowKeys(options.findIndex((option) => option.value === value));
  return (
    <div role="radiogroup" aria-label={label} className={`k-palette ${className}`} {...group}>
      {options.map((option, index) => (
        // biome-ignore lint/a11y/useSemanticElements: with radio inputs, the arrow keys would choose
        <button
          key={option.value}
          type="button"
          role="radio"
          aria-checked={option.value === value}
          aria-label={option.name}
          title={option.name}
          tabIndex={tabIndexOf(index)}
          className={option.className}
          style={option.style}
          onClick={() => onChoose(option.value)}
        >
          {option.children}
        </button>
      ))}
      {children}
    </div>
  );
}
