import type { SyntheticEvent } from 'react';

const keep = (event: SyntheticEvent) => event.stopPropagation();

/** For controls on a card, so that the canvas doesn't select, drag or open the card. */
export const cardControl = { onPointerDown: keep, onDoubleClick: keep };
