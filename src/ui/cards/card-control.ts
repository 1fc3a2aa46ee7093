import type { SyntheticEvent } from 'react';

const keep = (event: SyntheticEvent) => event.stopPropagation();

/** For everything on a card that can be pressed: the canvas below it neither selects nor drags nor opens the card. */
export const cardControl = { onPointerDown: keep, onDoubleClick: keep };
