import { createContext } from 'react';
import type { BoardDocument } from '../../model/board/types';
import type { ElementRef } from '../../model/records/element-ref';
import type { Step } from '../../ui/project-access';

/** The root of the project in which a tool keeps its results. */
export const ToolProject = createContext<BoardDocument | undefined>(undefined);

/** An element that keeps the result of a tool. */
export interface KeptResult extends ElementRef {
  /** Ends when the element is stored. If it can't be stored, the studio says so. */
  stored: Promise<void>;
  step?: Step | undefined;
}
