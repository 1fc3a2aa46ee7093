import { createContext, use } from 'react';
import type { TilesViewProps } from '../ui/tiles-view-props';

export const SampleContext = createContext<TilesViewProps | undefined>(undefined);

/** What a screen gets from the studio, which holds the sample project. */
export const useSampleStudio = (): TilesViewProps => use(SampleContext)!;
