import { LiveInput, type LiveInputAttributes } from './live-input';

interface ColourInputProps extends LiveInputAttributes {
  /** "#rrggbb": the browser's field supports no other format. */
  value: string;
  onChange: (colour: string) => void;
}

export function ColourInput({ onChange, ...attributes }: ColourInputProps) {
  return <LiveInput className="k-colour" {...attributes} type="color" onLive={onChange} />;
}
