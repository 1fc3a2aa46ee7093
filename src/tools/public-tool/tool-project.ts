import { createContext } from 'react';
import type { BoardDocument } from '../../model/board/types';

/** The root of the project in which a tool keeps its results. */
export const ToolProject = createContext<BoardDocument | undefined>(undefined);
