import { createContext, use } from 'react';
import type { TilesViewProps } from '../../ui/tiles-view-props';

export const SampleContext = createContext<TilesViewProps | undefined>(undefined);

/** Returns the studio's properties for the sample project. */
export const useSampleStudio = (): TilesViewProps => use(SampleContext)!;
