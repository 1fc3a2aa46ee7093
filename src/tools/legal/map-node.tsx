import type { ComponentProps, ReactNode } from 'react';
import { LegalOrderImage, type LegalOrderImageName } from './legal-order-image';

interface MapNodeProps extends Omit<ComponentProps<'button'>, 'type' | 'children'> {
  image: LegalOrderImageName;
  label: string;
  /** A second, smaller line. */
  note?: ReactNode;
  /** Screen readers announce changes of the label. */
  isLive?: boolean;
}

/** A button on the map with a picture and a label. */
export function MapNode({ image, label, note, isLive, className = '', ...attributes }: MapNodeProps) {
  return (
    <button type="button" className={`jvo-node ${className}`.trimEnd()} {...attributes}>
      <LegalOrderImage image={image} />
      <b dir="auto" aria-live={isLive ? 'polite' : undefined}>
        {label}
      </b>
      {note && <small dir="auto">{note}</small>}
    </button>
  );
}
