import type { TilesViewProps } from '../../ui/tiles-view-props';

/** On a phone one of them is in sight, and back leads from the last to the first. */
export const PAGES = ['list', 'text', 'preview'] as const;

export type Page = (typeof PAGES)[number];

/** All that the programs need of the studio. */
export type ProgramsHost = Pick<TilesViewProps, 'getRoot' | 'onDocumentChange' | 'onUndo'>;
