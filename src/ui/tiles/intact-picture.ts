import { type CSSProperties, useState } from 'react';
import { systemIconUrl } from '../../model/pictures/icon-paths';

/** About the size that the drawings of other kinds have on their tiles. */
const AS_DRAWING: CSSProperties = { objectFit: 'contain', scale: 0.5 };

/** The source of a picture, replaced by the drawing for pictures when `onError` reports that it is damaged. */
export function useIntactPicture(source: string) {
  const [damaged, setDamaged] = useState<string>();
  const isDamaged = source === damaged;
  return {
    intact: isDamaged ? systemIconUrl('image') : source,
    drawingStyle: isDamaged ? AS_DRAWING : undefined,
    onError: () => setDamaged(source),
  };
}
