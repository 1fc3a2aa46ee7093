import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { StudioState } from '../core/store';
import type { Studio } from '../core/studio';

interface StudioPage {
  studio: Studio;
  /** Opens a picker for project files. */
  onImport(): void;
  onFullscreen(): void;
  motion: boolean;
  onMotion(motion: boolean): void;
}

export const StudioContext = createContext<StudioPage | null>(null);

/** The studio that contains a panel. */
export const useStudio = (): StudioPage => useContext(StudioContext)!;

export const useStudioState = <T>(select: (state: StudioState) => T): T => useStore(useStudio().studio.store, select);
