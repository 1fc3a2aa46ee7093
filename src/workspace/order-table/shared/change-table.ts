import { flushSync } from 'react-dom';
import type { BoardDocument } from '../../../model/board/types';
import { keepTilesInPlace } from '../../../model/order-table/keep-tiles';
import { changeProject } from '../../../ui/change-project';
import type { ProjectAccess, Step } from '../../../ui/project-access';
import type { OnTableProps } from './table-props';

interface TableChange {
  undoKey?: string;
  /** Handles the error code in the screen itself. */
  onRefused?(code: string): void;
}

/** Changes the project from a table. Tiles that aren't affected keep their places. */
export function changeTable<T extends BoardDocument | { root: BoardDocument }>(
  props: ProjectAccess & Pick<OnTableProps, 'work'>,
  operation: (root: BoardDocument) => T,
  options?: TableChange,
): ReturnType<typeof changeProject<T>> {
  const operate = (before: BoardDocument): T => {
    const result = operation(before);
    if ('format' in result) return keepTilesInPlace(before, result as BoardDocument, props.work) as T;
    return { ...result, root: keepTilesInPlace(before, result.root, props.work) };
  };
  return changeProject(props, operate, options);
}

/** The same step, after which the table has been drawn again when `onBack` is called. */
export const withReturn = (step: Step | undefined, onBack: () => void): Step | undefined =>
  step && {
    ...step,
    undo() {
      flushSync(step.undo);
      onBack();
    },
  };
