import { createContext } from 'react';
import type { BoardDocument } from '../../model/board/types';

interface OpenProject {
  getRoot(): BoardDocument;
  /** Calls `follow` after each change, and returns how to end that. */
  subscribe(follow: () => void): () => void;
}

/** What one has marked in this project shows on the pages of each PDF, wherever that opens. */
export const MarkedProject = createContext<OpenProject | undefined>(undefined);
