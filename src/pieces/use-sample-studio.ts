import { createContext, use } from 'react';
import type { TilesViewProps } from '../ui/tiles-view-props';

export type SampleStudio = Pick<
  TilesViewProps,
  | 'board'
  | 'getBoard'
  | 'rootBoard'
  | 'getRoot'
  | 'onChange'
  | 'onDocumentChange'
  | 'onPatch'
  | 'onUndo'
  | 'onRedo'
  | 'canUndo'
  | 'canRedo'
>;

export const StudioContext = createContext<SampleStudio | undefined>(undefined);

/** The sample project, changed and undone as the studio does it, but kept nowhere. */
export const useSampleStudio = (): SampleStudio => use(StudioContext)!;
